// The mark that signs a photo in the brand layouts of a share card: a child peeks over the app's name.
import { word } from '../kit/lettering.ts';
import { oval } from '../kit/outlines.ts';
import { palette } from '../kit/palette.ts';
import { at, bothSides, shape } from '../kit/parts.ts';
import { fitInto, paperUnder } from '../kit/sticker.ts';
import { svgDocument } from '../kit/svg.ts';
import type { Kid, Who } from '../mascot/kids.ts';
import { heart, spark } from '../motifs.ts';
import { head } from './appIcon.ts';

const SIZES: Record<Who, { width: number; height: number }> = {
  girl: { width: 430, height: 295 },
  boy: { width: 429, height: 294 },
};

/** It is shown about 60 points wide, so it has few parts, and a white border that holds on any photo. */
export function brandMarkSvg(kid: Kid): string {
  const size = SIZES[kid.who];
  const parts = [
    at(head(kid), 0, -310),
    at(heart(kid.main), -372, -270, -16, 0.95),
    at(spark(palette.butter, 84), 372, -280, 12),
    word('Vesklume', 'plump', 226, [palette.white], { bounce: 0.5, gap: 20, block: kid.deep }),
    bothSides((side) => shape(oval(side * 215, -158, 46, 38), palette.skin)),
  ];
  const mark = fitInto(size, parts, 12);
  return svgDocument(size.width, size.height, [paperUnder(mark, 9, 0), mark]);
}

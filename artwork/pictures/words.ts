import { word } from '../kit/lettering.ts';
import { palette } from '../kit/palette.ts';
import { at, type Parts } from '../kit/parts.ts';
import { heart, spark } from '../motifs.ts';
import type { StickerPicture } from './picture.ts';

const words = (file: string, aspectRatio: number, draw: () => Parts): StickerPicture => ({
  file: `celebration-text/${file}`,
  aspectRatio,
  finish: 'border',
  draw,
});

export const wordPictures: Record<string, StickerPicture> = {
  celebration_text_congrats: words('congrats', 2.75, congrats),
};

function congrats(): Parts {
  const colours = [palette.coral, palette.butter, palette.indigo, palette.sage];
  return [
    word('Congrats!', 'plump', 248, colours, { arc: 1.3, tall: 1.5, gap: 27, bounce: 0.5 }),
    at(spark(palette.butter, 44), -92, 148),
    at(spark(palette.butter, 44), 92, 148),
    at(heart(palette.coral), 0, 148, 0, 0.52),
  ];
}

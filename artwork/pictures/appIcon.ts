// The face of the app: on the home screen, in the tab, and on the first page that a start shows.
import { box } from '../kit/outlines.ts';
import { palette } from '../kit/palette.ts';
import { at, flat, type Parts, shape } from '../kit/parts.ts';
import { fitInto, paperUnder } from '../kit/sticker.ts';
import { svgDocument } from '../kit/svg.ts';
import { face } from '../mascot/face.ts';
import { FACE, heads } from '../mascot/head.ts';
import type { Kid } from '../mascot/kids.ts';

const SIZE = { width: 1000, height: 1000 };

export function head(kid: Kid): Parts {
  const { back, front } = heads[kid.who](kid);
  return at([back, shape(FACE, palette.skin), face('open', 'smile'), front], 0, 0, -4);
}

/** `margin` lies around the head; a system that cuts the icon into its own shape keeps the middle four fifths. */
export function appIconSvg(kid: Kid, margin: number, corner = 0): string {
  const sticker = fitInto(SIZE, head(kid), margin);
  const ground = flat(box(0, 0, SIZE.width, SIZE.height, corner), kid.main);
  return svgDocument(SIZE.width, SIZE.height, [ground, paperUnder(sticker, 32, 13), sticker]);
}

export const logoSvg = (kid: Kid) =>
  svgDocument(SIZE.width, SIZE.height, fitInto(SIZE, head(kid), 10));

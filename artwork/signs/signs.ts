// Signs that stand for a character, so that they look the same on every device.
import { at } from '../kit/parts.ts';
import { fitInto, stickerSvg } from '../kit/sticker.ts';
import { svgDocument } from '../kit/svg.ts';
import { withoutClips } from '../kit/withoutClips.ts';
import { eventSigns } from './eventSigns.ts';
import { goldenSigns } from './goldenSigns.ts';
import { holidaySigns } from './holidaySigns.ts';
import { plainSigns } from './plainSigns.ts';

const SIZE = { width: 1000, height: 1000 };

const colourful = { ...goldenSigns, ...holidaySigns, ...eventSigns };

export const signCharacters = [...Object.keys(plainSigns), ...Object.keys(colourful)];

export function signSvg(character: string): string {
  const plain = plainSigns[character];
  if (plain) return svgDocument(SIZE.width, SIZE.height, at(plain, 500, 500));
  return stickerSvg(SIZE, withoutClips(fitInto(SIZE, colourful[character])));
}

import { inOneColour, oneColourSvg } from '../kit/oneColour.ts';
import { fitInto } from '../kit/sticker.ts';
import type { Kid } from './kids.ts';
import { mascot } from './mascot.ts';
import { portraitPose } from './poses.ts';

const SIZE = { width: 1172, height: 1586 };
/** Some cards draw a white outline around the figure. */
const MARGIN = 28;

/** The child in one colour, for watermarks and stamps. */
export function oneColourPortrait(kid: Kid): string {
  const figure = fitInto(SIZE, mascot(kid, portraitPose(kid)), MARGIN);
  return oneColourSvg(inOneColour(figure, [kid.hair, kid.deep, kid.main]), SIZE);
}

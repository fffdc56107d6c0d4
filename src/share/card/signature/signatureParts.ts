// What the three signature styles have in common.
import BRAND_MARK_BOY_SVG from '../../../../generated/brand-marks/boy.svg?raw';
import BRAND_MARK_GIRL_SVG from '../../../../generated/brand-marks/girl.svg?raw';
import type { DrawingNode, Font, Group, Shadow, Text } from '../../../drawing/drawing.ts';
import { svgPicture } from '../../../drawing/svgPicture.ts';
import type { MascotVariant } from '../../../film/mascotPicture.ts';
import { clamp } from '../../../platform/clamp.ts';
import type { Size } from '../../../platform/geometry.ts';

/** Where a signature goes, in the units of its card. It grows upwards from `bottom`. */
export interface SignaturePlace {
  left: number;
  bottom: number;
  width: number;
  /** How far above `bottom` it may reach. */
  maxHeight: number;
  /** The factor by which the card was shrunk to fit its canvas. */
  contentScale: number;
}

/** Type shrinks with its card, but only as far as it stays readable. */
export const signatureScale = (contentScale: number) => clamp(contentScale, 0.68, 1);

/**
 * Places a signature that needs at least `needed`. On a card that is too narrow or too low for that, such
 * as a panorama, the signature shrinks as a whole. `draw` lays it out for a width, with y = 0 at its
 * lower edge.
 */
export function placeSignature(
  place: SignaturePlace,
  needed: Size,
  draw: (width: number) => DrawingNode[],
): Group {
  const scale = Math.min(1, place.width / needed.width, place.maxHeight / needed.height);
  return {
    kind: 'group',
    x: place.left,
    y: place.bottom,
    scale,
    children: draw(place.width / scale),
  };
}

export const nameFont = (size: number): Font => ({ family: 'system', size, weight: 700 });
export const monoFont = (size: number): Font => ({ family: 'SpaceMono-Regular', size });

/** One line of text on a baseline. Beyond `width` it ends in "…". */
export const textLine = (
  text: string,
  font: Font,
  color: string,
  x: number,
  baseline: number,
  width: number,
): Text => ({
  kind: 'text',
  text,
  font,
  color,
  x,
  y: baseline,
  width,
  place: 'baseline',
  maxLines: 1,
});

const DATE_TRACKING = -0.85;
/** Every character of Space Mono is this many em wide, so a date needs no measuring. */
const MONO_ADVANCE = 0.612;

export const dateWidth = (date: string | undefined, size: number) =>
  date ? date.length * (MONO_ADVANCE * size + DATE_TRACKING) - DATE_TRACKING : 0;

/** The tightly spaced date, ending at `right`. */
export const dateLine = (
  date: string,
  size: number,
  color: string,
  right: number,
  baseline: number,
): Text => ({
  kind: 'text',
  text: date,
  font: { ...monoFont(size), letterSpacing: DATE_TRACKING },
  color,
  x: right - dateWidth(date, size),
  y: baseline,
  place: 'baseline',
});

/** Keeps white text and the brand mark readable on a light photo. */
export const softShadow = (scale: number): Shadow[] => [
  { dy: 0.7 * scale, blur: 0.8 * scale, color: 'rgba(8,14,20,0.45)' },
];

const BRAND_MARKS = {
  girl: { svg: BRAND_MARK_GIRL_SVG, aspect: 430 / 295 },
  boy: { svg: BRAND_MARK_BOY_SVG, aspect: 429 / 294 },
};

export const brandMarkHeight = (variant: MascotVariant, width: number) =>
  width / BRAND_MARKS[variant].aspect;

export const brandMark = (variant: MascotVariant, x: number, y: number, width: number): Group =>
  svgPicture(BRAND_MARKS[variant].svg, { x, y, width, height: brandMarkHeight(variant, width) });

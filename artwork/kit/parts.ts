// A picture is a list of parts, and parts are plain data: the same list gives the colour picture,
// its sticker border and the one-colour drawing.
import { palette, shadeOf } from './palette.ts';

/** The ink line in art units, in which a thing is about 770 units across. */
export const LINE = 15;

/** One outline with its fill and line. */
export interface PathPart {
  d: string;
  fill?: string;
  stroke?: string;
  width?: number;
  opacity?: number;
  /** Lengths of dashes and gaps, for stitches. */
  dash?: string;
  /** In one-colour drawings a light part clears what lies behind it; a left-out one isn't there. */
  oneColour?: 'light' | 'left out';
}

/** Parts that are scaled, turned and moved together, in this order; `clip` shows them only inside it. */
export interface GroupPart {
  parts: readonly Part[];
  x: number;
  y: number;
  /** Degrees, clockwise. */
  turn: number;
  scale: number;
  flip?: boolean;
  clip?: string;
}

export type Part = PathPart | GroupPart;

/** What a drawing function gives back: parts in any nesting, with gaps where a choice left one out. */
export type Parts = Part | readonly Parts[] | false | undefined;

export function flatten(parts: Parts): Part[] {
  if (!parts) return [];
  return isList(parts) ? parts.flatMap(flatten) : [parts];
}

const isList = (parts: Part | readonly Parts[]): parts is readonly Parts[] => Array.isArray(parts);

type Look = Omit<PathPart, 'd' | 'fill'>;

/** A colour without a line. */
export const flat = (d: string, fill: string, look: Look = {}): PathPart => ({ d, fill, ...look });

/** A colour with the ink line around it. */
export const shape = (d: string, fill: string, width = LINE): PathPart => ({
  d,
  fill,
  stroke: palette.ink,
  width,
});

export const line = (
  d: string,
  width = LINE,
  stroke: string = palette.ink,
  look: Look = {},
): PathPart => ({ d, stroke, width, ...look });

/** A coloured line with an ink edge on both sides: arms, legs, fingers. */
export const tube = (d: string, width: number, fill: string): PathPart[] => [
  line(d, width + LINE),
  line(d, width - LINE, fill, { oneColour: 'light' }),
];

/** Marks that show only inside an outline: shade, stripes, shine. */
export const inside = (clip: string, marks: Parts): GroupPart => ({
  parts: flatten(marks),
  x: 0,
  y: 0,
  turn: 0,
  scale: 1,
  clip,
});

/** Every solid thing: its colour, the marks on it, and then the line again, which marks would cover. */
export const solid = (d: string, fill: string, marks: Parts = [], width = LINE): Part[] => [
  shape(d, fill, width),
  inside(d, marks),
  line(d, width),
];

/** A solid thing whose shade follows its lower right edge, `depth` wide. */
export const shaded = (
  d: string,
  fill: string,
  depth = 26,
  marks: Parts = [],
  shade = shadeOf(fill),
): Part[] => solid(d, shade, [at(flat(d, fill), -depth, -depth), marks]);

export const at = (parts: Parts, x: number, y: number, turn = 0, scale = 1): GroupPart => ({
  parts: flatten(parts),
  x,
  y,
  turn,
  scale,
});

export const mirrored = (parts: Parts): GroupPart => ({ ...at(parts, 0, 0), flip: true });

/** The same thing on both sides: -1 is left, 1 is right. */
export const bothSides = (draw: (side: -1 | 1) => Parts): Part[] => flatten([draw(-1), draw(1)]);

/** The same thing `count` times. */
export const repeat = (count: number, draw: (index: number) => Parts): Part[] =>
  Array.from({ length: count }, (_, index) => flatten(draw(index))).flat();

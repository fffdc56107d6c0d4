// The data of a drawing: JSON-safe and read-only. Lengths are in units of the drawing (points),
// colours are #rrggbb, rgb() or rgba(). A larger file has more pixels, never more units.

/** A complete picture, described as data. Without a background it is transparent. */
export interface Drawing {
  width: number;
  height: number;
  background?: string;
  children: readonly DrawingNode[];
}

/** Children are painted in the order of their list. */
export type DrawingNode = Group | Shape | Picture | FilmPhoto | Text | Stack | Glass | Warp;

export type XY = readonly [x: number, y: number];

export interface Rect {
  x: number;
  y: number;
  width: number;
  height: number;
}

/** Position 0 to 1, and colour. */
export type Stop = readonly [at: number, color: string];

/** A colour or a gradient; a gradient's points are in the units of the node that uses it. */
export type Paint =
  | string
  | { kind: 'linear'; from: XY; to: XY; stops: readonly Stop[] }
  | { kind: 'radial'; center: XY; radius: number; stops: readonly Stop[] };

/** Drawn centred on the outline. */
export interface Stroke {
  paint: Paint;
  width: number;
  cap?: 'butt' | 'round' | 'square';
  join?: 'miter' | 'round' | 'bevel';
  dash?: readonly number[];
}

/** Geometry alone: used to fill, to stroke and to clip. */
export type Outline =
  | ({ kind: 'rect'; radius?: number } & Rect)
  | { kind: 'circle'; x: number; y: number; radius: number }
  | { kind: 'path'; d: string; evenOdd?: boolean };

export type Shape = Outline & { fill?: Paint; stroke?: Stroke };

/** `blur` is the Gaussian sigma in units: half of a CSS blur radius. */
export interface Shadow {
  dx?: number;
  dy?: number;
  blur: number;
  color: string;
}

/**
 * Moved by x, y; rotated (degrees, clockwise) and scaled about `pivot`. Its content is flattened to
 * one picture, which is clipped, blurred, given its shadows and then blended with what lies below.
 */
export interface Group {
  kind: 'group';
  children: readonly DrawingNode[];
  x?: number;
  y?: number;
  rotation?: number;
  scale?: number | XY;
  pivot?: XY;
  opacity?: number;
  blend?: 'multiply' | 'screen' | 'soft-light' | 'overlay' | 'lighter';
  clip?: Outline;
  blur?: number;
  shadows?: readonly Shadow[];
  /**
   * Caches the pixels while this same object is drawn at the same place. Use it only for the static
   * part of a card that is being edited.
   */
  keep?: boolean;
}

/** An image file. `part` is a rectangle in its own pixels (nine-slice frames). */
export interface Picture extends Rect {
  kind: 'image';
  /** A URL or path whose content never changes: an edited picture needs a new one. */
  source: string;
  /** Defaults to `contain`. */
  fit?: 'contain' | 'cover' | 'stretch';
  part?: Rect;
}

/** A photo through its film look; finished photos are cached by content. */
export interface FilmPhoto extends Rect {
  kind: 'film';
  source: string;
  look: FilmLook;
  /** Without a seed there are no light leaks and no dust. */
  seed?: number;
  /** Defaults to `cover`. */
  fit?: 'cover' | 'contain';
  /** At least 1, about the middle of the box. */
  zoom?: number;
  /** Fractions of the box, after the zoom. */
  shift?: XY;
  /** Flips the finished photo, its leaks and dust too. */
  mirrored?: boolean;
}

/** The colour values and characteristics of a film look, without names and paper. */
export interface FilmLook {
  id: string;
  saturation: number;
  contrast: number;
  brightness: number;
  warmth: number;
  fade: number;
  grain: number;
  vignette: number;
  hasLightLeak: boolean;
  hasDust: boolean;
  colorCast: string;
}

/** Only families of the font table, or `system`. */
export interface Font {
  family: string;
  size: number;
  weight?: number;
  italic?: boolean;
  letterSpacing?: number;
}

/** Wraps at `width`. Beyond `maxLines` it first shrinks down to `minScale`, then ends in "…". */
export interface Text {
  kind: 'text';
  text: string;
  x: number;
  y: number;
  width?: number;
  height?: number;
  font: Font;
  color: Paint;
  /** What y means: top of the first line (default), top of a box of `height` to centre in, or the first baseline. */
  place?: 'top' | 'middle' | 'baseline';
  align?: 'left' | 'center' | 'right';
  /** Aligns the lines within the longest line, and centres that block in `width`. */
  hugged?: boolean;
  /**
   * Makes the lines of a wrapped text similar in length, so that no word stands alone in the last one. With
   * `loneLetter` only where the second of two lines would have a single letter.
   */
  balanced?: boolean | 'loneLetter';
  /** A factor of the font's size. */
  lineHeight?: number;
  maxLines?: number;
  minScale?: number;
  outline?: { color: string; width: number };
  halo?: Shadow;
  /** A box behind the text, as large as the text and its padding. */
  plate?: { fill?: Paint; stroke?: Stroke; radius?: number; padding: XY };
}

/**
 * Nodes that follow each other, for when their sizes depend on how texts wrap. The painter moves each
 * item along `direction` only; across it, an item keeps its own coordinates.
 */
export interface Stack {
  kind: 'stack';
  direction: 'down' | 'across';
  /** The y of a stack that runs down, the x of one that runs across. */
  at: number;
  /** Which point of the stack lies at `at`. Defaults to its start. */
  anchor?: 'start' | 'middle' | 'end';
  items: readonly StackItem[];
}

/** A text takes the space of its lines, and any other node that of its painted bounds. */
export interface StackItem {
  node: DrawingNode;
  /** The space between the previous item and this one. Ignored for the first item. */
  gap?: number;
}

/**
 * Liquid glass over whatever lies below it. Inside a group with opacity, blend, blur or `keep`, and on a
 * warped sheet, that is only what the group or sheet has painted before.
 */
export interface Glass extends Rect {
  kind: 'glass';
  radius: number;
  /** How strongly the rim refracts the background. At 0, clear glass shows only its mist. */
  strength: number;
  frosted?: boolean;
  /** How deep the white veil reaches in from the rim. */
  mist?: number;
}

/** Children on a width x height sheet, tilted by a 4 x 4 matrix in column order. */
export interface Warp {
  kind: 'warp';
  width: number;
  height: number;
  matrix: readonly number[];
  children: readonly DrawingNode[];
}

/** The reason why a drawing could not be painted. An incomplete picture is never returned. */
export class DrawingError extends Error {
  constructor(
    readonly reason: 'image' | 'font' | 'size' | 'aborted',
    /** The address, family or size in question. */
    readonly what: string,
    options?: ErrorOptions,
  ) {
    super(`${reason}: ${what}`, options);
    this.name = 'DrawingError';
  }
}

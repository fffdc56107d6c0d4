import type { ThemeAsset } from '../../downloads/themeAsset.ts';
import type { Rect } from '../../drawing/drawing.ts';

/** A rectangle in the pixels of the layout that it belongs to. */
export type ThemeRect = Rect;

export interface NameSlot extends ThemeRect {
  align: 'left' | 'center';
}

/** Stands for a slot in which nothing is drawn. */
export const ZERO_RECT: ThemeRect = Object.freeze({ x: 0, y: 0, width: 0, height: 0 });

/** A piece of the artwork (`source`, in artwork pixels) that is stretched into `dest` on the card. */
export interface VariantSlice {
  source: ThemeRect;
  dest: ThemeRect;
}

/** A second picture on the card, such as a character beside the photo. */
export interface ThemeDecoration {
  asset: ThemeAsset;
  rect: ThemeRect;
  behindPhoto: boolean;
  /** The part of the picture to show, in its own pixels. */
  crop?: ThemeRect;
  sourceWidth: number;
  sourceHeight: number;
}

/**
 * One card layout of a series, in its own pixel space, which is 1080 wide. Variants share their
 * rectangles and file records with the tables, so callers must not change them.
 */
export interface ThemeVariant {
  /** Series key, profile and output shape, and the language when the artwork contains text. */
  id: string;
  width: number;
  height: number;
  /** The slot that the photo is drawn in and clipped to. */
  photo: ThemeRect;
  /** An area behind the photo, filled with `photoMatte` or the series' background. */
  aperture?: ThemeRect;
  photoMatte?: string;
  /** A 4 x 4 matrix in column order. With it, `photo` and `aperture` are given before the transform. */
  photoTransform?: readonly number[];
  /** The artwork. It is drawn over the photo, which shows through its transparent window. */
  frame: ThemeAsset;
  /** The picture for a picker tile. Without it, the tile shows the series' own thumbnail. */
  thumbnail?: ThemeAsset;
  decoration?: ThemeDecoration;
  title: ThemeRect;
  greeting: ThemeRect;
  /** The slot of the app's name. */
  brand?: ThemeRect;
  /** With `bakedText`: the slot of the name instead of `brand`, whose end is the place of the stamp. */
  name?: NameSlot;
  date?: ThemeRect;
  /** The square of the mascot stamp. */
  stamp?: ThemeRect;
  /** The line on which brand and date are placed when they have no slots of their own. */
  signatureY: number;
  /** The artwork already contains the title and the greeting. */
  bakedText?: boolean;
  hideMascot?: boolean;
  /** With `bakedText`: the brand is drawn as live text all the same. */
  dynamicBrand?: boolean;
  photoAboveArtwork?: boolean;
  /** How the artwork fills the card. The default is "stretch". */
  artworkFit?: 'contain' | 'cover' | 'stretch';
  /** The artwork is drawn as these pieces instead of as one image. */
  slices?: readonly VariantSlice[];
  /** The size that the slices' sources are measured against. The file may have fewer pixels. */
  sourceWidth?: number;
  sourceHeight?: number;
}

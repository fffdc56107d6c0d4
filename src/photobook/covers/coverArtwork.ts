// The record of one artwork cover. Sizes are for a cover whose short side is 860 units. Frames are in
// percent: `top` and `height` of the cover's height; `left`, `right` and `width` of its width.
import type { ThemeAsset } from '../../downloads/themeAsset.ts';
import type { PhotoBookOrientation } from '../../state/book/bookSettings.ts';
import type { PhotoBookArtworkCoverKey } from '../../state/book/coverKeys.ts';

export interface PhotoBookCoverArtwork {
  key: PhotoBookArtworkCoverKey;
  /** The cover's name in English; translated when it is shown. */
  labelKey: string;
  faces: Readonly<Record<PhotoBookOrientation, CoverFace>>;
  /** The picture of the book's back cover. Only the two series covers have their own. */
  backCoverAsset?: ThemeAsset;
}

/** A cover in one orientation: its pictures, and what the app prints over them. */
export interface CoverFace {
  pictures: CoverPictures;
  brandMark?: CoverBrandMark;
  titleBlock?: PhotoBookCoverTextOverlay;
  /** A cover that has a year block prints no year in its title block. */
  yearBlock?: PhotoBookCoverDateOverlay;
}

/** The address of a picture that ships with the app, or a picture that has to be downloaded. */
export type CoverPicture = string | ThemeAsset;

export interface CoverPictures {
  display: CoverPicture;
  /** Only where `display` has too few pixels for printing. */
  print?: CoverPicture;
  thumbnail: CoverPicture;
}

/** One of the two children with a camera. */
export interface CoverBrandMark {
  child: 'BOY' | 'GIRL';
  frame?: { top: number; left: number; width: number };
}

export interface PhotoBookCoverTextOverlay {
  /** The small line above the title, in English; translated when it is drawn. */
  categoryKey: string;
  /** Drawn in place of the category, and never translated. */
  fixedCategory?: string;
  /** Drawn in place of the book's title. */
  fixedTitle?: string;
  placement: 'CENTER' | 'TOP_CENTER' | 'TOP_LEFT' | 'BOTTOM_LEFT';
  /** The title, the rule and the year. */
  textColor: string;
  /** The category, the subtitle and the date range. */
  mutedColor: string;
  categoryFontSize?: number;
  titleFontSize?: number;
  titleLineHeight?: number;
  /** Replaces the box of the placement, which then only decides the alignment. */
  frame?: { top: number; left: number; right: number };
}

export interface PhotoBookCoverDateOverlay {
  placement:
    | 'MIDDLE_CENTER'
    | 'MIDDLE_RIGHT'
    | 'LOWER_RIGHT'
    | 'LOWER_LEFT'
    | 'FAMILY_BANNER'
    | 'KIDS_BANNER'
    | 'UPPER_CENTER';
  /** The year. */
  textColor: string;
  /** The date range. */
  mutedColor: string;
  /** Whether the book's date range may appear under the year. */
  showRange: boolean;
  yearFontSize?: number;
  /** A word before the year. */
  yearPrefix?: string;
  yearFontFamily?: string;
  /** Replaces the box of the placement. The texts are centred vertically in it. */
  frame?: { top: number; height: number; left: number; right: number };
}

/** From this width in pixels on, a cover is drawn from its print picture. */
const PRINT_WIDTH = 1800;

/** Returns the picture for a cover that is drawn `pixelWidth` pixels wide. */
export function getPhotoBookArtworkSource(
  artwork: PhotoBookCoverArtwork,
  orientation: PhotoBookOrientation,
  pixelWidth = 0,
): CoverPicture {
  const { display, print = display } = artwork.faces[orientation].pictures;
  return pixelWidth >= PRINT_WIDTH ? print : display;
}

export const getPhotoBookArtworkThumbnailSource = (
  artwork: PhotoBookCoverArtwork,
  orientation: PhotoBookOrientation,
): CoverPicture => artwork.faces[orientation].pictures.thumbnail;

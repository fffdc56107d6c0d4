import type { Rect } from '../../drawing/drawing.ts';
import type { Size } from '../../platform/geometry.ts';
import { getPhotoBookPaper, orientPhotoBookPaper } from '../../state/book/bookPapers.ts';
import type { PhotoBookMarginKey, PhotoBookStyleKey } from '../../state/book/bookSettings.ts';
import type { PhotoList } from '../../state/storedPhoto.ts';
import type { WatermarkPreferences } from '../../state/watermarkPreferences.ts';
import type { PhotoBookInteriorThemeKey } from '../covers/interiorThemes.ts';
import { type Book, presetOf } from '../model/book.ts';
import { getPhotoBookCoverYear, getPhotoBookDateRangeLabel } from '../model/bookDates.ts';

/** Measures on a page are given for a page of this width, and scaled to the real one. */
export const CAPTURE_WIDTH = 860;
/** A page is laid out at half its print size on every device, so screen and print agree. */
export const PRINT_PIXELS_PER_UNIT = 2;

/** The colours of photo covers. `text` is also that of the running title. */
export interface PhotoBookStyle {
  background: string;
  text: string;
  muted: string;
  meta: string;
}

const CLEAN = { background: '#ffffff', text: '#151515', muted: '#626262', meta: '#858585' };

export const PHOTO_BOOK_STYLES: Record<PhotoBookStyleKey, PhotoBookStyle> = {
  CLASSIC: { background: '#f7f1e8', text: '#17171c', muted: '#6d6258', meta: '#8c7868' },
  CLEAN,
  // A photo cover lies on a pale interior paper in every style, so light text would vanish on it.
  MIDNIGHT: CLEAN,
};

const MARGIN_FACTORS: Record<PhotoBookMarginKey, number> = {
  COMPACT: 0.76,
  BALANCED: 1,
  AIRY: 1.26,
};

/** Everything that the pages of one book have in common, apart from their decorations. */
export interface BookDesign
  extends Pick<
    Book,
    | 'title'
    | 'subtitle'
    | 'coverLayout'
    | 'coverPhotoId'
    | 'styleKey'
    | 'showPageNumbers'
    | 'showDateRange'
  > {
  photos: PhotoList;
  dateRangeLabel: string;
  coverYear: string;
  pageThemeKey: PhotoBookInteriorThemeKey;
  /** The name in the footer of content pages; empty when there is none. */
  brandText: string;
  size: Size;
  /** The page without its margins. */
  inner: Rect;
  /** The page's width over `CAPTURE_WIDTH`. */
  unit: number;
  isLandscape: boolean;
}

export const paperOf = ({ paperKey, orientation }: Book) =>
  orientPhotoBookPaper(getPhotoBookPaper(paperKey), orientation);

/** The size at which a page is laid out. */
export function pageSizeOf(book: Book): Size {
  const { widthPx, heightPx } = paperOf(book).print;
  return { width: widthPx / PRINT_PIXELS_PER_UNIT, height: heightPx / PRINT_PIXELS_PER_UNIT };
}

export function bookDesign(
  book: Book,
  photos: PhotoList,
  watermark: WatermarkPreferences,
): BookDesign {
  const size = pageSizeOf(book);
  const { width, height } = size;
  const unit = width / CAPTURE_WIDTH;
  const margin = 36 * unit * MARGIN_FACTORS[book.marginKey];
  const showsBrand = watermark.isCustomWatermarkEnabled && watermark.showAppName;
  return {
    title: book.title,
    subtitle: book.subtitle,
    coverLayout: book.coverLayout,
    coverPhotoId: book.coverPhotoId,
    styleKey: book.styleKey,
    showPageNumbers: book.showPageNumbers,
    showDateRange: book.showDateRange,
    photos,
    dateRangeLabel: getPhotoBookDateRangeLabel(photos),
    coverYear: getPhotoBookCoverYear(photos),
    pageThemeKey: presetOf(book).pageThemeKey,
    brandText: showsBrand ? watermark.customAppName.trim() || 'Vesklume' : '',
    size,
    inner: { x: margin, y: margin, width: width - 2 * margin, height: height - 2 * margin },
    unit,
    isLandscape: width > height,
  };
}

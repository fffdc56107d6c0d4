import { textKey } from '../../localization/translate.ts';
import { translateOnRead } from '../../localization/translateOnRead.ts';
import type { PhotoBookOrientation, PhotoBookPaperKey } from './bookSettings.ts';

export interface PhotoBookPaper {
  key: PhotoBookPaperKey;
  /** Translated at each read. */
  label: string;
  /** The page size of the PDF, in points. */
  physical: { widthPt: number; heightPt: number };
  /** The size of an exported page at 300 dpi. */
  print: { widthPx: number; heightPx: number };
}

const paper = (row: PhotoBookPaper) => translateOnRead(row, 'label');

const A4 = paper({
  key: 'A4',
  label: textKey('A4'),
  physical: { widthPt: 595.28, heightPt: 841.89 },
  print: { widthPx: 2480, heightPx: 3508 },
});

/** All sizes are in portrait orientation. */
export const PHOTO_BOOK_PAPERS: readonly PhotoBookPaper[] = [
  A4,
  paper({
    key: 'LETTER',
    label: textKey('Letter'),
    physical: { widthPt: 612, heightPt: 792 },
    print: { widthPx: 2550, heightPx: 3300 },
  }),
  paper({
    key: 'SIX_BY_EIGHT',
    label: '6 × 8',
    physical: { widthPt: 432, heightPt: 576 },
    print: { widthPx: 1800, heightPx: 2400 },
  }),
];

/** An unknown key gives A4. */
export const getPhotoBookPaper = (key: string) =>
  PHOTO_BOOK_PAPERS.find((row) => row.key === key) ?? A4;

export function orientPhotoBookPaper(
  upright: PhotoBookPaper,
  orientation: PhotoBookOrientation,
): PhotoBookPaper {
  if (orientation === 'PORTRAIT') return upright;
  const { physical, print } = upright;
  return {
    ...upright,
    physical: { widthPt: physical.heightPt, heightPt: physical.widthPt },
    print: { widthPx: print.heightPx, heightPx: print.widthPx },
  };
}

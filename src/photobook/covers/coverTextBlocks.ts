// The two blocks of text that are printed over the picture of an artwork cover.
import type { Font, Stack, StackItem, Text } from '../../drawing/drawing.ts';
import { t } from '../../localization/translate.ts';
import type { Size } from '../../platform/geometry.ts';
import type { PhotoBookCoverDateOverlay, PhotoBookCoverTextOverlay } from './coverArtwork.ts';

/** What a book says on its cover. */
export interface CoverTexts {
  title: string;
  subtitle?: string;
  dateRangeLabel: string;
  showDateRange: boolean;
  /** One year, two years joined by a dash, or empty. */
  coverYear: string;
}

/** Sizes on a cover are given for a short side of this many units. */
const REFERENCE_SIDE = 860;
/** Texts shrink this far before they are cut. The longest Chinese ones then fit the narrowest box. */
const MIN_SCALE = 0.45;

type Align = NonNullable<Text['align']>;

/** Distances from the cover's edges, in percent. A box without `top` grows upwards from `bottom`. */
interface Box {
  left: number;
  right: number;
  top?: number;
  bottom?: number;
  height?: number;
  align: Align;
}

const TITLE_BOXES: Record<PhotoBookCoverTextOverlay['placement'], Box> = {
  TOP_LEFT: { left: 9, right: 25, top: 11, align: 'left' },
  TOP_CENTER: { left: 12, right: 12, top: 9, align: 'center' },
  CENTER: { left: 15, right: 15, top: 39, align: 'center' },
  BOTTOM_LEFT: { left: 9, right: 24, bottom: 10, align: 'left' },
};

const YEAR_BOXES: Record<PhotoBookCoverDateOverlay['placement'], Box> = {
  LOWER_LEFT: { left: 10, right: 56, bottom: 6, align: 'left' },
  MIDDLE_RIGHT: { left: 62, right: 8, top: 76, align: 'center' },
  LOWER_RIGHT: { left: 64, right: 6, bottom: 4, align: 'right' },
  UPPER_CENTER: { left: 32, right: 32, top: 36, align: 'center' },
  MIDDLE_CENTER: { left: 31, right: 31, top: 49, align: 'center' },
  FAMILY_BANNER: { left: 27, right: 27, top: 37.5, align: 'center' },
  KIDS_BANNER: { left: 27, right: 27, top: 50.7, align: 'center' },
};

/** Category, rule, title and subtitle; below them the year and the dates, if `withDates` is set. */
export function titleBlock(
  block: PhotoBookCoverTextOverlay,
  texts: CoverTexts,
  cover: Size,
  withDates: boolean,
): Stack {
  const { textColor, mutedColor, categoryFontSize = 10, titleFontSize = 38 } = block;
  const { titleLineHeight = 48 } = block;
  const s = scaleOf(cover);
  const box = { ...TITLE_BOXES[block.placement], ...block.frame };
  const column = columnOf(box, cover);
  const isCentred = box.align === 'center';
  const start = isCentred ? column.x + column.width / 2 : column.x;

  const category: Text = {
    ...column,
    text: block.fixedCategory ?? t(block.categoryKey),
    font: font(categoryFontSize * s, 700, 2 * s),
    color: mutedColor,
  };
  const rule = { x: isCentred ? start - 20 * s : start, y: 0, width: 40 * s, height: 2 };
  const title: Text = {
    ...column,
    text: block.fixedTitle ?? (texts.title.trim() || t('Vesklume Photo Book')),
    font: font(titleFontSize * s, 800, -0.6),
    color: textColor,
    lineHeight: titleLineHeight / titleFontSize,
    maxLines: 3,
    minScale: MIN_SCALE,
    balanced: true,
  };
  const items: StackItem[] = [
    { node: category },
    { node: { kind: 'rect', ...rule, fill: textColor }, gap: 13 * s },
    { node: title, gap: 16 * s },
  ];
  if (texts.subtitle) {
    const subtitle: Text = {
      ...column,
      text: texts.subtitle,
      font: font(16 * s, 500),
      color: mutedColor,
      lineHeight: 22 / 16,
      maxLines: 2,
      minScale: MIN_SCALE,
      balanced: true,
    };
    items.push({ node: subtitle, gap: 10 * s });
  }
  if (withDates) {
    const anchor = isCentred ? 'middle' : 'start';
    const row = dateRow(block, texts, s);
    items.push({
      node: { kind: 'stack', direction: 'across', at: start, anchor, items: row },
      gap: 22 * s,
    });
  }
  return stackIn(box, cover, items);
}

/** The year and the date range, on one baseline. */
function dateRow(block: PhotoBookCoverTextOverlay, texts: CoverTexts, s: number): StackItem[] {
  const onBaseline = { kind: 'text', x: 0, y: 0, place: 'baseline' } as const;
  const year = { text: texts.coverYear, font: font(15 * s, 800, 1.4 * s), color: block.textColor };
  const range = { text: rangeOf(texts), font: font(10 * s, 600), color: block.mutedColor };
  return [year, range]
    .filter(({ text }) => text)
    .map((words) => ({ node: { ...onBaseline, ...words }, gap: 12 }));
}

/** The year, and the date range under it, on the place that the picture leaves for them. */
export function yearBlock(block: PhotoBookCoverDateOverlay, texts: CoverTexts, cover: Size): Stack {
  const { yearPrefix, yearFontSize = 17, yearFontFamily = 'system' } = block;
  const s = scaleOf(cover);
  const box = { ...YEAR_BOXES[block.placement], ...block.frame };
  const line = { ...columnOf(box, cover), maxLines: 1 };
  const year: Text = {
    ...line,
    text: yearPrefix ? `${yearPrefix} ${texts.coverYear}` : texts.coverYear,
    font: { ...font(yearFontSize * s, 800, 1.6 * s), family: yearFontFamily },
    color: block.textColor,
    lineHeight: 1.08,
  };
  const items: StackItem[] = [{ node: year }];
  const range = block.showRange && rangeOf(texts);
  if (range) {
    const node = { ...line, text: range, font: font(8 * s, 600), color: block.mutedColor };
    items.push({ node, gap: 5 * s });
  }
  return stackIn(box, cover, items);
}

const scaleOf = ({ width, height }: Size) => Math.min(width, height) / REFERENCE_SIDE;

const rangeOf = (texts: CoverTexts) => (texts.showDateRange ? texts.dateRangeLabel : '');

const font = (size: number, weight: number, letterSpacing = 0): Font => ({
  family: 'system',
  size,
  weight,
  letterSpacing,
});

/** What all texts of a box share. Their y does not matter, because a stack places them. */
const columnOf = ({ left, right, align }: Box, { width }: Size) =>
  ({
    kind: 'text',
    x: (width * left) / 100,
    y: 0,
    width: (width * (100 - left - right)) / 100,
    align,
  }) as const;

function stackIn({ top, bottom = 0, height }: Box, cover: Size, items: StackItem[]): Stack {
  const at = (percent: number, anchor: Stack['anchor']): Stack => ({
    kind: 'stack',
    direction: 'down',
    at: (cover.height * percent) / 100,
    anchor,
    items,
  });
  if (top === undefined) return at(100 - bottom, 'end');
  return height === undefined ? at(top, 'start') : at(top + height / 2, 'middle');
}

/*
 * Draws a front cover in layers, from the bottom up: the interior paper, the photo cards, the
 * block of texts and the footer. `photoCoverLayout` decides where the cards and the text column
 * lie and at which end the texts are anchored, while the code here adds fonts, colours and
 * spacing. Texts and footer share one column, so the text block must leave out the height that
 * `coverFooterHeight` reserves.
 */
import type { BoxShadow } from '../../drawing/boxShadow.ts';
import type { Drawing, DrawingNode, Rect, StackItem, Text } from '../../drawing/drawing.ts';
import { t } from '../../localization/translate.ts';
import { interiorLayer } from '../covers/interiorLayer.ts';
import { FALLBACK_TITLE_KEY } from '../model/book.ts';
import { bookCardNode } from './bookCard.ts';
import { type BookDesign, PHOTO_BOOK_STYLES } from './bookDesign.ts';
import { getPhotoBookDedicationFontFamily } from './dedicationFont.ts';
import { coverFooterHeight, type PhotoCoverLayout, photoCoverLayout } from './photoCoverLayout.ts';

const CARD_SHADOW: BoxShadow = { dx: 0, dy: 8, blur: 28, spread: 0, color: 'rgba(28,23,18,0.16)' };

/** Size, line height, most lines and the gap above, in reference units. */
type TextStyle = readonly [size: number, line: number, maxLines: number, gap: number];

/**
 * Looked up by cover layout. A layout without an entry here gets `JOURNAL_TYPE`.
 */
const TYPE: Record<string, { kickerSpacing: number; title: TextStyle; dedication: TextStyle }> = {
  HERO: { kickerSpacing: 1.6, title: [32, 38, 3, 8], dedication: [18, 24, 3, 8] },
  STACK: { kickerSpacing: 1.6, title: [30, 36, 2, 8], dedication: [18, 24, 2, 6] },
};
/**
 * `textBlock` also compares with this very object to decide on the bar above the texts, so a copy
 * of it in `TYPE` would lose the bar.
 */
const JOURNAL_TYPE = {
  kickerSpacing: 1.8,
  title: [34, 40, 3, 10],
  dedication: [20, 26, 4, 10],
} as const;

/** A front cover made of one to three of the book's photos, its title and its dedication. */
export function photoCover(design: BookDesign): Drawing {
  const layout = photoCoverLayout(design);
  return {
    ...design.size,
    background: PHOTO_BOOK_STYLES[design.styleKey].background,
    children: [
      ...interiorLayer(design.pageThemeKey, design.size, 1),
      ...layout.cards.map((card) => bookCardNode(card, { shadow: CARD_SHADOW })),
      textBlock(layout, design),
      ...footer(layout.column, design),
    ],
  };
}

function textBlock({ column, textAnchor }: PhotoCoverLayout, design: BookDesign): DrawingNode {
  const { unit, subtitle, dateRangeLabel } = design;
  const colors = PHOTO_BOOK_STYLES[design.styleKey];
  const type = TYPE[design.coverLayout] ?? JOURNAL_TYPE;
  // The stack sets the vertical position of its items, so y is only a placeholder here.
  const box = { kind: 'text', x: column.x, y: 0, width: column.width } as const;
  // Size and gap grow with the unit, but the line height is a ratio and must not: the HERO title
  // has 38 / 32 = 1.1875 at every page size.
  const paragraph = (
    text: string,
    [size, line, maxLines, gap]: TextStyle,
    font: Omit<Text['font'], 'size'>,
    color: string,
  ): StackItem => ({
    gap: gap * unit,
    node: {
      ...box,
      text,
      font: { ...font, size: size * unit },
      color,
      lineHeight: line / size,
      maxLines,
      // The longest title, in Chinese, fits into the narrow column of a landscape cover.
      minScale: 0.6,
    },
  });

  const items: StackItem[] = [];
  if (type === JOURNAL_TYPE)
    items.push({ node: { ...box, kind: 'rect', width: 42, height: 3, fill: colors.text } });
  // An empty date range falls back to the general words too, not only one that is switched off.
  const kicker = (design.showDateRange && dateRangeLabel) || t('Photo Book');
  const kickerFont = { family: 'system', weight: 700, letterSpacing: type.kickerSpacing * unit };
  items.push(paragraph(kicker.toUpperCase(), [10, 12, 1, 14], kickerFont, colors.meta));
  // A title of nothing but spaces counts as missing.
  const title = design.title.trim() || t(FALLBACK_TITLE_KEY);
  const titleFont = { family: 'system', weight: 800, letterSpacing: -0.7 };
  items.push(paragraph(title, type.title, titleFont, colors.text));
  // `photoCoverLayout` tests the same subtitle when it reserves 100 or 66 units for the texts, so
  // both places must agree on when there is one.
  if (subtitle) {
    const family = getPhotoBookDedicationFontFamily(subtitle);
    items.push(paragraph(subtitle, type.dedication, { family }, colors.muted));
  }

  // With a unit of 1 and a column 500 high, the footer takes 22 and leaves 478. The texts then
  // start at 0, are centred on 239 or end at 478, counted from the top of the column.
  const room = column.height - coverFooterHeight(unit);
  const at = column.y + { start: 0, middle: room / 2, end: room }[textAnchor];
  return { kind: 'stack', direction: 'down', at, anchor: textAnchor, items };
}

function footer(column: Rect, { unit, coverYear, styleKey }: BookDesign): Text[] {
  // Both texts share one box across the column, in its lowest 12 units. The free 10 above it
  // belong to `coverFooterHeight`.
  const words = {
    kind: 'text',
    x: column.x,
    y: column.y + column.height - 12 * unit,
    width: column.width,
    font: { family: 'system', size: 10 * unit, weight: 700, letterSpacing: 0.8 },
    color: PHOTO_BOOK_STYLES[styleKey].meta,
  } as const;
  return [
    { ...words, text: t('VESKLUME') },
    { ...words, text: coverYear, align: 'right' },
  ];
}

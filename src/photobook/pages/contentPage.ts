import type { Drawing, DrawingNode, Rect, StackItem, Text } from '../../drawing/drawing.ts';
import { t } from '../../localization/translate.ts';
import { interiorLayer } from '../covers/interiorLayer.ts';
import { getPhotoBookInteriorInkPalette } from '../covers/interiorThemes.ts';
import { FALLBACK_TITLE_KEY } from '../model/book.ts';
import type { PhotoBookPage } from '../model/pages.ts';
import { arrangeCards } from './arrangeCards.ts';
import { bookCardNode } from './bookCard.ts';
import { type BookDesign, PHOTO_BOOK_STYLES } from './bookDesign.ts';

const PAPER = '#fffdfa';

/** The three bands of a content page. Without a page number or a brand text the footer has no height. */
export function contentBands({ size, inner, showPageNumbers, brandText }: BookDesign) {
  const top = { ...inner, height: size.height * 0.07 };
  const footerHeight = showPageNumbers || brandText ? size.height * 0.05 : 0;
  const height = inner.height - top.height - footerHeight;
  const middle = { ...inner, y: top.y + top.height, height };
  return { top, middle, bottom: { ...inner, y: middle.y + height, height: footerHeight } };
}

/** A page of cards on the book's interior paper, between a running title and a footer. */
export function contentPage(page: PhotoBookPage, pageNumber: number, design: BookDesign): Drawing {
  const { size, pageThemeKey } = design;
  const { top, middle, bottom } = contentBands(design);
  const dateColor = getPhotoBookInteriorInkPalette(pageThemeKey).date;
  const cards = arrangeCards(page, pageNumber, middle, design);
  return {
    ...size,
    background: PAPER,
    children: [
      ...interiorLayer(pageThemeKey, size, 0.38),
      ...header(top, design),
      ...cards.map((card) => bookCardNode(card, { dateColor })),
      ...(bottom.height > 0 ? footer(bottom, pageNumber, design) : []),
    ],
  };
}

function header(band: Rect, { title, styleKey, pageThemeKey, unit }: BookDesign): DrawingNode[] {
  const ink = getPhotoBookInteriorInkPalette(pageThemeKey);
  const line = { kind: 'text', x: band.x, y: band.y, maxLines: 1 } as const;
  return [
    {
      ...line,
      text: title || t(FALLBACK_TITLE_KEY),
      width: band.width * 0.72,
      font: { family: 'system', size: 10 * unit, weight: 700 },
      // The midnight style has no text colour of its own that can be read on pale paper.
      color: styleKey === 'MIDNIGHT' ? ink.brand : PHOTO_BOOK_STYLES[styleKey].text,
    },
    {
      ...line,
      text: t('VESKLUME'),
      width: band.width,
      align: 'right',
      font: { family: 'system', size: 9 * unit, letterSpacing: 0.5 },
      color: ink.brand,
    },
    { kind: 'rect', ...band, y: band.y + band.height - 1, height: 1, fill: ink.rule },
  ];
}

function footer(band: Rect, pageNumber: number, design: BookDesign): DrawingNode[] {
  const { brandText, showPageNumbers, unit } = design;
  const ink = getPhotoBookInteriorInkPalette(design.pageThemeKey);
  const words = { kind: 'text', ...band, place: 'middle', maxLines: 1, color: ink.brand } as const;
  const brand: Text = {
    ...words,
    text: brandText,
    width: band.width * 0.3,
    font: { family: 'system', size: 9 * unit, weight: 700, letterSpacing: 0.35 },
  };
  const number: Text = {
    ...words,
    text: String(pageNumber).padStart(2, '0'),
    align: 'right',
    font: { family: 'system', size: 10 * unit, weight: 700 },
  };
  // The rule starts where the brand text ends, so it is drawn too long and cut off before the number.
  const y = band.y + band.height / 2;
  const rule: DrawingNode = { kind: 'rect', ...band, y, height: 1, fill: ink.rule };
  const items: StackItem[] = [...(brandText ? [{ node: brand }] : []), { node: rule, gap: 10 }];
  const numberWidth = showPageNumbers ? 12 * unit + 10 : 0;
  return [
    {
      kind: 'group',
      clip: { kind: 'rect', ...band, width: band.width - numberWidth },
      children: [{ kind: 'stack', direction: 'across', at: band.x, items }],
    },
    ...(showPageNumbers ? [number] : []),
  ];
}

/*
 * Works out the size and position of the cards on a content page from the page's kind, the book's
 * orientation and the free area. Four photos take their slots from the automatic grid. In the
 * other layouts each photo is first fitted into a box, then the finished cards are spread along a
 * row or column and centred across it. No state is kept, so the same input gives the same places,
 * in page coordinates.
 */
import type { Rect } from '../../drawing/drawing.ts';
import type { Size } from '../../platform/geometry.ts';
import type { StoredPhoto } from '../../state/storedPhoto.ts';
import type { PhotoBookPage } from '../model/pages.ts';
import { getPhotoBookAutoSlots } from './autoGrid.ts';
import { aspectOf, type BookCard, bookCard, type PlacedCard } from './bookCard.ts';
import type { BookDesign } from './bookDesign.ts';
import { estimatePhotoBookSlotWidth, getPhotoBookDuoCardTreatment } from './cardGeometry.ts';

/** Places the cards of a content page in `area`, the room between its header and its footer. */
export function arrangeCards(
  page: PhotoBookPage,
  pageNumber: number,
  area: Rect,
  design: BookDesign,
): PlacedCard[] {
  const { kind, photos } = page;
  const { unit, isLandscape } = design;
  if (kind === 'four-grid') return grid(page, area, unit);
  if (kind === 'trio-top' || kind === 'trio-bottom')
    return isLandscape ? trioColumns(page, area, unit) : trioRows(page, area, unit);
  if (kind === 'duo' && !isLandscape) return stackedDuo(page, pageNumber, area, design);
  const isDuo = kind === 'duo' || kind === 'duo-row';
  // Two cards of this width leave 28 units of the row free: 10 go to the fixed gap and the other
  // 18 are split into three shares of 6, so the cards stand 6 units from the edges and 16 apart.
  const width = isDuo ? area.width / 2 - 14 * unit : area.width * (isLandscape ? 0.78 : 0.98);
  const cards = photos.map((photo) =>
    fittedCard(photo, { width, height: area.height * 0.94 }, isDuo),
  );
  return row(cards, area, unit);
}

/** The largest card that fits into the box. */
function fittedCard(photo: StoredPhoto, box: Size, compact: boolean, scale = 1): BookCard {
  // The estimate is a whole number, but a scale such as 0.94 makes it a fraction again, hence the
  // second rounding down. It reckons with a date footer, so the card must be built with its date
  // as well.
  const photoWidth = Math.floor(estimatePhotoBookSlotWidth(box, aspectOf(photo), compact) * scale);
  return bookCard(photo, photoWidth, { compact, withDate: true });
}

/** The offsets of items that share the free room evenly and keep at least 10 reference units apart. */
function spread(lengths: readonly number[], room: number, unit: number): number[] {
  const gap = 10 * unit;
  // The sum starts at minus one gap because n items have only n - 1 gaps. With unit 1, two lengths
  // of 100 in a room of 240 leave 30 free, so the offsets are 10 and 130, with 10 left at the end.
  const free = room - lengths.reduce((sum, length) => sum + length + gap, -gap);
  const between = Math.max(0, free / (lengths.length + 1));
  // Items that are too long for the room stick out equally at both ends and keep their gap: in a
  // room of 200 the same two lengths start at -5 and 105.
  let next = free < 0 ? free / 2 : between;
  return lengths.map((length) => {
    const offset = next;
    next += length + gap + between;
    return offset;
  });
}

function row(cards: readonly BookCard[], box: Rect, unit: number): PlacedCard[] {
  const widths = cards.map(({ width }) => width);
  const offsets = spread(widths, box.width, unit);
  return cards.map((card, index) => ({
    ...card,
    x: box.x + (offsets[index] as number),
    y: box.y + (box.height - card.height) / 2,
  }));
}

function column(cards: readonly BookCard[], box: Rect, unit: number): PlacedCard[] {
  const heights = cards.map(({ height }) => height);
  const offsets = spread(heights, box.height, unit);
  return cards.map((card, index) => ({
    ...card,
    x: box.x + (box.width - card.width) / 2,
    y: box.y + (offsets[index] as number),
  }));
}

/** Keeps a share of the area's width free above and below. */
function padded(area: Rect, share: number): Rect {
  const padding = area.width * share;
  return { ...area, y: area.y + padding, height: area.height - 2 * padding };
}

function grid({ photos }: PhotoBookPage, area: Rect, unit: number): PlacedCard[] {
  // The slots were measured as compact cards with a date, so the cards need the same two options
  // to match them. Slots come in photo order and relative to the area, which is why its corner is
  // added. No slots means no cards.
  return getPhotoBookAutoSlots(photos.map(aspectOf), area, 10 * unit).map((slot, index) => ({
    ...bookCard(photos[index] as StoredPhoto, slot.photoWidth, { compact: true, withDate: true }),
    x: area.x + slot.x,
    y: area.y + slot.y,
  }));
}

/** Contact sheets and the grid paper keep their cards in line; other books stagger them. */
const isStrict = ({ coverLayout, pageThemeKey }: BookDesign) =>
  coverLayout === 'ART_OFFICIAL_PROOF' ||
  coverLayout === 'ART_OFFICIAL_PROOF_CORAL' ||
  pageThemeKey === 'MODERN_GRID';

function stackedDuo({ photos }: PhotoBookPage, pageNumber: number, area: Rect, design: BookDesign) {
  const { unit } = design;
  // Two cards of full height and the 10 unit gap take up the area's height less 6 units, so the
  // pair stays inside the area even where it exceeds the padded room.
  const box = { width: area.width * 0.91, height: area.height / 2 - 8 * unit };
  // On page 3 the first card is full size at the left and the second is 0.94 as large at the
  // right; page 4 swaps this. Without a treatment the scale falls back to 1 and the card stays
  // centred.
  const treatmentOf = (index: number) =>
    isStrict(design) ? undefined : getPhotoBookDuoCardTreatment(pageNumber, index);
  const cards = photos.map((photo, index) =>
    fittedCard(photo, box, true, treatmentOf(index)?.sizeScale),
  );
  return column(cards, padded(area, 0.01), unit).map((card, index) => {
    const alignment = treatmentOf(index)?.alignment;
    if (!alignment) return card;
    return { ...card, x: area.x + (alignment === 'right' ? area.width - card.width : 0) };
  });
}

/** The first two photos of a "trio-top" page form a pair, the last two of a "trio-bottom" page. */
function splitTrio({ kind, photos }: PhotoBookPage) {
  const at = kind === 'trio-top' ? 2 : 1;
  return [photos.slice(0, at), photos.slice(at)];
}

function trioRows(page: PhotoBookPage, area: Rect, unit: number): PlacedCard[] {
  const room = padded(area, 0.005);
  const rowHeight = (room.height - 10 * unit) / 2;
  const height = (area.height / 2 - 8 * unit) * 0.96;
  return splitTrio(page).flatMap((photos, index) => {
    const width = photos.length === 2 ? area.width / 2 - 7 * unit : area.width * 0.98;
    const cards = photos.map((photo) => fittedCard(photo, { width, height }, true));
    // The first row starts at the top of the room and the second ends at its bottom, which leaves
    // exactly 10 units between them.
    const y = room.y + index * (room.height - rowHeight);
    return row(cards, { ...room, y, height: rowHeight }, unit);
  });
}

function trioColumns(page: PhotoBookPage, area: Rect, unit: number): PlacedCard[] {
  const room = padded(area, 0.005);
  return splitTrio(page).flatMap((photos, index) => {
    const isPair = photos.length === 2;
    const box = isPair
      ? { width: area.width * 0.36, height: area.height / 2 - 7 * unit }
      : { width: area.width * 0.57, height: area.height * 0.94 };
    const cards = photos.map((photo) => fittedCard(photo, box, isPair));
    // The columns take 0.38 and 0.59 of the width, so 0.03 stays free between them. In an area
    // 1000 wide with the pair first, the pair has 0 to 380 and the single photo 410 to 1000.
    const width = area.width * (isPair ? 0.38 : 0.59);
    return column(cards, { ...room, x: room.x + index * (room.width - width), width }, unit);
  });
}

import type { Rect } from '../../drawing/drawing.ts';
import { clamp } from '../../platform/clamp.ts';
import type { Size } from '../../platform/geometry.ts';
import { bookAspect, getPhotoBookCardMetrics, largestFitting } from './cardGeometry.ts';

/** A card inside the content box. */
export interface PhotoBookAutoSlot extends Rect {
  photoWidth: number;
}

/** Every way to split four photos into rows, as row lengths. Of equally good ones the first wins. */
const SPLITS = [[4], [1, 3], [2, 2], [1, 1, 2], [3, 1], [1, 2, 1], [2, 1, 1], [1, 1, 1, 1]];

const sum = (values: readonly number[]) => values.reduce((total, value) => total + value, 0);
const withGaps = (lengths: readonly number[], gap: number) =>
  sum(lengths) + gap * (lengths.length - 1);

/**
 * Arranges four compact cards in the rows that show their photos best. All photos get the same longer
 * side. The slots come in the order of `aspects`; there are none unless there are four photos.
 */
export function getPhotoBookAutoSlots(
  aspects: readonly number[],
  box: Size,
  wantedGap: number,
): PhotoBookAutoSlot[] {
  if (aspects.length !== 4 || box.width <= 0 || box.height <= 0) return [];
  const ratios = aspects.map(bookAspect);
  const gap = clamp(wantedGap, 0, Math.min(box.width, box.height) / 12);
  let best = { score: -1, slots: [] as PhotoBookAutoSlot[] };
  for (const split of areUnlike(ratios) ? [[2, 2]] : SPLITS) {
    const slots = place(ratios, split, box, gap);
    const score = slots.length > 0 ? scoreOf(slots, ratios, box) : -1;
    if (score > best.score + 0.000001) best = { score, slots };
  }
  return best.slots;
}

/** Cards of clearly different shapes look untidy in anything but two rows of two. */
function areUnlike(ratios: readonly number[]): boolean {
  const differ = (sides: number[]) => Math.max(...sides) / Math.min(...sides) > 1.1;
  return (
    differ(ratios.map((ratio) => Math.min(1, ratio))) ||
    differ(ratios.map((ratio) => Math.min(1, 1 / ratio) + Math.min(1, ratio) * 0.133))
  );
}

function measure(ratios: readonly number[], split: readonly number[], side: number, gap: number) {
  const rest = ratios.map((ratio) => {
    const photoWidth = side * Math.min(1, ratio);
    const { width, height } = getPhotoBookCardMetrics(photoWidth, ratio, true, true);
    return { photoWidth, width, height };
  });
  const rows = split.map((length) => {
    const cards = rest.splice(0, length);
    const widths = cards.map(({ width }) => width);
    const heights = cards.map(({ height }) => height);
    return { cards, width: withGaps(widths, gap), height: Math.max(...heights) };
  });
  const heights = rows.map(({ height }) => height);
  return {
    rows,
    width: Math.max(...rows.map(({ width }) => width)),
    height: withGaps(heights, gap),
  };
}

function place(ratios: readonly number[], split: readonly number[], box: Size, gap: number) {
  const side = largestFitting(Math.max(box.width, box.height), (tried) => {
    const { width, height } = measure(ratios, split, tried, gap);
    return width <= box.width && height <= 0.94 * box.height;
  });
  const block = measure(ratios, split, side, gap);
  const slots: PhotoBookAutoSlot[] = [];
  if (block.width > box.width || block.height > box.height) return slots;
  let top = (box.height - block.height) / 2;
  for (const row of block.rows) {
    let x = (box.width - row.width) / 2;
    for (const card of row.cards) {
      slots.push({ ...card, x, y: top + (row.height - card.height) / 2 });
      x += card.width + gap;
    }
    top += row.height + gap;
  }
  return slots;
}

/** Rewards a filled box, a large smallest photo, photos of equal area, and no thin photo. */
function scoreOf(slots: readonly PhotoBookAutoSlot[], ratios: readonly number[], box: Size) {
  const photos = slots.map(({ photoWidth: width }, index) => ({
    width,
    height: width / (ratios[index] as number),
  }));
  const areas = photos.map(({ width, height }) => width * height);
  const shortestSide = Math.min(...photos.flatMap(({ width, height }) => [width, height]));
  const boxArea = box.width * box.height;
  return (
    (0.35 * sum(areas)) / boxArea +
    (0.45 * 4 * Math.min(...areas)) / boxArea +
    (0.1 * Math.min(...areas)) / Math.max(...areas) +
    0.1 * Math.min(1, shortestSide / (0.25 * Math.min(box.width, box.height)))
  );
}

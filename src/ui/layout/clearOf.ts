import type { Rect } from '../../drawing/drawing.ts';

/** The space that a card keeps from a sheet. */
const GAP = 16;

/** A card that would have to become smaller than this stays where it is, under the sheet. */
const MIN_SCALE = 0.2;

const right = (rect: Rect) => rect.x + rect.width;
const bottom = (rect: Rect) => rect.y + rect.height;

/** The nearest start from which `length` fits between `from` and `to`. */
const fitBetween = (start: number, length: number, from: number, to: number) =>
  Math.max(from, Math.min(start, to - length));

/**
 * Returns where `card` must go to be clear of `cover` while it stays inside `room`: above the cover or
 * beside it, wherever it stays largest, and moved no further than needed. Returns `card` itself when
 * it is clear already or there is no useful place.
 */
export function clearOf(card: Rect, cover: Rect, room: Rect): Rect {
  const overlaps =
    card.x < right(cover) + GAP &&
    right(card) > cover.x - GAP &&
    card.y < bottom(cover) &&
    bottom(card) > cover.y - GAP;
  if (!overlaps) return card;

  // A card that only moves up may stay as wide as it is, even if it is wider than the room.
  const x = Math.min(room.x, card.x);
  const above = {
    x,
    y: room.y,
    width: Math.max(right(room), right(card)) - x,
    height: cover.y - GAP - room.y,
  };
  const before = { ...room, width: cover.x - GAP - room.x };
  const after = { ...room, x: right(cover) + GAP, width: right(room) - right(cover) - GAP };
  const scaleIn = (free: Rect) => Math.min(1, free.width / card.width, free.height / card.height);
  const free = [before, after].reduce((a, b) => (scaleIn(b) > scaleIn(a) ? b : a), above);
  const scale = scaleIn(free);
  if (!(scale >= MIN_SCALE)) return card;

  const width = card.width * scale;
  const height = card.height * scale;
  return {
    x: fitBetween(card.x + (card.width - width) / 2, width, free.x, right(free)),
    y: fitBetween(card.y + (card.height - height) / 2, height, free.y, bottom(free)),
    width,
    height,
  };
}

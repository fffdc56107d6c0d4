import type { Rect } from '../drawing/drawing.ts';
import type { Size } from '../platform/geometry.ts';

/**
 * The largest place for a card of this shape in the middle of its room, on whole pixels, so that no
 * edge is blurred.
 */
export function cardPlace(card: Size, room: Rect) {
  const scale = Math.min(room.width / card.width, room.height / card.height);
  const width = Math.floor(card.width * scale);
  const height = (width * card.height) / card.width;
  return {
    width,
    left: Math.round(room.x + (room.width - width) / 2),
    top: Math.round(room.y + (room.height - height) / 2),
  };
}

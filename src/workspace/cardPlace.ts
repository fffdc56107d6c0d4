import type { Size } from '../platform/geometry.ts';
import type { CardRoom } from './workspaceLayout.ts';

/**
 * Returns the largest place for a card in the middle of its room, on whole pixels so that no edge
 * is blurred. Pass the result of `polaroidGeometry`, or any size.
 */
export function cardPlace(card: Size & { photo?: Size }, room: CardRoom) {
  const photo = card.photo ?? card;
  const width = Math.floor(
    Math.min(
      room.width,
      (room.height * card.width) / card.height,
      room.maxCardWidth?.(photo.width / photo.height) ?? room.width,
    ),
  );
  const height = (width * card.height) / card.width;
  return {
    width,
    left: Math.round(room.x + (room.width - width) / 2),
    top: Math.round(room.y + (room.height - height) / 2),
  };
}

import type { PhotoList } from '../state/storedPhoto.ts';

/** Ids of the selected photos, in the order in which they were picked. */
export type PickedIds = readonly string[];

export const toggled = (picked: PickedIds, id: string): PickedIds =>
  picked.includes(id) ? picked.filter((other) => other !== id) : [...picked, id];

/** Adds every photo from one to another, as they stand in the list. */
export function withRange(
  picked: PickedIds,
  photos: PhotoList,
  fromId: string,
  toId: string,
): PickedIds {
  const to = photos.findIndex(({ id }) => id === toId);
  const known = photos.findIndex(({ id }) => id === fromId);
  const from = known < 0 ? to : known;
  const range = photos.slice(Math.min(from, to), Math.max(from, to) + 1).map(({ id }) => id);
  return [...new Set([...picked, ...(from > to ? range.reverse() : range)])];
}

/** Removes photos that are no longer in the list. Returns the same array when there is nothing to remove. */
export function stillIn(picked: PickedIds, photos: PhotoList): PickedIds {
  if (picked.length === 0) return picked;
  const ids = new Set(photos.map(({ id }) => id));
  return picked.every((id) => ids.has(id)) ? picked : picked.filter((id) => ids.has(id));
}

/** The picked photos, in the order in which they were picked. */
export function photosOf(picked: PickedIds, photos: PhotoList): PhotoList {
  if (picked.length === 0) return [];
  const byId = new Map(photos.map((photo) => [photo.id, photo]));
  return picked.flatMap((id) => byId.get(id) ?? []);
}

/** Moves the first photo to the end. */
export const rotated = (picked: PickedIds): PickedIds =>
  picked.length < 2 ? picked : [...picked.slice(1), picked[0] as string];

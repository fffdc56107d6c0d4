/*
 * Applies updates to a photo and raises its content revision when a field listed in
 * `CARD_CONTENT_KEYS` really changes, which makes pictures drawn for the former revision outdated.
 */
import { CARD_CONTENT_KEYS, type StoredPhoto } from './storedPhoto.ts';

function isContentEqual(a: unknown, b: unknown): boolean {
  if (a === b) return true;
  if (!a || !b || typeof a !== 'object' || typeof b !== 'object') return false;
  // Key order counts here: equal objects with reordered keys are treated as a change.
  return JSON.stringify(a) === JSON.stringify(b);
}

export const getContentRevision = ({ contentRevision }: Pick<StoredPhoto, 'contentRevision'>) =>
  Number.isFinite(contentRevision) ? (contentRevision as number) : 0;

/**
 * A key present with undefined clears its field and may count as a change; an absent key never
 * does.
 */
export function shouldBumpContentRevision(photo: StoredPhoto, updates: Partial<StoredPhoto>) {
  return CARD_CONTENT_KEYS.some(
    (key) => Object.hasOwn(updates, key) && !isContentEqual(photo[key], updates[key]),
  );
}

/**
 * Returns the photo with the updates applied. Its revision increases when the card's content
 * changed.
 */
export function applyPhotoUpdates(photo: StoredPhoto, updates: Partial<StoredPhoto>): StoredPhoto {
  const current = getContentRevision(photo);
  const offered = Number.isFinite(updates.contentRevision) ? updates.contentRevision : undefined;
  const contentRevision = shouldBumpContentRevision(photo, updates)
    ? Math.max(offered ?? 0, current + 1)
    : (offered ?? current);
  return { ...photo, ...updates, contentRevision };
}

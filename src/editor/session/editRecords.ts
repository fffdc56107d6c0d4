// The records that a save creates or updates. These functions are pure and store nothing.
import { randomText } from '../../platform/randomText.ts';
import { applyPhotoUpdates } from '../../state/contentRevision.ts';
import { getPhotoAssetRole } from '../../state/photoDisplay.ts';
import { isKept, type StoredPhoto } from '../../state/storedPhoto.ts';
import { editedFields } from './editedFields.ts';
import type { EditIntent, EditSaveMode } from './saveRules.ts';

const nextPhotoId = (now: number) => `${now}-${randomText(6)}`;

/** Returns the stored record with the edits in it, and without the card image, which lacks them. */
export function withEdits(stored: StoredPhoto, edited: StoredPhoto): StoredPhoto {
  const { cardRenderedPath, savedCardRevision, previewCardRenderVersion, ...record } =
    applyPhotoUpdates(stored, editedFields(edited));
  // A temporary collage is never written to an index, and its picture is deleted at the next start.
  return isKept(record) ? record : { ...record, source: 'imported' };
}

/** A new record made of `photo`. Its card keeps showing the date on which the photo was taken. */
const descendantOf = (photo: StoredPhoto, now: number): StoredPhoto => ({
  ...photo,
  id: nextPhotoId(now),
  parentPhotoId: photo.parentPhotoId ?? photo.id,
  capturedAt: photo.capturedAt ?? photo.createdAt,
  createdAt: now,
});

const createDraftFromPhoto = (photo: StoredPhoto, now: number): StoredPhoto => ({
  ...descendantOf(photo, now),
  assetRole: 'draft',
});

const createFinishedWork = (photo: StoredPhoto, now: number): StoredPhoto => ({
  ...descendantOf(photo, now),
  assetRole: 'work',
  editRevision: (photo.editRevision ?? 0) + 1,
  completedAt: now,
});

/** A work counts as edited once already, an original as not at all. */
const finishInPlace = (photo: StoredPhoto, now: number): StoredPhoto => ({
  ...photo,
  editRevision: (photo.editRevision ?? (photo.assetRole === 'work' ? 1 : 0)) + 1,
  completedAt: now,
});

/** Returns the record that a save stores: `photo` itself, updated, or a new draft or work made of it. */
export function recordToSave(
  photo: StoredPhoto,
  intent: EditIntent,
  mode: EditSaveMode,
  now = Date.now(),
): StoredPhoto {
  const role = getPhotoAssetRole(photo);
  if (intent === 'quick') return role === 'draft' ? photo : finishInPlace(photo, now);
  if (mode === 'draft') return role === 'draft' ? photo : createDraftFromPhoto(photo, now);
  return role === 'work' ? finishInPlace(photo, now) : createFinishedWork(photo, now);
}

import { withUniqueIds } from '../records/fields.ts';
import { readStoredPhoto } from '../records/readStoredPhoto.ts';
import { isKept, type PhotoAssetRole, type PhotoList, type StoredPhoto } from '../storedPhoto.ts';
import {
  noteReadRecords,
  preserveBeforeNextWrite,
  readPhotoArrayWithBackup,
  writeJsonCrashSafely,
} from './indexFile.ts';
import { listAsJson } from './listAsJson.ts';
import { DRAFT_INDEX, PHOTO_INDEX } from './paths.ts';
import { reportRefusedRecords } from './storageTrouble.ts';

/**
 * Reads an entry of an index. Everything in an index is permanent, so it cannot be a working copy.
 */
function readEntry(entry: unknown, roleOf: (photo: StoredPhoto) => PhotoAssetRole) {
  const photo = readStoredPhoto(entry);
  if (!photo) return undefined;
  photo.assetRole = roleOf(photo);
  photo.renderingMode ??= 'editable-recipe';
  if (!isKept(photo)) photo.source = 'imported';
  return photo;
}

/** Reads an entry of the photo index, which holds originals and works. */
export const readPhotoEntry = (entry: unknown) =>
  readEntry(entry, ({ assetRole }) => (assetRole === 'work' ? 'work' : 'original'));

export const readDraftEntry = (entry: unknown) => readEntry(entry, () => 'draft');

/** Skips invalid entries and keeps the others. The user is told, and the old list is preserved. */
async function readIndex(path: string, read: typeof readPhotoEntry): Promise<StoredPhoto[]> {
  const entries = await readPhotoArrayWithBackup(path);
  const sound = entries.map(read).filter((photo) => photo !== undefined);
  const records = withUniqueIds(sound);
  if (records.length < entries.length) {
    reportRefusedRecords();
    preserveBeforeNextWrite(path, entries);
    // Written at once, so that the next start does not report the same entries again.
    await writeJsonCrashSafely(path, records).catch((error) =>
      console.warn(`Failed to repair ${path}:`, error),
    );
  } else if (records.every((record, index) => record === sound[index])) {
    noteReadRecords(path, records);
  }
  return records;
}

/** Never rejects. An unreadable file is set aside and reported to the user. */
export const loadStoredPhotos = (): Promise<PhotoList> => readIndex(PHOTO_INDEX, readPhotoEntry);

/** Newest first. Never rejects. */
export async function loadStoredDraftPhotos(): Promise<PhotoList> {
  const drafts = await readIndex(DRAFT_INDEX, readDraftEntry);
  return drafts.sort((a, b) => b.createdAt - a.createdAt);
}

/** Makes the text of a long list ahead of time, so that the next save makes only what has changed. */
export const preparePhotoIndex = async (photos: PhotoList) =>
  void (await listAsJson(photos.filter(isKept)));

export const writePhotoIndex = (photos: PhotoList) =>
  writeJsonCrashSafely(PHOTO_INDEX, photos.filter(isKept));

export async function saveDraftPhotosToStorage(drafts: PhotoList): Promise<void> {
  try {
    await writeJsonCrashSafely(DRAFT_INDEX, drafts.filter(isKept));
  } catch (error) {
    console.error('Failed to save draft photos:', error);
    throw error;
  }
}

import { files } from '../../platform/files/files.ts';
import { parse } from '../../platform/files/opfs.ts';
import { type PhotoList, PICTURE_FIELDS, type StoredPhoto } from '../storedPhoto.ts';

/** Every picture file that the record names. */
export const getStoredPhotoAssetPaths = (photo: StoredPhoto): string[] =>
  PICTURE_FIELDS.map((field) => photo[field]).filter((path): path is string => !!path);

/** Matches a path that is already normal. This fast path matters with thousands of records. */
const NORMAL_PATH = /^(\/[^/?]+)+$/;

/** Returns the canonical form of a path, so that paths can be compared. */
export function normalizePath(path: string) {
  if (NORMAL_PATH.test(path)) return path;
  const [folders, name] = parse(path);
  return `/${[...folders, name].join('/')}`;
}

export const getNamedFiles = (photos: PhotoList) =>
  new Set(photos.flatMap(getStoredPhotoAssetPaths).map(normalizePath));

/** Deletes the photos' pictures, except those that a record of `keep` still uses. Never rejects. */
export const deleteStoredPhotoAssets = (photos: PhotoList, keep: PhotoList = []) =>
  deleteUnnamedFiles(getNamedFiles(photos), keep);

/** Deletes the files that no record of `keep` uses. Never rejects. */
export async function deleteUnnamedFiles(paths: Iterable<string>, keep: PhotoList) {
  const kept = getNamedFiles(keep);
  for (const path of paths) if (!kept.has(path)) await deletePhotoFileIfExists(path);
}

/** Deletes one file, and never a folder. Never rejects. */
export async function deletePhotoFileIfExists(path: string) {
  try {
    if (!(await files.exists(path))) return;
    // Opening fails for a folder, which `remove` would delete with everything in it.
    await files.read(path);
    await files.remove(path);
  } catch (error) {
    console.warn('Failed to delete photo file:', error);
  }
}

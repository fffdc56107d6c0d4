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

/** Returns those of the files that a record uses. */
function usedBy(lists: readonly PhotoList[], paths: ReadonlySet<string>) {
  const used = new Set<string>();
  for (const list of lists)
    for (const photo of list)
      for (const field of PICTURE_FIELDS) {
        const path = photo[field] && normalizePath(photo[field]);
        if (path && paths.has(path)) used.add(path);
      }
  return used;
}

/**
 * Deletes the files that no record uses. `getLists` returns the records of the moment, because they can
 * change while files are deleted. Never rejects.
 */
export async function deleteUnnamedFiles(
  paths: Iterable<string>,
  getLists: () => readonly PhotoList[],
) {
  const wanted = new Set(paths);
  let checked: readonly PhotoList[] | undefined;
  let used: ReadonlySet<string> = new Set();
  for (const path of wanted) {
    const lists = getLists();
    if (!checked || lists.some((list, index) => list !== checked?.[index])) {
      used = usedBy(lists, wanted);
      checked = lists;
    }
    if (!used.has(path)) await deletePhotoFileIfExists(path);
  }
}

/** Deletes the pictures of photos that are in no list. Never rejects. */
export const deleteStoredPhotoAssets = (photos: PhotoList) =>
  deleteUnnamedFiles(getNamedFiles(photos), () => []);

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

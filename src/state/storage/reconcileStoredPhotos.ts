import { device } from '../../platform/device.ts';
import { files } from '../../platform/files/files.ts';
import { needsPause, pause } from '../../platform/pauses.ts';
import type { PhotoList, StoredPhoto } from '../storedPhoto.ts';
import { getStoredPhotoAssetPaths, normalizePath } from './photoFiles.ts';

/**
 * Returns the files that records use and that no longer exist. Rejects when it cannot tell for
 * certain.
 */
export async function findMissingFiles(photos: PhotoList): Promise<ReadonlySet<string>> {
  const missing = new Set<string>();
  // Listing each folder once is much faster than checking each file.
  const folders = new Set<string>();
  for (const photo of photos) {
    for (const path of getStoredPhotoAssetPaths(photo).map(normalizePath)) {
      missing.add(path);
      folders.add(path.slice(0, path.lastIndexOf('/')));
    }
    if (needsPause()) await pause();
  }
  for (const folder of folders) {
    if (!(await files.exists(folder))) continue;
    for (const name of await files.names(folder)) {
      missing.delete(`${folder}/${name}`);
      if (needsPause()) await pause();
    }
  }
  return missing;
}

const isMissing = (path: string | undefined, missing: ReadonlySet<string>) =>
  !!path && missing.has(normalizePath(path));

/** Whether a picture is missing without which the photo cannot be shown. */
export const lacksPicture = ({ path, secondaryPath }: StoredPhoto, missing: ReadonlySet<string>) =>
  isMissing(path, missing) || isMissing(secondaryPath, missing);

/**
 * Returns the photos without references to missing files. A missing extra picture is cleared. A
 * photo whose main picture is missing is dropped, except on iOS.
 */
export function withoutMissingFiles(photos: PhotoList, missing: ReadonlySet<string>): PhotoList {
  if (missing.size === 0) return photos;
  return photos.flatMap((photo) => {
    if (lacksPicture(photo, missing)) return device.os === 'ios' ? photo : [];
    const cleared: Partial<StoredPhoto> = {};
    if (isMissing(photo.renderedPath, missing)) cleared.renderedPath = undefined;
    if (isMissing(photo.compositedPath, missing)) cleared.compositedPath = undefined;
    if (isMissing(photo.cardRenderedPath, missing)) {
      cleared.cardRenderedPath = undefined;
      cleared.previewCardRenderVersion = undefined;
    }
    return Object.keys(cleared).length > 0 ? { ...photo, ...cleared } : photo;
  });
}

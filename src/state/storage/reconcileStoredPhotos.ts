import { device } from '../../platform/device.ts';
import { files } from '../../platform/files/files.ts';
import type { PhotoList, StoredPhoto } from '../storedPhoto.ts';
import { getNamedFiles, normalizePath } from './photoFiles.ts';

/** The files that records name and that are certainly gone. Rejects when there is no certain answer. */
export async function findMissingFiles(photos: PhotoList): Promise<ReadonlySet<string>> {
  const missing = getNamedFiles(photos);
  // One look into each folder takes a fraction of the time of asking for each file.
  const folders = new Set([...missing].map((path) => path.slice(0, path.lastIndexOf('/'))));
  for (const folder of folders) {
    if (!(await files.exists(folder))) continue;
    for (const name of await files.names(folder)) missing.delete(`${folder}/${name}`);
  }
  return missing;
}

/**
 * The photos without what is gone: an extra picture is cleared, a photo without its own picture
 * leaves the list. On an iPhone it stays.
 */
export function withoutMissingFiles(photos: PhotoList, missing: ReadonlySet<string>): PhotoList {
  if (missing.size === 0) return photos;
  const isMissing = (path: string | undefined) => !!path && missing.has(normalizePath(path));

  return photos.flatMap((photo) => {
    if (isMissing(photo.path) || isMissing(photo.secondaryPath))
      return device.os === 'ios' ? photo : [];
    const cleared: Partial<StoredPhoto> = {};
    if (isMissing(photo.renderedPath)) cleared.renderedPath = undefined;
    if (isMissing(photo.compositedPath)) cleared.compositedPath = undefined;
    if (isMissing(photo.cardRenderedPath)) {
      cleared.cardRenderedPath = undefined;
      cleared.previewCardRenderVersion = undefined;
    }
    return Object.keys(cleared).length > 0 ? { ...photo, ...cleared } : photo;
  });
}

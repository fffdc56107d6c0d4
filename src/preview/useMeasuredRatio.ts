import { useEffect } from 'react';
import { readPictureSize } from '../drawing/pictureSize.ts';
import { files } from '../platform/files/files.ts';
import { getPhotoDisplayPath } from '../state/photoDisplay.ts';
import { photoLibrary } from '../state/photoLibrary.ts';
import type { StoredPhoto } from '../state/storedPhoto.ts';

/**
 * A "full" photo has its picture's shape, which a restored record may not state. This measures the
 * picture and stores the ratio, so that every screen and file shows the same card. A saved work
 * stays as it is.
 */
export function useMeasuredRatio(photo: StoredPhoto) {
  const { id, viewfinderMode, customAspectRatio, sourceAspectRatio, savedCardRevision } = photo;
  const isUnknown = viewfinderMode === 'full' && !customAspectRatio && !sourceAspectRatio;
  const path = isUnknown && savedCardRevision === undefined && getPhotoDisplayPath(photo);
  useEffect(() => {
    if (!path) return;
    files
      .read(path)
      .then(readPictureSize)
      .then((size) => {
        if (!size?.width || !size.height) return;
        photoLibrary.operations.updatePhoto(id, { sourceAspectRatio: size.width / size.height });
      })
      // The card itself reports an unreadable file.
      .catch(() => {});
  }, [id, path]);
}

import { useEffect, useState } from 'react';
import { readPictureSize } from '../../drawing/pictureSize.ts';
import { files } from '../../platform/files/files.ts';
import type { StoredPhoto } from '../../state/storedPhoto.ts';

/** The width of the photo's file divided by its height. The stored ratio stands in until it is measured. */
export function useSourceRatio({ path, sourceAspectRatio = 0 }: StoredPhoto) {
  const [measured, setMeasured] = useState<{ path: string; ratio: number }>();

  useEffect(() => {
    let current = true;
    files
      .read(path)
      .then(readPictureSize)
      .then((size) => {
        if (current && size && size.width > 0 && size.height > 0)
          setMeasured({ path, ratio: size.width / size.height });
      })
      // A file that cannot be measured keeps its stored ratio.
      .catch(() => {});
    return () => {
      current = false;
    };
  }, [path]);

  if (measured?.path === path) return measured.ratio;
  return sourceAspectRatio > 0 ? sourceAspectRatio : 1;
}

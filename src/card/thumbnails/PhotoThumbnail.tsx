import { type ComponentProps, useEffect, useState } from 'react';
import { files } from '../../platform/files/files.ts';
import { useAppearanceContext } from '../../state/contexts/appearance.tsx';
import { getGalleryThumbnailPath } from '../../state/photoDisplay.ts';
import type { StoredPhoto } from '../../state/storedPhoto.ts';
import css from './PhotoThumbnail.module.css';
import { retryDelay, showThumbnail } from './showThumbnail.ts';
import { type ThumbnailSize, thumbnailPath } from './thumbnailPath.ts';

interface PhotoThumbnailProps extends Omit<ComponentProps<'img'>, 'src' | 'onLoad' | 'onError'> {
  photo: StoredPhoto;
  size: ThumbnailSize;
  alt: string;
}

/**
 * The small picture of a photo, through its film look, for lists and strips. A missing one is made while
 * it is on the screen. The shape is that of the photo, so that `object-fit` decides.
 */
export function PhotoThumbnail({
  photo,
  size,
  alt,
  className = '',
  ...image
}: PhotoThumbnailProps) {
  const { themePalette, watermarkPreferences } = useAppearanceContext();
  const shownPath = getGalleryThumbnailPath(photo, themePalette.id, watermarkPreferences);
  const path = thumbnailPath(photo, shownPath, size);
  /** The latest failure to load. `earlier` counts those before it for the same path. */
  const [failure, setFailure] = useState<{ path: string; earlier: number; isRemade?: boolean }>();
  const isMissing = failure?.path === path && !failure.isRemade;

  useEffect(() => {
    if (!isMissing) return;
    let cancel = () => {};
    const remake = () => {
      cancel = showThumbnail(photo, shownPath, size, () =>
        setFailure({ ...failure, isRemade: true }),
      );
    };
    const timer = setTimeout(remake, failure.earlier && retryDelay(failure.earlier - 1));
    return () => {
      clearTimeout(timer);
      cancel();
    };
  }, [isMissing, failure, photo, shownPath, size]);

  return (
    <img
      {...image}
      alt={alt}
      className={`${css.thumbnail} ${className}`}
      src={isMissing ? undefined : files.displayUrl(path)}
      onLoad={({ currentTarget }) => {
        currentTarget.dataset.loaded = '';
      }}
      onError={({ currentTarget }) => {
        delete currentTarget.dataset.loaded;
        setFailure({ path, earlier: failure?.path === path ? failure.earlier + 1 : 0 });
      }}
    />
  );
}

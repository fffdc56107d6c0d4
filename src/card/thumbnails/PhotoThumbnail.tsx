import { type ComponentProps, useEffect, useState } from 'react';
import { files } from '../../platform/files/files.ts';
import { useAppearanceContext } from '../../state/contexts/appearance.tsx';
import { getGalleryThumbnailPath } from '../../state/photoDisplay.ts';
import type { StoredPhoto } from '../../state/storedPhoto.ts';
import css from './PhotoThumbnail.module.css';
import { showThumbnail } from './showThumbnail.ts';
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
  const [missing, setMissing] = useState<string>();
  const [made, setMade] = useState<string>();
  const isMissing = missing === path && made !== path;

  useEffect(() => {
    if (isMissing) return showThumbnail(photo, shownPath, size, () => setMade(path));
  }, [isMissing, path, photo, shownPath, size]);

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
        setMissing(path);
      }}
    />
  );
}

/*
 * Draws the thumbnail of the latest photo on a canvas inside the gallery button. When
 * `latestPhoto` changes, an effect loads the small thumbnail, and its callback copies the picture,
 * plays the landing animation for a new id, and marks the button as filled. Until a picture is
 * there, an icon takes its place.
 */
import { useEffect, useRef, useState } from 'react';
import { loadThumbnail } from '../../card/thumbnails/loadThumbnail.ts';
import { copyTo } from '../../drawing/copyTo.ts';
import { t } from '../../localization/translate.ts';
import { getGalleryThumbnailPath } from '../../state/photoDisplay.ts';
import type { StoredPhoto } from '../../state/storedPhoto.ts';
import { emptyGalleryIcon } from '../../ui/icons/cameraIcons.ts';
import { Icon } from '../../ui/icons/Icon.tsx';
import { playAnimation } from '../../ui/playAnimation.ts';
import css from './CameraCaptureControls.module.css';

/** The button grows, overshoots and settles when a new photo arrives. */
const LANDING: Keyframe[] = [
  { scale: 0.76, easing: 'cubic-bezier(0.3, 1.5, 0.5, 1)' },
  { scale: 1.22, offset: 0.32, easing: 'ease-in-out' },
  { scale: 0.93, offset: 0.55, easing: 'ease-in-out' },
  { scale: 1.02, offset: 0.78, easing: 'ease-in-out' },
  { scale: 1 },
];
const LANDING_MS = 800;

/** Opens the gallery, and shows the latest photo. The previous one stays until the new thumbnail is loaded. */
export function GalleryButton({
  latestPhoto,
  disabled,
  onPress,
}: {
  latestPhoto?: StoredPhoto;
  disabled: boolean;
  onPress: () => void;
}) {
  const ref = useRef<HTMLButtonElement>(null);
  const canvas = useRef<HTMLCanvasElement>(null);
  // Starts filled when a photo is already known, so the empty icon does not flash while its
  // thumbnail loads.
  const [isFilled, setFilled] = useState(!!latestPhoto);
  // Starts with the photo present at mount, so that the first load does not play the landing
  // animation. A later photo with another id does.
  const shownId = useRef(latestPhoto?.id);

  useEffect(() => {
    if (!latestPhoto) return setFilled(false);
    // What `loadThumbnail` returns becomes the cleanup of the effect, which React runs before the
    // effect for the next photo and on unmount.
    return loadThumbnail(latestPhoto, getGalleryThumbnailPath(latestPhoto), 'small', (picture) => {
      copyTo(canvas.current as HTMLCanvasElement, picture);
      if (shownId.current !== latestPhoto.id) playAnimation(ref.current, LANDING, LANDING_MS);
      shownId.current = latestPhoto.id;
      setFilled(true);
    });
  }, [latestPhoto]);

  return (
    <button
      ref={ref}
      type="button"
      className={css.gallery}
      data-filled={isFilled || undefined}
      aria-label={t('Open photo gallery')}
      title={t('Open photo gallery')}
      aria-disabled={disabled || undefined}
      onClick={disabled ? undefined : onPress}
    >
      {!isFilled && <Icon icon={emptyGalleryIcon} />}
      <canvas ref={canvas} />
    </button>
  );
}

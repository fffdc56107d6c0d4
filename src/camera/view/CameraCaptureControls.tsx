import { type CSSProperties, type RefObject, useRef, useState } from 'react';
import { t } from '../../localization/translate.ts';
import { PhotoThumbnail } from '../../overlays/thumbnails/PhotoThumbnail.tsx';
import type { StoredPhoto } from '../../state/storedPhoto.ts';
import { PressButton } from '../../ui/controls/PressButton.tsx';
import { Spinner } from '../../ui/controls/Spinner.tsx';
import { emptyGalleryIcon, flipIcon } from '../../ui/icons/cameraIcons.ts';
import { Icon } from '../../ui/icons/Icon.tsx';
import { playAnimation } from '../../ui/playAnimation.ts';
import type { CameraModel } from '../cameraModel.ts';
import css from './CameraCaptureControls.module.css';

/** Grows with a swing, then settles like something that has just been dropped. */
const LANDING: Keyframe[] = [
  { scale: 0.76, easing: 'cubic-bezier(0.3, 1.5, 0.5, 1)' },
  { scale: 1.22, offset: 0.32, easing: 'ease-in-out' },
  { scale: 0.93, offset: 0.55, easing: 'ease-in-out' },
  { scale: 1.02, offset: 0.78, easing: 'ease-in-out' },
  { scale: 1 },
];
const LANDING_MS = 800;

/** The latest photo. A new one takes the place of the old one when its picture is there. */
function GalleryButton({
  latestPhoto,
  disabled,
  onPress,
}: {
  latestPhoto?: StoredPhoto;
  disabled: boolean;
  onPress: () => void;
}) {
  const ref = useRef<HTMLButtonElement>(null);
  const [shown, setShown] = useState(latestPhoto);
  const photos = shown === latestPhoto ? [latestPhoto] : [shown, latestPhoto];

  function land() {
    if (shown?.id !== latestPhoto?.id) playAnimation(ref.current, LANDING, LANDING_MS);
    setShown(latestPhoto);
  }

  return (
    <button
      ref={ref}
      type="button"
      className={css.gallery}
      data-filled={shown && ''}
      aria-label={t('Open photo gallery')}
      title={t('Open photo gallery')}
      aria-disabled={disabled || undefined}
      onClick={disabled ? undefined : onPress}
    >
      {!shown && <Icon icon={emptyGalleryIcon} />}
      {photos.map(
        (photo) =>
          photo && (
            <PhotoThumbnail key={photo.id} photo={photo} size="small" alt="" onLoad={land} />
          ),
      )}
    </button>
  );
}

/** The shutter, the latest photo and the change of sides: a row, or a column where there is room beside. */
export function CameraCaptureControls({
  camera,
  latestPhoto,
  onOpenGallery,
  style,
}: {
  camera: CameraModel;
  latestPhoto?: StoredPhoto;
  onOpenGallery: () => void;
  style: CSSProperties;
}) {
  const { isCapturing, isDualPreviewActive } = camera;
  return (
    <div className={css.bar} style={style}>
      <PressButton
        ref={camera.shutterRef as RefObject<HTMLButtonElement>}
        className={css.shutter}
        busy={isCapturing}
        aria-label={isCapturing ? t('Taking photo') : t('Take photo')}
        onClick={camera.handleCapturePhoto}
      >
        <span className={css.disc}>{isCapturing && <Spinner />}</span>
      </PressButton>
      <GalleryButton latestPhoto={latestPhoto} disabled={isCapturing} onPress={onOpenGallery} />
      {camera.canFlip && (
        <button
          ref={camera.flipRef as RefObject<HTMLButtonElement>}
          type="button"
          className={css.flip}
          data-off={isDualPreviewActive || undefined}
          aria-label={t('Switch camera')}
          title={t('Switch camera')}
          disabled={isDualPreviewActive}
          onClick={isCapturing ? undefined : camera.flipCamera}
        >
          <Icon icon={flipIcon} />
        </button>
      )}
    </div>
  );
}

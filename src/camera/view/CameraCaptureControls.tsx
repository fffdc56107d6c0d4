/*
 * Draws the three main buttons from the camera model and sends presses back to its operations. The
 * shutter and flip refs belong to the model, so code outside this component can reach both
 * elements. The flip button exists only if the device has cameras on both sides.
 */
import type { CSSProperties, RefObject } from 'react';
import { t } from '../../localization/translate.ts';
import type { StoredPhoto } from '../../state/storedPhoto.ts';
import { PressButton } from '../../ui/controls/PressButton.tsx';
import { Spinner } from '../../ui/controls/Spinner.tsx';
import { flipIcon } from '../../ui/icons/cameraIcons.ts';
import { Icon } from '../../ui/icons/Icon.tsx';
import type { CameraModel } from '../cameraModel.ts';
import css from './CameraCaptureControls.module.css';
import { GalleryButton } from './GalleryButton.tsx';

/** The shutter, the gallery button and the flip button: a row, or a column in wide windows. */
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
  // The two flags block the flip button in different ways. Dual mode disables it outright, since
  // both cameras are in use. During a capture it only loses its handler and is marked
  // `aria-disabled`: a truly disabled button could lose the keyboard focus for the short time that
  // a photo takes.
  const { isCapturing, isDualPreviewActive } = camera;
  return (
    <div className={css.bar} style={style}>
      <PressButton
        ref={camera.shutterRef as RefObject<HTMLButtonElement>}
        className={css.shutter}
        busy={isCapturing}
        aria-disabled={!camera.canCapture || undefined}
        aria-label={isCapturing ? t('Taking photo') : t('Take photo')}
        title={t('Take photo')}
        onClick={camera.handleCapturePhoto}
      >
        <span className={css.disc}>{isCapturing && <Spinner />}</span>
      </PressButton>
      <GalleryButton latestPhoto={latestPhoto} disabled={isCapturing} onPress={onOpenGallery} />
      {camera.hasBothSides && (
        <button
          ref={camera.flipRef as RefObject<HTMLButtonElement>}
          type="button"
          className={css.flip}
          data-off={isDualPreviewActive || undefined}
          aria-label={t('Switch camera')}
          title={t('Switch camera')}
          disabled={isDualPreviewActive}
          aria-disabled={isCapturing || undefined}
          onClick={isCapturing ? undefined : camera.flipCamera}
        >
          <Icon icon={flipIcon} />
        </button>
      )}
    </div>
  );
}

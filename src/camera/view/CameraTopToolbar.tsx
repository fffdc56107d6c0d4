/*
 * Lays out a capsule of camera switches, then the caller's children, then the settings button.
 * Which icon, label and colour a switch gets is derived from `camera` on each render, and presses
 * go straight back to the model, so nothing is remembered here. The settings button is the
 * exception, as it calls `onOpenSettings`.
 */
import type { CSSProperties, ReactNode, Ref } from 'react';
import { t } from '../../localization/translate.ts';
import { IconButton } from '../../ui/controls/IconButton.tsx';
import { dualCameraIcon, flashAutoIcon, flashOffIcon } from '../../ui/icons/cameraIcons.ts';
import { gearIcon } from '../../ui/icons/icons.ts';
import type { CameraModel } from '../cameraModel.ts';
import { VIEWFINDER_SIZE_OPTIONS } from '../viewfinderOptions.ts';
import css from './CameraTopToolbar.module.css';

/** The flash, ratio, dual mode and settings buttons. Those that the device cannot use are left out. */
export function CameraTopToolbar({
  camera,
  onOpenSettings,
  dualRef,
  children,
  style,
}: {
  camera: CameraModel;
  onOpenSettings: () => void;
  /**
   * Attached to the dual mode button, which exists only while `camera.hasBothSides` is true, so a
   * holder of this ref must expect it to be empty.
   */
  dualRef?: Ref<HTMLButtonElement>;
  /** Shown beside the capsule. */
  children?: ReactNode;
  style: CSSProperties;
}) {
  // Active and starting are separate states. While dual mode starts, the button is dimmed and
  // marked busy, but its label and selected look still follow `isDualPreviewActive`.
  const { flashMode, viewfinderMode, isDualPreviewActive, isDualPreviewStarting } = camera;
  const ratio = VIEWFINDER_SIZE_OPTIONS.find(({ id }) => id === viewfinderMode)?.label;
  // Not the same as `camera.hasFlash`, which decides whether the button is there at all. This one
  // is true in the mode 'auto' and picks the icon, label and colour; any other mode is drawn as
  // off.
  const hasFlash = flashMode === 'auto';
  return (
    <div className={css.toolbar} style={style}>
      <div className={css.capsule}>
        {camera.hasFlash && (
          <>
            <IconButton
              icon={hasFlash ? flashAutoIcon : flashOffIcon}
              label={hasFlash ? t('Flash auto') : t('Flash off')}
              style={hasFlash ? { color: 'var(--flash)' } : undefined}
              onClick={camera.toggleFlashMode}
            />
            <i className={css.divider} />
          </>
        )}
        <button
          type="button"
          className={css.ratio}
          aria-label={`${t('Change photo ratio')}, ${ratio}`}
          title={t('Change photo ratio')}
          onClick={camera.toggleViewfinderMode}
        >
          <span data-upright>{ratio}</span>
        </button>
        {camera.hasBothSides && (
          <>
            <i className={css.divider} />
            <IconButton
              ref={dualRef}
              icon={dualCameraIcon}
              label={isDualPreviewActive ? t('Turn off dual camera') : t('Turn on dual camera')}
              selected={isDualPreviewActive}
              aria-busy={isDualPreviewStarting || undefined}
              // It stays enabled while dual mode starts, because a press cancels the start.
              style={isDualPreviewStarting ? { opacity: 0.5 } : undefined}
              onClick={camera.toggleDualPreview}
            />
          </>
        )}
      </div>
      {children}
      <IconButton icon={gearIcon} label={t('Open settings')} onClick={onOpenSettings} />
    </div>
  );
}

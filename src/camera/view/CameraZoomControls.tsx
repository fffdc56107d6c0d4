/*
 * Draws a button for each entry of `zoomOptions` and hands the whole pressed option to
 * `applyZoomPreset`. The active one is found by comparing labels with `activeZoomLabel`, and the
 * label is also the React key, so two options must not share a label.
 */
import type { CSSProperties } from 'react';
import type { CameraModel } from '../cameraModel.ts';
import css from './CameraZoomControls.module.css';

/** One button for each zoom step. */
export const CameraZoomControls = ({
  camera: { zoomOptions, activeZoomLabel, applyZoomPreset },
  isFloating = false,
  style,
}: {
  camera: CameraModel;
  /** Whether the pills lie on the live picture. */
  isFloating?: boolean;
  style?: CSSProperties;
}) => (
  <div className={css.zoom} data-floating={isFloating || undefined} style={style}>
    <div className={css.capsule}>
      {zoomOptions.map((option) => (
        <button
          key={option.label}
          type="button"
          className={css.step}
          aria-pressed={option.label === activeZoomLabel}
          onClick={() => applyZoomPreset(option)}
        >
          <span data-upright>{option.label}</span>
        </button>
      ))}
    </div>
  </div>
);

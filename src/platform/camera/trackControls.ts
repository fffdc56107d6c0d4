import { clamp } from '../clamp.ts';
import { withTimeLimit } from '../withTimeLimit.ts';

export interface ZoomRange {
  min: number;
  max: number;
}

/** Camera features that TypeScript's DOM types do not list. */
export interface CameraCapabilities extends MediaTrackCapabilities {
  zoom?: ZoomRange;
  torch?: boolean;
  exposureMode?: string[];
}
export interface CameraSettings extends MediaTrackSettings {
  zoom?: number;
  exposureMode?: string;
  exposureTime?: number;
  iso?: number;
}

/** A shot and the closing of a camera both wait for settings, so one that hangs must not block them. */
const SETTING_MS = 3000;

/** Changes settings of a running camera. Returns false if the camera refuses or does not answer. */
export async function applySettings(track: MediaStreamTrack, settings: object): Promise<boolean> {
  try {
    const applying = track.applyConstraints({ advanced: [settings as MediaTrackConstraintSet] });
    await withTimeLimit(applying, SETTING_MS);
    return true;
  } catch (error) {
    console.warn('The camera refused a setting:', settings, error);
    return false;
  }
}

/** The camera's actual zoom may differ from the requested one by this share, because it is rounded. */
const ZOOM_TOLERANCE = 0.05;

/**
 * Returns a session's `setZoom`. The camera zooms as far as it can and will; `onCrop` receives the factor
 * by which the picture must be enlarged for the rest.
 */
export function createZoom(
  track: MediaStreamTrack,
  range: ZoomRange,
  neutralZoom: number,
  onCrop: (crop: number) => void,
) {
  let wanted = neutralZoom;
  let applied = neutralZoom;
  let queue = Promise.resolve();

  return async (factor: number): Promise<boolean> => {
    wanted = factor;
    queue = queue.then(async () => {
      const zoom = clamp(factor, range.min, range.max);
      // A camera takes its time for each step, so steps that are outdated by their turn are skipped.
      if (factor !== wanted || zoom === applied) return;
      if (!(await applySettings(track, { zoom }))) return;
      // A camera may accept a zoom and ignore it.
      const { zoom: actual = zoom } = track.getSettings() as CameraSettings;
      applied = Math.abs(actual / zoom - 1) < ZOOM_TOLERANCE ? zoom : actual;
    });
    await queue;
    if (factor !== wanted) return true;
    onCrop(Math.max(1, factor / applied));
    return applied <= Math.max(factor, range.min);
  };
}

/** The time that automatic exposure needs after a camera has started. */
const EXPOSURE_SETTLE_MS = 600;

/** The latest lock. It outlives its session, so that the next session of that camera can restore it. */
let lastLock: Pick<CameraSettings, 'deviceId' | 'exposureTime' | 'iso'> | undefined;

/** Returns a session's exposure operations. Focus stays automatic: manual focus blurs on Android. */
export function createExposureLock(track: MediaStreamTrack) {
  const settings = (): CameraSettings => track.getSettings();
  const isLocked = () => settings().exposureMode === 'manual';
  return {
    async lockExposure(locked: boolean) {
      await applySettings(track, { exposureMode: locked ? 'manual' : 'continuous' });
      lastLock = isLocked() ? { ...settings() } : undefined;
      return isLocked();
    },
    async restoreExposureLock() {
      const lock = lastLock;
      if (!lock || lock.deviceId !== settings().deviceId) return false;
      const { exposureTime, iso } = lock;
      if (!exposureTime) await new Promise((resolve) => setTimeout(resolve, EXPOSURE_SETTLE_MS));
      // The user may have unlocked it during the wait.
      if (lock === lastLock && (await applySettings(track, { exposureMode: 'manual' })))
        if (exposureTime) await applySettings(track, { exposureTime, ...(iso && { iso }) });
      return isLocked();
    },
  };
}

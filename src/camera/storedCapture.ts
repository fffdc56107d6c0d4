/*
 * Turns a finished capture into a photo record, with the id and the effect seeds derived from the
 * time of the shot.
 */
import { effectSeedOf } from '../state/effectSeed.ts';
import type { StoredPhoto } from '../state/storedPhoto.ts';
import type { CaptureResult } from './captureResult.ts';

/** The record of a shot that was taken at `createdAt`. */
export function storedCapture(
  { primaryPath, primaryCameraPosition: _, ...result }: CaptureResult,
  createdAt: number,
): StoredPhoto {
  // A second picture gets a seed of its own, from `createdAt + 37`; a single shot gets no such
  // field.
  return {
    ...result,
    id: String(createdAt),
    path: primaryPath,
    source: 'camera',
    createdAt,
    effectSeed: effectSeedOf(createdAt),
    ...(result.secondaryPath && { secondaryEffectSeed: effectSeedOf(createdAt + 37) }),
  };
}

import type { StoredPhoto } from '../state/storedPhoto.ts';
import type { CaptureResult } from './captureResult.ts';

const SEEDS = 2147483647;

/** The record of a shot that was taken at `createdAt`. */
export function storedCapture(
  { primaryPath, primaryCameraPosition: _, ...result }: CaptureResult,
  createdAt: number,
): StoredPhoto {
  return {
    ...result,
    id: String(createdAt),
    path: primaryPath,
    source: 'camera',
    createdAt,
    effectSeed: createdAt % SEEDS,
    ...(result.secondaryPath && { secondaryEffectSeed: (createdAt + 37) % SEEDS }),
  };
}

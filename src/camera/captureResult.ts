import type { CameraPosition } from '../platform/camera/cameras.ts';
import type { PhotoImages } from '../state/storedPhoto.ts';

type CaptureSettings = Required<Pick<PhotoImages, 'preset' | 'captureMode' | 'viewfinderMode'>>;
type DualArrangement = Pick<
  PhotoImages,
  'dualLayout' | 'pipCorner' | 'pipShape' | 'pipSize' | 'pipOrientation' | 'dualSwapOrder'
>;

/** One finished shot. Its files are already in the captures folder. */
export interface CaptureResult extends CaptureSettings, DualArrangement {
  primaryPath: string;
  secondaryPath?: string;
  primaryCameraPosition: CameraPosition;
  /** Width over height. Only landscape shots have it. */
  customAspectRatio?: number;
}

import type { CameraPosition } from '../platform/camera/cameras.ts';
import type { PhotoImages } from '../state/storedPhoto.ts';

type Framing = Required<Pick<PhotoImages, 'preset' | 'captureMode' | 'viewfinderMode'>>;
type Arrangement = Pick<
  PhotoImages,
  'dualLayout' | 'pipCorner' | 'pipShape' | 'pipSize' | 'pipOrientation' | 'dualSwapOrder'
>;

/** One finished shot. Its files are already in the captures folder. */
export interface CaptureResult extends Framing, Arrangement {
  primaryPath: string;
  secondaryPath?: string;
  primaryCameraPosition: CameraPosition;
  /** Width over height. Only landscape shots have it. */
  customAspectRatio?: number;
}

import type { CameraPosition } from '../platform/camera/cameras.ts';
import type { PhotoImages } from '../state/storedPhoto.ts';

type Framing = Required<Pick<PhotoImages, 'preset' | 'captureMode' | 'viewfinderMode'>>;
type Arrangement = Pick<
  PhotoImages,
  'dualLayout' | 'pipCorner' | 'pipShape' | 'pipSize' | 'pipOrientation' | 'dualSwapOrder'
>;

/** One finished shot, as the camera hands it over. Its files lie in the captures folder already. */
export interface CaptureResult extends Framing, Arrangement {
  primaryPath: string;
  secondaryPath?: string;
  primaryCameraPosition: CameraPosition;
  /** Width over height; only for shots taken lying. */
  customAspectRatio?: number;
}

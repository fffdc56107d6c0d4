import type { CameraPosition } from '../platform/camera/cameras.ts';
import type { FilmPreset } from '../state/filmPreset.ts';
import type {
  CaptureMode,
  DualLayout,
  PipCorner,
  PipOrientation,
  PipShape,
  PipSize,
  ViewfinderMode,
} from '../state/storedPhoto.ts';

/** One finished shot, as the camera hands it over. Its files lie in the captures folder already. */
export interface CaptureResult {
  primaryPath: string;
  secondaryPath?: string;
  preset: FilmPreset;
  captureMode: CaptureMode;
  viewfinderMode: ViewfinderMode;
  primaryCameraPosition: CameraPosition;
  /** Width over height; only for shots taken lying. */
  customAspectRatio?: number;
  dualLayout?: DualLayout;
  pipCorner?: PipCorner;
  pipShape?: PipShape;
  pipSize?: PipSize;
  pipOrientation?: PipOrientation;
  dualSwapOrder?: boolean;
}

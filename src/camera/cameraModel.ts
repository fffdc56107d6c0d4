import type { RefObject } from 'react';
import type { Rect } from '../drawing/drawing.ts';
import type { CameraSession, CameraTrouble } from '../platform/camera/cameras.ts';
import type { CameraOrientation } from '../platform/camera/deviceOrientation.ts';
import type { FilmPreset } from '../state/filmPreset.ts';
import type {
  DualLayout,
  PipCorner,
  PipOrientation,
  PipShape,
  PipSize,
  ViewfinderMode,
} from '../state/storedPhoto.ts';
import type { ZoomOption } from './zoomOptions.ts';

/** What the camera screen shows at this moment. Show a session with `CameraVideo`. */
export type CameraContent =
  /** The screen is not active, and no camera runs. */
  | { kind: 'away' }
  /** The camera is not allowed. Without `canAsk`, it can only be allowed in the browser's settings. */
  | { kind: 'permission'; canAsk: boolean }
  /** The camera can't be used; `retryCamera` tries again. */
  | { kind: 'unavailable'; trouble: CameraTrouble }
  /** The camera is starting. That is usually quick, so show a status only after 180 ms. */
  | { kind: 'waking' }
  /** Both cameras are about to run together. The one that ran before must stop first. */
  | { kind: 'starting-dual'; isReleasing: boolean }
  | { kind: 'live'; camera: CameraSession }
  /** Both cameras run at once, each in its pane. */
  | { kind: 'dual'; back: CameraSession; front: CameraSession }
  /**
   * Both pictures are taken one after the other, the rear one first. `rearStill` is the URL of the rear
   * picture once it has been taken. `camera` is undefined while the next camera starts.
   */
  | { kind: 'sequential'; camera?: CameraSession; rearStill?: string };

/** How the viewfinder frames the photo. */
export interface Framing {
  /** The live picture covers exactly this rectangle. */
  viewfinder: Rect;
  /** The interface is in its landscape layout, so the viewfinder is wider than tall. */
  isLandscape: boolean;
}

export interface CameraState {
  content: CameraContent;

  /** How the device is held while the interface does not rotate with it. */
  deviceOrientation: CameraOrientation;
  /** The device has a rear and a front camera, so it offers the flip button and dual mode. */
  hasBothSides: boolean;
  hasFlash: boolean;
  flashMode: 'auto' | 'off';
  viewfinderMode: ViewfinderMode;
  selectedPresetIndex: number;
  selectedPreset: FilmPreset;
  showFilterTray: boolean;
  showGrid: boolean;
  showLevel: boolean;
  canLockExposure: boolean;
  exposureLocked: boolean;

  /** 0 (off), 3 or 10. */
  selfTimerSeconds: number;
  /** Seconds left, while the self-timer runs. */
  countdownValue: number | null;

  zoomOptions: ZoomOption[];
  activeZoomLabel: ZoomOption['label'];

  /** A shot is being taken or stored. */
  isCapturing: boolean;
  /** A press of the shutter would take a photo. */
  canCapture: boolean;

  isDualPreviewActive: boolean;
  isDualPreviewStarting: boolean;
  isSequentialDualMode: boolean;
  selectedDualLayout: DualLayout;
  selectedPiPShape: PipShape;
  selectedPiPSize: PipSize;
  selectedPiPOrientation: PipOrientation;
  selectedPiPCorner: PipCorner;
  dualSwapOrder: boolean;
}

export interface CameraOperations {
  /** Makes the browser ask for permission. Call it in response to a tap. */
  requestPermission(): Promise<void>;
  retryCamera(): void;

  handleCapturePhoto(): Promise<void>;
  flipCamera(): void;
  toggleFlashMode(): void;
  toggleViewfinderMode(): void;
  selectPreset(index: number): void;
  setShowFilterTray(shown: boolean): void;
  toggleGrid(): void;
  toggleLevel(): void;
  toggleExposureLock(): Promise<void>;
  cycleSelfTimer(): void;
  applyZoomPreset(option: ZoomOption): void;

  toggleDualPreview(): void;
  cycleDualLayout(): void;
  cyclePiPStyle(): void;
  setSelectedPiPCorner(corner: PipCorner): void;
  /** One size up or down. */
  resizePiP(step: 1 | -1): void;
  toggleDualSwapOrder(): void;

  /** Shows the mascot's next tip. */
  showNextTip(): void;

  /** Call this after each layout, because photos are cropped to what the viewfinder framed. */
  setFraming(framing: Framing): void;
}

/** Everything that the views of the camera need. */
export interface CameraModel extends CameraState, CameraOperations {
  /** The shutter button and the flip button, which are animated when they take effect. */
  shutterRef: RefObject<HTMLElement | null>;
  flipRef: RefObject<HTMLElement | null>;
}

// The interface to the device's cameras. browserCameras.ts implements it. For tests, stagedCameras.ts
// simulates the browser's media devices with features that no test browser has (two sides, zoom, torch).

import type { Size } from '../geometry.ts';
import type { CameraOrientation } from './deviceOrientation.ts';

export type CameraPosition = 'back' | 'front';

/** A rear lens that the browser lists as a camera of its own, besides the main one. */
export type ExtraLens = 'ultra-wide' | 'telephoto';

export interface CameraDevice {
  id: string;
  position: CameraPosition;
  /** Undefined for the main lens. */
  lens?: ExtraLens;
  /** The lenses that can be opened instead of the main one. */
  extraLenses?: ExtraLens[];
  hasFlash: boolean;
  /** Zoom factors that the session can show; `neutralZoom` shows the camera's natural field of view. */
  minZoom: number;
  maxZoom: number;
  neutralZoom: number;
  canLockExposure: boolean;
}

export type CameraTrouble =
  /** The user has just refused. Asking again may help. */
  | 'refused'
  /** The browser no longer asks. The camera can only be allowed in its settings. */
  | 'blocked'
  /** There is no camera, or none may be used on this page. */
  | 'missing'
  /** Another program is using the camera. */
  | 'busy'
  /** The camera was disconnected while it was running. */
  | 'lost'
  /** The camera is open, but delivers no picture. */
  | 'dark';

export class CameraError extends Error {
  constructor(
    readonly trouble: CameraTrouble,
    options?: ErrorOptions,
  ) {
    super(`Camera ${trouble}`, options);
    this.name = 'CameraError';
  }
}

/** In whole pixels of the picture. */
export interface Part extends Size {
  x: number;
  y: number;
}

export interface StillOptions {
  /** Lights the torch if the scene is dark. */
  flash: boolean;
  /** Chooses the part of the visible picture to keep. */
  cut?: (whole: Size) => Part;
  /** In a landscape orientation, the part is rotated so that it is upright. */
  orientation?: CameraOrientation;
}

/** One running camera that has delivered its first frame. */
export interface CameraSession {
  readonly device: CameraDevice;
  /**
   * Plays the live picture with the zoom applied, mirrored for the front camera. Stills are taken from
   * this element, so they match what was seen. Put it into a box that clips; it covers the box.
   */
  readonly video: HTMLVideoElement;
  /**
   * Crops the picture where the camera cannot or will not zoom in. Resolves with false if the camera
   * refuses to zoom out.
   */
  setZoom(factor: number): Promise<boolean>;
  /** Resolves with whether the exposure is locked now. */
  lockExposure(locked: boolean): Promise<boolean>;
  /** Applies the lock of this camera's previous session. Resolves with whether the exposure is locked now. */
  restoreExposureLock(): Promise<boolean>;
  /** Takes what the video shows now as a full-size JPEG, upright and not mirrored. */
  takeStill(options: StillOptions): Promise<Blob>;
  /** Calls the listener once if the camera is unplugged or taken by another program. */
  onLost(listener: (error: CameraError) => void): () => void;
  close(): Promise<void>;
}

export type CameraPermission = 'granted' | 'askable' | 'blocked';

export interface Cameras {
  /** Whether a camera would open without a permission prompt. */
  permission(): Promise<CameraPermission>;
  /** Calls the listener when the permission or the list of cameras changes. Returns the unsubscribe function. */
  onChange(listener: () => void): () => void;
  /** The sides to choose from. A single camera serves as the rear one. */
  positions(): Promise<CameraPosition[]>;
  /**
   * Opens the camera of that side, or else the only one, and asks for permission if needed. If `lens`
   * fails to open, the main lens is used. Calls are queued, so that a camera stops before the next one
   * starts. Resolves with the first frame; rejects with a CameraError or with the signal's reason.
   */
  open(position: CameraPosition, signal?: AbortSignal, lens?: ExtraLens): Promise<CameraSession>;
  /** Opens both sides at once. Resolves with undefined if they cannot run together. */
  openBoth(
    signal?: AbortSignal,
  ): Promise<{ back: CameraSession; front: CameraSession } | undefined>;
}

// The device's cameras as the app sees them. The browser's live in browserCameras.ts, a stand-in that
// plays photographs in stagedCameras.ts: it has what no test browser offers (two facings, zoom, torch).

export type CameraPosition = 'back' | 'front';

export interface CameraDevice {
  id: string;
  position: CameraPosition;
  hasFlash: boolean;
  /** Zoom factors that the session can show; `neutralZoom` shows the camera's natural field of view. */
  minZoom: number;
  maxZoom: number;
  neutralZoom: number;
  canLockExposure: boolean;
}

export type CameraTrouble =
  /** The person said no just now; asking again may help. */
  | 'refused'
  /** The browser no longer asks: only its own settings help. */
  | 'blocked'
  /** There is no camera, or none may be used on this page. */
  | 'missing'
  /** Another program holds the camera. */
  | 'busy'
  /** The camera went away while it was running. */
  | 'lost'
  /** The camera runs, but gives no picture. */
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

export interface PictureSize {
  width: number;
  height: number;
}

/** In whole pixels of the picture. */
export interface Part extends PictureSize {
  x: number;
  y: number;
}

/** One running camera, from its first picture on. */
export interface CameraSession {
  readonly device: CameraDevice;
  /**
   * Plays the live picture as people expect it: the front one as in a mirror, with the zoom applied.
   * The one element there is: stills are taken from it, so a shot is what was seen. Lay it into a box
   * that clips; it covers the box.
   */
  readonly video: HTMLVideoElement;
  /** Beyond the camera's own range the picture is cropped. */
  setZoom(factor: number): void;
  /** Answers whether the exposure is locked now. */
  lockExposure(locked: boolean): Promise<boolean>;
  /**
   * What the video shows now as a JPEG in full size, upright and unmirrored. `cut` chooses a part of it,
   * `flash` lights a dark scene.
   */
  takeStill(options: { flash: boolean; cut?: (whole: PictureSize) => Part }): Promise<Blob>;
  /** Called once when the camera stops by itself: unplugged, or taken by another program. */
  onLost(listener: (error: CameraError) => void): () => void;
  close(): Promise<void>;
}

export type CameraPermission = 'granted' | 'askable' | 'blocked';

export interface Cameras {
  /** Whether a camera would open without a question. */
  permission(): Promise<CameraPermission>;
  /** Called when permissions or cameras come and go. Answers the function that ends it. */
  onChange(listener: () => void): () => void;
  /** The sides there are to choose from. One single camera serves as the rear one. */
  positions(): Promise<CameraPosition[]>;
  /**
   * Opens the camera of that side, else the only one there is; asks for permission if needed. Calls are
   * worked off one after another: a camera is stopped before the next one starts. Resolves with the
   * first picture, rejects with a CameraError, or with the signal's reason.
   */
  open(position: CameraPosition, signal?: AbortSignal): Promise<CameraSession>;
  /** Both sides at once, or nothing where they can't run together. The answer is remembered. */
  openBoth(
    signal?: AbortSignal,
  ): Promise<{ back: CameraSession; front: CameraSession } | undefined>;
}

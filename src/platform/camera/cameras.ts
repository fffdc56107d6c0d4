// The device's cameras as the app sees them. The browser's live in browserCameras.ts, a stand-in that
// plays photographs in stagedCameras.ts: it has what no test browser offers (two facings, zoom, torch).

export type CameraPosition = 'back' | 'front';

export interface CameraDevice {
  id: string;
  position: CameraPosition;
  hasFlash: boolean;
  /** Zoom factors; all 1 where the camera offers no zoom. `neutralZoom` shows its natural field of view. */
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
  /** The camera went away, or never gave a picture. */
  | 'lost';

export class CameraError extends Error {
  constructor(
    readonly trouble: CameraTrouble,
    options?: ErrorOptions,
  ) {
    super(`Camera ${trouble}`, options);
    this.name = 'CameraError';
  }
}

/** A still picture as the camera gave it: upright, unmirrored, of any shape. */
export interface CameraStill {
  picture: Blob;
  width: number;
  height: number;
}

/** One running camera. */
export interface CameraSession {
  readonly device: CameraDevice;
  /** For a `<video>` element. */
  readonly stream: MediaStream;
  /** Below the camera's own range the nearest factor is used; up to 2x beyond it the picture is cropped. */
  setZoom(factor: number): Promise<void>;
  /** How much of the zoom the view must do itself, by scaling the picture: 1 when the camera does it all. */
  readonly viewZoom: number;
  /** Whether the lock really took hold. */
  lockExposure(locked: boolean): Promise<boolean>;
  /** What the video shows now, in full size and with the zoom applied. */
  takeStill(options: { flash: boolean }): Promise<CameraStill>;
  /** Called once when the camera stops by itself: unplugged, or taken by another program. */
  onLost(listener: (error: CameraError) => void): () => void;
  close(): Promise<void>;
}

export type CameraPermission = 'granted' | 'askable' | 'blocked';

export interface Cameras {
  permission(): Promise<CameraPermission>;
  onPermissionChange(listener: (permission: CameraPermission) => void): () => void;
  /** Before the permission is given, browsers tell little: at most that there is a camera. */
  devices(): Promise<CameraDevice[]>;
  onDevicesChange(listener: () => void): () => void;
  /**
   * Opens the camera of that side, else the only one there is; asks for permission if needed. Calls are
   * worked off one after another: a camera is stopped before the next one starts. Rejects with a
   * CameraError.
   */
  open(position: CameraPosition): Promise<CameraSession>;
  /** Both sides at once, or nothing where they can't run together. The answer is remembered. */
  openBoth(): Promise<{ back: CameraSession; front: CameraSession } | undefined>;
}

import { clamp } from '../clamp.ts';
import {
  type CameraDevice,
  CameraError,
  type CameraPosition,
  type CameraSession,
  type Part,
  type PictureSize,
} from './cameras.ts';
import { isDark } from './isDark.ts';
import { photoCamera } from './photoCamera.ts';
import { videoPicture } from './videoPicture.ts';

// What browsers know of cameras beyond the type library.
interface Range {
  min: number;
  max: number;
}
export interface CameraCapabilities extends MediaTrackCapabilities {
  zoom?: Range;
  torch?: boolean;
  exposureMode?: string[];
  focusMode?: string[];
}
interface CameraSettings extends MediaTrackSettings {
  zoom?: number;
  exposureMode?: string;
}

/** A camera that gives no picture for so long won't give one. */
const FIRST_PICTURE_MS = 5000;
/** Phones stop the picture for a moment when they turn, and for good when another app takes the camera. */
const MUTED_MS = 3000;
/** Until the exposure has followed the light. */
const FLASH_MS = 350;
/** Cameras without a zoom of their own are cropped so far. */
const CROP_ZOOM = 2;

/** Waits for the camera's first picture. Aborted, or without one, it leaves the camera stopped. */
export async function openSession(
  stream: MediaStream,
  position: CameraPosition,
  isMirrored: boolean,
  signal?: AbortSignal,
): Promise<CameraSession> {
  const track = stream.getVideoTracks()[0] as MediaStreamTrack;
  const video = document.createElement('video');
  video.muted = true;
  video.playsInline = true;
  video.srcObject = stream;
  const stop = () => {
    // Its last picture stays to be seen; otherwise it turns black.
    video.pause();
    track.stop();
  };
  try {
    await firstPicture(video, signal);
  } catch (error) {
    stop();
    throw error;
  }

  const can = (track.getCapabilities?.() ?? {}) as CameraCapabilities;
  const { zoom: neutralZoom = 1 } = track.getSettings() as CameraSettings;
  const lens = can.zoom ?? { min: neutralZoom, max: neutralZoom };
  const device: CameraDevice = {
    id: track.getSettings().deviceId ?? track.id,
    position,
    hasFlash: can.torch === true,
    minZoom: lens.min,
    maxZoom: Math.max(lens.max, neutralZoom * CROP_ZOOM),
    neutralZoom,
    canLockExposure: ['manual', 'continuous'].every((mode) => can.exposureMode?.includes(mode)),
  };
  const set = async (settings: object) =>
    track.applyConstraints({ advanced: [settings as MediaTrackConstraintSet] });

  /** How much the picture is enlarged beyond what the camera does itself. */
  let crop = 1;
  let wantedZoom = neutralZoom;
  let setting = false;
  const show = () => {
    video.style.transform = `scale(${isMirrored ? -crop : crop}, ${crop})`;
  };
  show();

  /** Cameras take their time for each step: those that are out of date by then are left out. */
  async function followZoom() {
    if (setting) return;
    setting = true;
    for (let zoom: number | undefined; zoom !== wantedZoom; ) {
      zoom = wantedZoom;
      await set({ zoom }).catch((error) => console.warn('Failed to zoom:', error));
    }
    setting = false;
  }

  const size = () => ({ width: video.videoWidth, height: video.videoHeight });
  const noPhotos = (error: unknown) =>
    void console.warn('Failed to take a full-size photo:', error);
  const photos = photoCamera(track, size()).catch(noPhotos);

  async function takePicture(cut: Cut): Promise<Blob> {
    const takePhoto = crop === 1 && (await photos);
    const photo = takePhoto && (await takePhoto(size(), cut).catch(noPhotos));
    if (photo) return photo;
    const seen = middleOf(size(), crop);
    const part = cut(seen);
    return videoPicture(video, { ...part, x: seen.x + part.x, y: seen.y + part.y });
  }

  async function takeLitPicture(cut: Cut) {
    await set({ torch: true });
    try {
      await new Promise((resolve) => setTimeout(resolve, FLASH_MS));
      return await takePicture(cut);
    } finally {
      await set({ torch: false }).catch(() => {});
    }
  }

  /** A shot that was begun is finished, also when the person goes on at once. */
  let taking: Promise<unknown> = Promise.resolve();

  return {
    device,
    video,
    setZoom(factor) {
      const zoom = clamp(factor, lens.min, lens.max);
      crop = Math.max(1, factor / zoom);
      show();
      if (zoom === wantedZoom) return;
      wantedZoom = zoom;
      void followZoom();
    },
    async lockExposure(locked) {
      const exposureMode = locked ? 'manual' : 'continuous';
      if (!device.canLockExposure) return false;
      await set({
        exposureMode,
        ...(can.focusMode?.includes(exposureMode) && { focusMode: exposureMode }),
      });
      return (track.getSettings() as CameraSettings).exposureMode === 'manual';
    },
    takeStill({ flash, cut = all }) {
      const isLit = flash && device.hasFlash && isDark(video);
      const still = isLit ? takeLitPicture(cut) : takePicture(cut);
      taking = still.catch(() => {});
      return still;
    },
    onLost(listener) {
      let muted: ReturnType<typeof setTimeout> | undefined;
      const on = new AbortController();
      const lose = (error: CameraError) => {
        on.abort();
        clearTimeout(muted);
        listener(error);
      };
      const { signal } = on;
      track.addEventListener('ended', () => lose(new CameraError('lost')), { signal });
      track.addEventListener(
        'mute',
        () => {
          muted = setTimeout(() => lose(new CameraError('busy')), MUTED_MS);
        },
        { signal },
      );
      track.addEventListener('unmute', () => clearTimeout(muted), { signal });
      return () => {
        on.abort();
        clearTimeout(muted);
      };
    },
    async close() {
      await taking;
      stop();
    },
  };
}

type Cut = (whole: PictureSize) => Part;

const all: Cut = ({ width, height }) => ({ x: 0, y: 0, width, height });

/** What is left of a picture that is enlarged and cut. */
function middleOf(whole: PictureSize, zoom: number): Part {
  const width = Math.round(whole.width / zoom);
  const height = Math.round(whole.height / zoom);
  return {
    x: Math.round((whole.width - width) / 2),
    y: Math.round((whole.height - height) / 2),
    width,
    height,
  };
}

async function firstPicture(video: HTMLVideoElement, signal?: AbortSignal) {
  const late = AbortSignal.timeout(FIRST_PICTURE_MS);
  const end = signal ? AbortSignal.any([signal, late]) : late;
  await new Promise<void>((resolve, reject) => {
    const fail = () => reject(signal?.aborted ? signal.reason : new CameraError('dark'));
    if (end.aborted) return fail();
    end.addEventListener('abort', fail);
    video.addEventListener('loadeddata', () => resolve(), { once: true });
    video.play().catch(() => {});
  });
}

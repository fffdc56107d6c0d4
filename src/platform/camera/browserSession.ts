import type { Size } from '../geometry.ts';
import {
  type CameraDevice,
  CameraError,
  type CameraSession,
  type Part,
  type StillOptions,
} from './cameras.ts';
import { isDark } from './isDark.ts';
import { nextFrame, playStream } from './liveVideo.ts';
import { photoCamera } from './photoCamera.ts';
import {
  applySettings,
  type CameraCapabilities,
  type CameraSettings,
  createExposureLock,
  createZoom,
} from './trackControls.ts';
import { videoPicture } from './videoPicture.ts';

/** A track is muted briefly when the phone turns, and for longer when another app takes the camera. */
const MUTED_MS = 3000;
/** The time that the exposure needs to adapt to the torch. */
const FLASH_MS = 350;
/** A camera that cannot zoom this far is cropped instead. */
const CROP_ZOOM = 2;

/** Wraps an open stream and waits for its first frame. If that fails, the camera is stopped. */
export async function openSession(
  stream: MediaStream,
  identity: Pick<CameraDevice, 'position' | 'lens' | 'extraLenses'>,
  isMirrored: boolean,
  signal?: AbortSignal,
): Promise<CameraSession> {
  const track = stream.getVideoTracks()[0] as MediaStreamTrack;
  const { video, stop } = await playStream(stream, signal);

  const can = (track.getCapabilities?.() ?? {}) as CameraCapabilities;
  const { zoom: neutralZoom = 1, deviceId = track.id } = track.getSettings() as CameraSettings;
  const zoomRange = can.zoom ?? { min: neutralZoom, max: neutralZoom };
  const device: CameraDevice = {
    ...identity,
    id: deviceId,
    hasFlash: can.torch === true,
    minZoom: zoomRange.min,
    maxZoom: Math.max(zoomRange.max, neutralZoom * CROP_ZOOM),
    neutralZoom,
    canLockExposure: ['manual', 'continuous'].every((mode) => can.exposureMode?.includes(mode)),
  };

  /** How much the picture is enlarged beyond the camera's own zoom. */
  let crop = 1;
  function setCrop(next: number) {
    crop = next;
    video.style.transform = `scale(${isMirrored ? -crop : crop}, ${crop})`;
  }
  setCrop(1);

  const videoSize = () => ({ width: video.videoWidth, height: video.videoHeight });
  const takePhoto = photoCamera(track, deviceId, videoSize());

  async function takePicture({ cut, orientation = 'portrait' }: StillOptions): Promise<Blob> {
    const zoom = crop;
    function framed(whole: Size): Part {
      const seen = middleOf(whole, zoom);
      const part = cut?.(seen);
      return part ? { ...part, x: seen.x + part.x, y: seen.y + part.y } : seen;
    }
    // A camera that faces the user sees the device's rotation in the opposite direction.
    const isClockwise = (orientation === 'landscape-right') !== isMirrored;
    const turn = orientation === 'portrait' ? 0 : isClockwise ? 1 : -1;

    // The frame is grabbed first: by the time a full-size photo has failed, the moment is over.
    const frame = videoPicture(video, framed(videoSize()), turn);
    frame.catch(() => {});
    return (await takePhoto(videoSize(), framed, turn)) ?? frame;
  }

  async function takeStill(options: StillOptions): Promise<Blob> {
    // A paused video still shows an old frame.
    if (video.paused) await nextFrame(video);
    if (!options.flash || !device.hasFlash || !isDark(video)) return takePicture(options);
    try {
      if (await applySettings(track, { torch: true }))
        await new Promise((resolve) => setTimeout(resolve, FLASH_MS));
      return await takePicture(options);
    } finally {
      await applySettings(track, { torch: false });
    }
  }

  /** `close` waits for this, so that leaving the camera does not lose a shot. */
  let pendingStill: Promise<unknown> = Promise.resolve();

  return {
    device,
    video,
    setZoom: createZoom(track, zoomRange, neutralZoom, setCrop),
    ...createExposureLock(track),
    takeStill(options) {
      const still = takeStill(options);
      pendingStill = still.catch(() => {});
      return still;
    },
    onLost: (listener) => watchForLoss(track, listener),
    async close() {
      await pendingStill;
      stop();
    },
  };
}

/**
 * Calls the listener once when the track has ended or stays muted, but never during this call. Returns the
 * unsubscribe function.
 */
function watchForLoss(track: MediaStreamTrack, listener: (error: CameraError) => void) {
  let muteTimer: ReturnType<typeof setTimeout> | undefined;
  const subscription = new AbortController();
  const { signal } = subscription;
  function unsubscribe() {
    subscription.abort();
    clearTimeout(muteTimer);
  }
  function lose(trouble: CameraError['trouble']) {
    if (signal.aborted) return;
    unsubscribe();
    listener(new CameraError(trouble));
  }
  function onMute() {
    muteTimer = setTimeout(() => lose('busy'), MUTED_MS);
  }
  // An event that came before this call is not repeated.
  if (track.readyState === 'ended') queueMicrotask(() => lose('lost'));
  track.addEventListener('ended', () => lose('lost'), { signal });
  track.addEventListener('mute', onMute, { signal });
  track.addEventListener('unmute', () => clearTimeout(muteTimer), { signal });
  return unsubscribe;
}

/** The part of a picture that stays visible when it is enlarged around its centre. */
function middleOf(whole: Size, zoom: number): Part {
  const width = Math.round(whole.width / zoom);
  const height = Math.round(whole.height / zoom);
  return {
    x: Math.round((whole.width - width) / 2),
    y: Math.round((whole.height - height) / 2),
    width,
    height,
  };
}

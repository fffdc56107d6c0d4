import { withTimeLimit } from '../withTimeLimit.ts';
import { CameraError } from './cameras.ts';

/** A camera that delivers no frame within this time is not going to deliver one. */
const FIRST_FRAME_MS = 5000;
const NEXT_FRAME_MS = 1500;
const RESUME_MS = 200;

/** Resolves with the video's next frame, and rejects if the video stands still. */
export const nextFrame = (video: HTMLVideoElement) =>
  withTimeLimit(new Promise((resolve) => video.requestVideoFrameCallback(resolve)), NEXT_FRAME_MS);

/**
 * Plays a camera's stream in a new video element until `stop` is called, and resolves with the first
 * frame. If it is aborted, the camera is lost or no frame arrives, it stops the camera and rejects.
 */
export async function playStream(stream: MediaStream, signal?: AbortSignal) {
  const video = document.createElement('video');
  video.muted = true;
  video.playsInline = true;
  video.srcObject = stream;

  const track = stream.getVideoTracks()[0] as MediaStreamTrack;
  const play = () => void video.play().catch(() => {});
  // iOS pauses the video at an interruption such as a call, and may refuse to play until that is over.
  const resuming = setInterval(() => video.paused && play(), RESUME_MS);
  function stop() {
    clearInterval(resuming);
    // Pausing first keeps the last frame visible. Otherwise the video turns black.
    video.pause();
    track.stop();
  }

  try {
    signal?.throwIfAborted();
    const loaded = new Promise((resolve, reject) => {
      video.addEventListener('loadeddata', resolve, { once: true });
      track.addEventListener('ended', reject);
      signal?.addEventListener('abort', reject);
    });
    play();
    await withTimeLimit(loaded, FIRST_FRAME_MS);
    // A lost camera's video still shows a frame, a black one.
    if (track.readyState === 'ended') throw new CameraError('lost');
  } catch {
    const trouble = track.readyState === 'ended' ? 'lost' : 'dark';
    stop();
    throw signal?.aborted ? signal.reason : new CameraError(trouble);
  }
  return { video, stop };
}

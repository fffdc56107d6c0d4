import type { Part } from './cameras.ts';
import { encodeInWorker } from './encodeInWorker.ts';
import { encodePart, type QuarterTurn } from './encodePart.ts';

/** Encodes a part of the video's current frame as a JPEG. */
export async function videoPicture(
  video: HTMLVideoElement,
  part: Part,
  turn: QuarterTurn,
): Promise<Blob> {
  // Browsers whose frames do not know their rotation may draw them lying on their side.
  if (!('VideoFrame' in globalThis && 'rotation' in VideoFrame.prototype))
    return encodePart(video, part, turn);
  const frame = new VideoFrame(video);
  try {
    // The worker gets a copy, which shares the pixels.
    return await encodeInWorker(frame, part, turn);
  } catch (error) {
    console.warn('Failed to encode a video frame in a worker:', error);
    return await encodePart(frame, part, turn);
  } finally {
    frame.close();
  }
}

import type { Size } from '../geometry.ts';
import { withTimeLimit } from '../withTimeLimit.ts';
import type { Part } from './cameras.ts';
import { encodeInWorker } from './encodeInWorker.ts';
import { encodePart, type QuarterTurn } from './encodePart.ts';

interface PhotoRange {
  max: number;
}

/** Not every browser has this interface. */
interface ImageCapture {
  getPhotoCapabilities(): Promise<{ imageWidth?: PhotoRange; imageHeight?: PhotoRange }>;
  takePhoto(settings: { imageWidth: number; imageHeight: number }): Promise<Blob>;
}
type ImageCaptureConstructor = new (track: MediaStreamTrack) => ImageCapture;

/** A photo is worth its extra time only if it is this many times wider than a video frame. */
const MIN_GAIN = 1.25;
const SHAPE_TOLERANCE = 0.01;
const CAPABILITIES_MS = 1500;
const PHOTO_MS = 2500;

/** After a failure, which is often a slow photo, a camera delivers only video frames for this time. */
const PAUSE_MS = 10 * 60_000;

/** When each camera that has failed to deliver a photo may be asked again, by its id. */
const pausedUntil = new Map<string, number>();

const isSameShape = (a: Size, b: Size) =>
  Math.abs((a.width / a.height) * (b.height / b.width) - 1) < SHAPE_TOLERANCE;

/** Phones report photo sizes in landscape, however they are held. */
const landscape = ({ width, height }: Size) => ({
  width: Math.max(width, height),
  height: Math.min(width, height),
});

/** Returns a function that takes the camera's largest photo, if that is larger than the video and has its shape. */
async function findFullSize(track: MediaStreamTrack, video: Size) {
  const { ImageCapture } = globalThis as { ImageCapture?: ImageCaptureConstructor };
  if (!ImageCapture) return;
  const camera = new ImageCapture(track);
  const { imageWidth, imageHeight } = await camera.getPhotoCapabilities();
  const full = { width: imageWidth?.max ?? 0, height: imageHeight?.max ?? 0 };
  const isLarger = landscape(full).width >= landscape(video).width * MIN_GAIN;
  if (!isLarger || !isSameShape(landscape(full), landscape(video))) return;
  return () => camera.takePhoto({ imageWidth: full.width, imageHeight: full.height });
}

/**
 * Returns a function that takes a full-size photo and crops it to a JPEG. That function never rejects:
 * it resolves with undefined when the caller should use a video frame instead.
 */
export function photoCamera(track: MediaStreamTrack, deviceId: string, video: Size) {
  const fullSize = withTimeLimit(findFullSize(track, video), CAPABILITIES_MS).catch(
    (error) => void console.warn('Failed to read the photo sizes:', error),
  );

  return async (shown: Size, cut: (whole: Size) => Part, turn: QuarterTurn) => {
    const isPaused = Date.now() < (pausedUntil.get(deviceId) ?? 0);
    const takePhoto = !isPaused && (await fullSize);
    if (!takePhoto) return undefined;
    let photo: ImageBitmap | undefined;
    try {
      const file = await withTimeLimit(takePhoto(), PHOTO_MS);
      photo = await createImageBitmap(file);
      if (isSameShape(photo, shown)) {
        const part = cut(photo);
        const encoded = await encodeInWorker(photo, part, turn).catch(
          (error) => void console.warn('Failed to encode a photo in a worker:', error),
        );
        if (encoded) return encoded;
        // The worker may have taken the first bitmap.
        photo.close();
        photo = await createImageBitmap(file);
        return await encodePart(photo, part, turn);
      }
      console.warn('The photo has another shape than the video.');
      pausedUntil.set(deviceId, Number.POSITIVE_INFINITY);
    } catch (error) {
      console.warn('Failed to take a full-size photo:', error);
      pausedUntil.set(deviceId, Date.now() + PAUSE_MS);
    } finally {
      photo?.close();
    }
    return undefined;
  };
}

import type { Size } from '../geometry.ts';
import { withTimeLimit } from '../withTimeLimit.ts';
import type { Part } from './cameras.ts';
import { type QuarterTurn, toJpeg } from './videoPicture.ts';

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

/** Ids of the cameras that have failed to deliver a photo. They are not asked again until a reload. */
const unreliable = new Set<string>();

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
    const takePhoto = !unreliable.has(deviceId) && (await fullSize);
    if (!takePhoto) return undefined;
    try {
      const photo = await createImageBitmap(await withTimeLimit(takePhoto(), PHOTO_MS));
      return await cropPhoto(photo, shown, cut, turn).finally(() => photo.close());
    } catch (error) {
      console.warn('Failed to take a full-size photo:', error);
      unreliable.add(deviceId);
      return undefined;
    }
  };
}

async function cropPhoto(
  photo: ImageBitmap,
  shown: Size,
  cut: (whole: Size) => Part,
  turn: QuarterTurn,
): Promise<Blob> {
  if (!isSameShape(photo, shown)) throw new Error('The photo has another shape than the video');
  const part = cut(photo);
  return toJpeg(part, turn, (context) => context.drawImage(photo, -part.x, -part.y));
}

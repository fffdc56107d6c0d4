import type { Part, PictureSize } from './cameras.ts';
import { toJpeg } from './videoPicture.ts';

interface PhotoRange {
  max: number;
}

/** In Chromium only. */
interface ImageCapture {
  getPhotoCapabilities(): Promise<{ imageWidth?: PhotoRange; imageHeight?: PhotoRange }>;
  takePhoto(settings: { imageWidth: number; imageHeight: number }): Promise<Blob>;
}
type ImageCaptureOf = new (track: MediaStreamTrack) => ImageCapture;

/** Takes a part of a photo, or nothing: then the video's picture is the photo. */
export type PhotoCamera = (
  video: PictureSize,
  cut: (whole: PictureSize) => Part,
) => Promise<Blob | undefined>;

/** A photo has to be so much wider than the video to be worth its time. */
const BETTER = 1.25;
const SAME_SHAPE = 0.01;
const TOO_LATE_MS = 2500;

const isSameShape = (a: PictureSize, b: PictureSize) =>
  Math.abs((a.width / a.height) * (b.height / b.width) - 1) < SAME_SHAPE;

/** Phones name the sizes of a lying camera, however they are held. */
const lying = ({ width, height }: PictureSize) => ({
  width: Math.max(width, height),
  height: Math.min(width, height),
});

/** The camera's own photos, where they are larger than the video's pictures and show the same. */
export async function photoCamera(
  track: MediaStreamTrack,
  video: PictureSize,
): Promise<PhotoCamera | undefined> {
  const { ImageCapture } = globalThis as { ImageCapture?: ImageCaptureOf };
  if (!ImageCapture) return;
  const camera = new ImageCapture(track);
  const { imageWidth, imageHeight } = await camera.getPhotoCapabilities();
  const full = { width: imageWidth?.max ?? 0, height: imageHeight?.max ?? 0 };
  const isBetter = lying(full).width >= lying(video).width * BETTER;
  if (!isBetter || !isSameShape(lying(full), lying(video))) return;

  return async (shown, cut) => {
    const photo = await Promise.race([
      camera.takePhoto({ imageWidth: full.width, imageHeight: full.height }),
      new Promise<undefined>((resolve) => setTimeout(resolve, TOO_LATE_MS)),
    ]);
    if (!photo) return;
    const picture = await createImageBitmap(photo);
    try {
      if (!isSameShape(picture, shown)) return;
      const part = cut(picture);
      return await toJpeg(part, (context) => context.drawImage(picture, -part.x, -part.y));
    } finally {
      picture.close();
    }
  };
}

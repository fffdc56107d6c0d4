interface PhotoRange {
  max: number;
}

/** In Chromium only. */
interface PhotoCamera {
  getPhotoCapabilities(): Promise<{ imageWidth?: PhotoRange; imageHeight?: PhotoRange }>;
  takePhoto(settings: { imageWidth: number; imageHeight: number }): Promise<Blob>;
}

/** A photo has to be so much wider than the video to be worth its time. */
const BETTER = 1.25;
const SAME_SHAPE = 0.01;
const TOO_LATE_MS = 2500;

/**
 * The camera's own photo, where it is larger than the video's picture and shows the same. Nothing
 * otherwise: then the video's picture is the photo.
 */
export async function fullSizePhoto(
  track: MediaStreamTrack,
  aspect: number,
  videoWidth: number,
): Promise<ImageBitmap | undefined> {
  const { ImageCapture } = globalThis as {
    ImageCapture?: new (track: MediaStreamTrack) => PhotoCamera;
  };
  if (!ImageCapture) return;
  const sameShape = (width: number, height: number) =>
    Math.abs(width / height / aspect - 1) < SAME_SHAPE;
  try {
    const camera = new ImageCapture(track);
    const { imageWidth, imageHeight } = await camera.getPhotoCapabilities();
    const [width, height] = [imageWidth?.max ?? 0, imageHeight?.max ?? 0];
    // Phones name the sizes of a lying camera, also when they are held upright.
    const [longer, shorter] = [Math.max(width, height), Math.min(width, height)];
    const upright = aspect < 1;
    const fits = upright ? sameShape(shorter, longer) : sameShape(longer, shorter);
    if (!fits || (upright ? shorter : longer) < videoWidth * BETTER) return;
    const photo = await Promise.race([
      camera.takePhoto({ imageWidth: width, imageHeight: height }),
      new Promise<never>((_, reject) => setTimeout(reject, TOO_LATE_MS, new Error('Too late'))),
    ]);
    const picture = await createImageBitmap(photo);
    if (sameShape(picture.width, picture.height)) return picture;
    picture.close();
  } catch (error) {
    console.warn('Failed to take a full-size photo:', error);
  }
}

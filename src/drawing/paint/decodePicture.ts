import { isCutOff, isJpeg, takeOrientation } from '../pictureSize.ts';
import type { Context, DecodedPicture, SmallerPicture } from './canvasKit.ts';
import { dropCanvas, takeCanvas } from './canvasPool.ts';

/** Decodes a picture on the page or in a worker. */
export async function decodePicture(file: Blob, smaller?: SmallerPicture): Promise<DecodedPicture> {
  const data = await file.arrayBuffer();
  if (smaller && 'ImageDecoder' in globalThis && isJpeg(data)) return decodeSmaller(data, smaller);
  if (isCutOff(data)) throw new Error('The file is not complete');
  // Only some browsers apply the orientation of a WebP file, so it is hidden from all and applied here.
  const orientation = isJpeg(data) ? 1 : takeOrientation(data);
  const resizeWidth = smaller?.isHuge && (orientation >= 5 ? smaller.height : smaller.width);
  const image = await createImageBitmap(orientation === 1 ? file : new Blob([data]), {
    ...(resizeWidth && { resizeWidth, resizeQuality: 'medium' }),
  });
  return orientation === 1 ? pictureOf(image) : copyUpright(image, orientation);
}

const pictureOf = (image: ImageBitmap): DecodedPicture => ({
  width: image.width,
  height: image.height,
  image,
  close: () => image.close(),
});

/**
 * A JPEG decoder can skip the detail that a smaller picture doesn't need, which is three times
 * faster.
 */
async function decodeSmaller(data: ArrayBuffer, { width, height }: SmallerPicture) {
  // Bitmaps of rotated frames get the wrong shape, so the orientation is hidden from the decoder.
  const orientation = takeOrientation(data);
  const decoder = new ImageDecoder({
    data,
    // The decoder then needs no copy, and the bytes don't wait for a garbage collection.
    transfer: [data],
    type: 'image/jpeg',
    desiredWidth: width,
    desiredHeight: height,
  });
  try {
    const { image: frame } = await decoder.decode();
    // Chromium keeps a copy of every frame that is drawn, up to half a gigabyte, but none of bitmaps.
    const image = await createImageBitmap(frame);
    frame.close();
    return copyUpright(image, orientation);
  } finally {
    decoder.close();
  }
}

/** The transform for each EXIF orientation, as the first four numbers of a matrix. */
const TURNS: Record<number, readonly [number, number, number, number]> = {
  2: [-1, 0, 0, 1],
  3: [-1, 0, 0, -1],
  4: [1, 0, 0, -1],
  5: [0, 1, 1, 0],
  6: [0, 1, -1, 0],
  7: [0, -1, -1, 0],
  8: [0, -1, 1, 0],
};

/** Copies the bitmap upright to a canvas in main memory, which a crash of the graphics driver cannot empty. */
function copyUpright(image: ImageBitmap, orientation: number): DecodedPicture {
  const turn = TURNS[orientation] ?? [1, 0, 0, 1];
  const [width, height] = turn[0] ? [image.width, image.height] : [image.height, image.width];
  const canvas = takeCanvas(width, height);
  const context = canvas.getContext('2d') as Context;
  context.setTransform(...turn, width / 2, height / 2);
  context.drawImage(image, -image.width / 2, -image.height / 2);
  image.close();
  return { width, height, image: canvas, close: () => dropCanvas(canvas) };
}

import type { Part } from './cameras.ts';

const QUALITY = 0.92;

/** A rotation by 90 degrees: 1 is clockwise, -1 is counter-clockwise. */
export type QuarterTurn = -1 | 0 | 1;

/** Frame properties that TypeScript's DOM types do not list. */
interface TurnedFrame extends VideoFrame {
  rotation?: number;
  flip?: boolean;
}

/** Encodes a part of a picture as a JPEG, rotated by `turn`. */
export async function encodePart(
  picture: HTMLVideoElement | VideoFrame | ImageBitmap,
  part: Part,
  turn: QuarterTurn,
): Promise<Blob> {
  const { x, y, width, height } = part;
  // `putImageData` cannot rotate.
  const canCopy = 'copyTo' in picture && turn === 0;
  const pixels = canCopy ? await copyPixels(picture, part).catch(() => undefined) : undefined;
  const canvas = turn ? new OffscreenCanvas(height, width) : new OffscreenCanvas(width, height);
  try {
    const context = canvas.getContext('2d', {
      willReadFrequently: true,
    }) as OffscreenCanvasRenderingContext2D;
    if (turn) context.setTransform(0, turn, -turn, 0, turn > 0 ? height : 0, turn > 0 ? 0 : width);
    if (pixels) context.putImageData(pixels, 0, 0);
    else context.drawImage(picture, x, y, width, height, 0, 0, width, height);
    return await canvas.convertToBlob({ type: 'image/jpeg', quality: QUALITY });
  } finally {
    canvas.width = 0;
  }
}

/**
 * Without a graphics processor, Chromium keeps a copy of every frame that is drawn, up to half a gigabyte,
 * but none of frames that are read. Returns undefined if the frame cannot be read upright and in full size.
 */
async function copyPixels(frame: TurnedFrame, rect: Part): Promise<ImageData | undefined> {
  if (frame.rotation !== 0 || frame.flip || frame.codedWidth !== frame.displayWidth) return;
  const options = { rect, format: 'RGBA' } as const;
  const pixels = new Uint8ClampedArray(frame.allocationSize(options));
  if (pixels.length !== rect.width * rect.height * 4) return;
  await frame.copyTo(pixels, options);
  return new ImageData(pixels, rect.width);
}

import type { Size } from '../geometry.ts';
import type { Part } from './cameras.ts';

const QUALITY = 0.92;

/** A rotation by 90 degrees: 1 is clockwise, -1 is counter-clockwise. */
export type QuarterTurn = -1 | 0 | 1;

/** Frame properties that TypeScript's DOM types do not list. */
interface TurnedFrame extends VideoFrame {
  rotation?: number;
  flip?: boolean;
}

/** Encodes a part of the video's current frame as a JPEG. */
export async function videoPicture(
  video: HTMLVideoElement,
  part: Part,
  turn: QuarterTurn,
): Promise<Blob> {
  // `putImageData` cannot rotate.
  const pixels = turn === 0 && (await copyPixels(video, part).catch(() => undefined));
  if (pixels) return toJpeg(part, turn, (context) => context.putImageData(pixels, 0, 0));
  const { x, y, width, height } = part;
  return toJpeg(part, turn, (context) =>
    context.drawImage(video, x, y, width, height, 0, 0, width, height),
  );
}

/**
 * Without a graphics processor, Chromium keeps a copy of every frame that is drawn, up to half a gigabyte,
 * but none of frames that are read. Returns undefined if the browser cannot read the frame upright.
 */
async function copyPixels(video: HTMLVideoElement, rect: Part): Promise<ImageData | undefined> {
  if (!('VideoFrame' in globalThis)) return;
  const frame: TurnedFrame = new VideoFrame(video);
  try {
    if (frame.rotation !== 0 || frame.flip || frame.codedWidth !== video.videoWidth) return;
    const options = { rect, format: 'RGBA' } as const;
    const pixels = new Uint8ClampedArray(frame.allocationSize(options));
    if (pixels.length !== rect.width * rect.height * 4) return;
    await frame.copyTo(pixels, options);
    return new ImageData(pixels, rect.width);
  } finally {
    frame.close();
  }
}

/** Encodes what `paint` draws in an area of this size, rotated by `turn`. */
export async function toJpeg(
  { width, height }: Size,
  turn: QuarterTurn,
  paint: (context: OffscreenCanvasRenderingContext2D) => void,
): Promise<Blob> {
  const canvas = turn ? new OffscreenCanvas(height, width) : new OffscreenCanvas(width, height);
  try {
    const context = canvas.getContext('2d', {
      willReadFrequently: true,
    }) as OffscreenCanvasRenderingContext2D;
    if (turn) context.setTransform(0, turn, -turn, 0, turn > 0 ? height : 0, turn > 0 ? 0 : width);
    paint(context);
    return await canvas.convertToBlob({ type: 'image/jpeg', quality: QUALITY });
  } finally {
    canvas.width = 0;
  }
}

import type { Size } from '../geometry.ts';
import type { Part } from './cameras.ts';

const QUALITY = 0.92;

/** What browsers know of video frames beyond the type library. */
interface TurnedFrame extends VideoFrame {
  rotation?: number;
  flip?: boolean;
}

/** A part of what the video shows at this moment, as a JPEG. */
export async function videoPicture(video: HTMLVideoElement, part: Part): Promise<Blob> {
  const pixels = await copyPixels(video, part).catch(() => undefined);
  if (pixels) return toJpeg(part, (context) => context.putImageData(pixels, 0, 0));
  const { x, y, width, height } = part;
  return toJpeg(part, (context) =>
    context.drawImage(video, x, y, width, height, 0, 0, width, height),
  );
}

/**
 * Without a graphics processor, Chromium keeps a copy of every frame that is drawn, up to half a gigabyte,
 * but none of frames that are read. Not every browser can read them, or turns them upright.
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

export async function toJpeg(
  { width, height }: Size,
  paint: (context: OffscreenCanvasRenderingContext2D) => void,
): Promise<Blob> {
  const canvas = new OffscreenCanvas(width, height);
  try {
    paint(
      canvas.getContext('2d', { willReadFrequently: true }) as OffscreenCanvasRenderingContext2D,
    );
    return await canvas.convertToBlob({ type: 'image/jpeg', quality: QUALITY });
  } finally {
    canvas.width = 0;
  }
}

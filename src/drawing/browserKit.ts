import { open } from '../platform/files/opfs.ts';
import type { CanvasKit } from './canvasKit.ts';

/** Files of the app's private tree are read directly: that works before the service worker does, and in workers. */
async function openSource(source: string): Promise<Blob> {
  if (/^(file:\/\/)?\/(documents|caches)\//.test(source)) return open(decodeURIComponent(source));
  const response = await fetch(source);
  if (!response.ok) throw new Error(`${response.status} ${source}`);
  return response.blob();
}

/** The surroundings of a painter on the page and in a worker. */
export function browserKit(): CanvasKit {
  return {
    canvas(width, height) {
      const canvas = new OffscreenCanvas(width, height);
      canvas.getContext('2d', { willReadFrequently: true });
      return canvas;
    },
    async decode(file, width) {
      const image = await createImageBitmap(file, {
        imageOrientation: 'from-image',
        ...(width && { resizeWidth: width, resizeQuality: 'medium' }),
      });
      return { width: image.width, height: image.height, image, close: () => image.close() };
    },
    open: openSource,
    async loadFont(font) {
      if (font.family !== 'system') throw new Error(`No font is called ${font.family}`);
    },
    fontStack: () => 'system-ui, sans-serif',
    fontMiddle: () => 0.36,
    encode: (canvas, type, quality) => canvas.convertToBlob({ type, quality }),
    path: (d) => new Path2D(d),
  };
}

import { open } from '../platform/files/opfs.ts';
import type { CanvasKit, SmallerPicture } from './canvasKit.ts';
import { fontStack, loadFont } from './fonts/browserFonts.ts';
import { fontTable } from './fonts/fontTable.ts';

/** Files of the app's private tree are read directly: that works before the service worker does, and in workers. */
async function openSource(source: string): Promise<Blob> {
  if (/^(file:\/\/)?\/(documents|caches)\//.test(source)) return open(decodeURIComponent(source));
  const response = await fetch(source);
  if (!response.ok) throw new Error(`${response.status} ${source}`);
  return response.blob();
}

async function decode(file: Blob, smaller?: SmallerPicture) {
  if (smaller && 'ImageDecoder' in globalThis && (await isJpeg(file)))
    return decodeSmaller(file, smaller);
  const image = await createImageBitmap(file, {
    ...(smaller?.isHuge && { resizeWidth: smaller.width, resizeQuality: 'medium' }),
  });
  return { width: image.width, height: image.height, image, close: () => image.close() };
}

async function isJpeg(file: Blob): Promise<boolean> {
  const [first, second] = new Uint8Array(await file.slice(0, 2).arrayBuffer());
  return first === 0xff && second === 0xd8;
}

/** JPEG decoders leave out what a half, quarter or eighth of a picture doesn't need: a third of the time. */
async function decodeSmaller(file: Blob, { width, height }: SmallerPicture) {
  const decoder = new ImageDecoder({
    data: await file.arrayBuffer(),
    type: 'image/jpeg',
    desiredWidth: width,
    desiredHeight: height,
  });
  try {
    const { image } = await decoder.decode();
    return {
      width: image.displayWidth,
      height: image.displayHeight,
      image,
      close: () => image.close(),
    };
  } finally {
    decoder.close();
  }
}

/** The surroundings of a painter on the page and in a worker; `language` shapes Chinese and Japanese letters. */
export function browserKit(language: () => string): CanvasKit {
  return {
    canvas(width, height) {
      const canvas = new OffscreenCanvas(width, height);
      const context = canvas.getContext('2d', { willReadFrequently: true });
      // Engines without this take the letters of the first gothic in the font stack.
      if (context && 'lang' in context) context.lang = language();
      return canvas;
    },
    decode,
    open: openSource,
    loadFont: ({ family, weight = 400 }, text) => loadFont(family, weight, text),
    fontStack: ({ family }) => fontStack(family, language()),
    fontMiddle: ({ family }) => fontTable[family]?.middle ?? 0,
    encode: (canvas, type, quality) => canvas.convertToBlob({ type, quality }),
    path: (d) => new Path2D(d),
  };
}

import { open } from '../../platform/files/opfs.ts';
import { fontStack, loadFont } from '../fonts/browserFonts.ts';
import { fontTable } from '../fonts/fontTable.ts';
import type { CanvasKit } from './canvasKit.ts';
import { takeCanvas } from './canvasPool.ts';
import { decodePicture } from './decodePicture.ts';

/** Files of the app's private tree are read directly: that works before the service worker does, and in workers. */
async function openSource(source: string): Promise<Blob> {
  if (/^(file:\/\/)?\/(documents|caches)\//.test(source)) return open(decodeURIComponent(source));
  const response = await fetch(source);
  if (!response.ok) throw new Error(`${response.status} ${source}`);
  return response.blob();
}

/**
 * Creates the painter's kit for the page or a worker. `language` selects Chinese or Japanese
 * glyphs.
 */
export function browserKit(language: () => string): CanvasKit {
  return {
    canvas(width, height) {
      const canvas = takeCanvas(width, height);
      const context = canvas.getContext('2d');
      // Browsers without `lang` take the glyphs of the first CJK font in the font stack.
      if (context && 'lang' in context) context.lang = language();
      return canvas;
    },
    decode: decodePicture,
    open: openSource,
    loadFont: ({ family, weight = 400 }, text) => loadFont(family, weight, text),
    fontStack: ({ family }) => fontStack(family, language()),
    fontMiddle: ({ family }) => fontTable[family]?.middle ?? 0,
    encode: (canvas, type, quality) => canvas.convertToBlob({ type, quality }),
    path: (d) => new Path2D(d),
  };
}

import type { Drawing } from '../drawing/drawing.ts';
import { largestWidth } from '../drawing/pixelSize.ts';
import { renderDrawing } from '../drawing/renderDrawing.ts';
import type { RenderOptions } from '../drawing/renderFile.ts';
import type { OutgoingFile } from '../platform/output/delivery.ts';

export type MakeDrawing = () => Drawing | Promise<Drawing>;

/** The three kinds of image file that a card leaves the app as. Widths are in pixels. */
const IMAGE_KINDS = {
  /** For social apps, which would scale a larger picture down anyway. */
  social: { ending: 'jpg', format: 'jpeg', width: 1080, quality: 0.9 },
  jpg: { ending: 'jpg', format: 'jpeg', width: 2160, quality: 0.95 },
  png: { ending: 'png', format: 'png', width: 2160, quality: 1 },
} as const;

export type ImageKind = keyof typeof IMAGE_KINDS;

/**
 * A drawing as an image file to share or save. `stem` is its name without the ending.
 * `changes` replace the settings of its kind.
 * A drawing too tall for a canvas at the usual width comes out narrower.
 */
export function imageFile(
  stem: string,
  kind: ImageKind,
  makeDrawing: MakeDrawing,
  changes?: Partial<Pick<RenderOptions, 'width' | 'quality' | 'once'>>,
): OutgoingFile {
  const { ending, format, width, ...rest } = { ...IMAGE_KINDS[kind], ...changes };
  return {
    name: `${stem}.${ending}`,
    type: `image/${format}`,
    async make(signal) {
      const drawing = await makeDrawing();
      const options = { width: Math.min(width, largestWidth(drawing)), format, signal, ...rest };
      return renderDrawing(drawing, options);
    },
  };
}

/**
 * Starts making a file before it is asked for, so that a later tap can open the share sheet at once.
 * Deliver `file`, or call `discard` to stop the work.
 */
export function prepareFile(source: OutgoingFile) {
  const making = new AbortController();
  const content = source.make(making.signal);
  // A failure is reported when the file is delivered, and does not matter if it never is.
  content.catch(() => {});
  const discard = () => making.abort();
  const file: OutgoingFile = {
    ...source,
    make(signal) {
      signal.addEventListener('abort', discard);
      return content;
    },
  };
  return { file, discard };
}

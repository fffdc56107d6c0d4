import type { Drawing, DrawingNode, Font, Rect } from './drawing.ts';
import { fetched } from './fetchedPictures.ts';
import { browserKit } from './paint/browserKit.ts';
import type { CanvasKit } from './paint/canvasKit.ts';
import { createPainter, type Painter } from './paint/painter.ts';

const kit = browserKit(() => document.documentElement.lang);
export const pageKit: CanvasKit = {
  ...kit,
  async open(source) {
    await fetched(source);
    return kit.open(source);
  },
};
let painter: Painter | undefined;

/** Returns the page's shared painter, so that all views share one picture cache. */
export function pagePainter(): Painter {
  painter ??= createPainter(pageKit);
  return painter;
}

/** Width of one line in units, the same in every engine. For fonts that `startDrawing` has loaded. */
export const textWidth = (text: string, font: Font): number => pagePainter().textWidth(text, font);

/** Returns the painted bounds of a node, texts included: for selection frames and hit tests. */
export const inkBox = (node: DrawingNode): Rect => pagePainter().inkBox(node);

/** Loads what a drawing needs, so that a view of this width in device pixels shows it at once. */
export const prepareDrawing = (drawing: Drawing, width: number): Promise<void> =>
  pagePainter().load(drawing, width / drawing.width);

/** Call once at the start. Resolves when `textWidth` can measure these fonts. */
export async function startDrawing(fonts: readonly Font[]): Promise<void> {
  const letters =
    ' !"#$%&\'()*+,-./0123456789:;<=>?@ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz…';
  await pagePainter().load(
    {
      width: 1,
      height: 1,
      children: fonts.map((font) => ({
        kind: 'text',
        text: letters,
        x: 0,
        y: 0,
        font,
        color: '#000',
      })),
    },
    1,
  );
}

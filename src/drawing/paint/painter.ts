import { cssColor } from '../color.ts';
import {
  type Drawing,
  DrawingError,
  type DrawingNode,
  type Font,
  type Rect,
  type Text,
} from '../drawing.ts';
import type { CanvasKit, Context } from './canvasKit.ts';
import { isEmpty, isFiniteMatrix, type Matrix, toRect } from './geometry.ts';
import { arrangeStack, inkOf } from './ink.ts';
import { needsOf } from './needs.ts';
import { paintGlass } from './paintGlass.ts';
import { paintGroup } from './paintGroup.ts';
import { paintPhoto } from './paintPhoto.ts';
import { paintPicture } from './paintPicture.ts';
import { paintWarp } from './paintWarp.ts';
import { FinishedPhotos } from './photos.ts';
import { Pictures } from './pictures.ts';
import { paintShape } from './shapes.ts';
import type { Studio } from './studio.ts';
import { type Surface, surfaceOf } from './surface.ts';
import { layoutText, type TextLayout } from './text/layout.ts';
import { LoadedFonts } from './text/loadedFonts.ts';
import { paintText } from './text/paintText.ts';
import { createRulers } from './text/ruler.ts';

/**
 * Paints drawings with one kit. It caches decoded pictures and filtered photos, so reuse one
 * instance.
 */
export interface Painter {
  /**
   * Loads what `paint` needs at `scale` pixels per unit. Rejects with a `DrawingError`. Paint right
   * after it resolves, before the cache is trimmed.
   */
  load(drawing: Drawing, scale: number, signal?: AbortSignal): Promise<void>;
  /** Whether `paint` can run at once. */
  loaded(drawing: Drawing, scale: number): boolean;
  /** Paints over the entire context, synchronously. */
  paint(drawing: Drawing, context: Context, width: number, height: number): void;
  /** Like `paint`, but over what the context already shows, and without the drawing's background. */
  paintOver(drawing: Drawing, context: Context, width: number, height: number): void;
  /** Returns the painted bounds of a node. The fonts of its texts must be loaded. */
  inkBox(node: DrawingNode): Rect;
  /** The width of one line in units; its font must be loaded. */
  textWidth(text: string, font: Font): number;
}

export interface PainterOptions {
  /** The cache limit for decoded pictures, in bytes. */
  pictureBytes?: number;
  /** The cache limit for photos with their film look applied, in bytes. */
  filmBytes?: number;
}

export function createPainter(
  kit: CanvasKit,
  { pictureBytes = 160 << 20, filmBytes = 96 << 20 }: PainterOptions = {},
): Painter {
  const pictures = new Pictures(kit, pictureBytes);
  const photos = new FinishedPhotos(kit, pictures, filmBytes);
  let rulerOf = createRulers(kit);
  let layouts = new WeakMap<Text, TextLayout>();
  const fonts = new LoadedFonts(kit, () => {
    rulerOf = createRulers(kit);
    layouts = new WeakMap();
  });

  const studio: Studio = {
    kit,
    pictures,
    photos,
    kept: new WeakMap(),
    layoutOf(text) {
      let layout = layouts.get(text);
      if (!layout) {
        layout = layoutText(text, rulerOf(text.font, text.text));
        layouts.set(text, layout);
      }
      return layout;
    },
    paint(surface, nodes, matrix) {
      for (const node of nodes) paintNode(studio, surface, node, matrix);
    },
  };

  function paintOver(drawing: Drawing, context: Context, width: number, height: number) {
    const { width: across, height: down, children } = drawing;
    pictures.prepare(needsOf(drawing, width / across).pictures);
    const matrix: Matrix = [width / across, 0, 0, height / down, 0, 0];
    if (isFiniteMatrix(matrix)) studio.paint(surfaceOf(context, width, height), children, matrix);
  }

  return {
    async load(drawing, scale, signal) {
      if (signal?.aborted) throw abortion();
      const needs = needsOf(drawing, scale);
      const release = pictures.hold([...needs.pictures.keys()]);
      try {
        await Promise.race([
          Promise.all([
            ...Array.from(needs.pictures, ([source, needed]) =>
              pictures.load(source, needed).catch((cause) => {
                throw new DrawingError('image', source, { cause });
              }),
            ),
            ...needs.texts.map(({ font, text }) =>
              fonts.load(font, text).catch((cause) => {
                throw new DrawingError('font', font.family, { cause });
              }),
            ),
          ]),
          ...(signal ? [untilAborted(signal)] : []),
        ]);
      } finally {
        // Deferred by one task, so that the caller can paint first.
        setTimeout(() => {
          release();
          pictures.trim();
        });
      }
    },

    loaded(drawing, scale) {
      const needs = needsOf(drawing, scale);
      return (
        Array.from(needs.pictures).every(([source, needed]) => pictures.has(source, needed)) &&
        needs.texts.every(({ font, text }) => fonts.has(font, text))
      );
    },

    paint(drawing, context, width, height) {
      const { background } = drawing;
      context.setTransform(1, 0, 0, 1, 0, 0);
      context.clearRect(0, 0, width, height);
      if (background) {
        context.fillStyle = cssColor(background);
        context.fillRect(0, 0, width, height);
      }
      paintOver(drawing, context, width, height);
    },

    paintOver,

    inkBox(node) {
      const ink = inkOf(node, studio.layoutOf);
      return isEmpty(ink) ? { x: 0, y: 0, width: 0, height: 0 } : toRect(ink);
    },

    textWidth(text, font) {
      return studio.layoutOf({ kind: 'text', text, x: 0, y: 0, font, color: '#000' }).lines.width;
    },
  };
}

function paintNode(studio: Studio, surface: Surface, node: DrawingNode, matrix: Matrix): void {
  if (node.kind === 'group') paintGroup(studio, surface, node, matrix);
  else if (node.kind === 'image') paintPicture(studio, surface, node, matrix);
  else if (node.kind === 'film') paintPhoto(studio, surface, node, matrix);
  else if (node.kind === 'text') paintText(studio, surface, node, matrix);
  else if (node.kind === 'stack')
    paintGroup(studio, surface, arrangeStack(node, studio.layoutOf), matrix);
  else if (node.kind === 'glass') paintGlass(studio, surface, node, matrix);
  else if (node.kind === 'warp') paintWarp(studio, surface, node, matrix);
  else paintShape(studio.kit, surface, node, matrix);
}

const abortion = () => new DrawingError('aborted', 'loading');

/** Never resolves. */
export const untilAborted = (signal: AbortSignal) =>
  new Promise<never>((_, reject) =>
    signal.addEventListener('abort', () => reject(abortion()), { once: true }),
  );

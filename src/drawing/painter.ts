import type { CanvasKit, Context } from './canvasKit.ts';
import type { Drawing, DrawingNode, Font, Rect } from './drawing.ts';

/** Paints drawings with one kit. It keeps decoded pictures and finished photos, so make one and hold on to it. */
export interface Painter {
  /** Everything that `paint` needs at `scale` pixels per unit; rejects with a `DrawingError`. */
  load(drawing: Drawing, scale: number, signal?: AbortSignal): Promise<void>;
  /** Whether `paint` can run at once. */
  loaded(drawing: Drawing, scale: number): boolean;
  /** Fills the whole context, at once. */
  paint(drawing: Drawing, context: Context, width: number, height: number): void;
  /** Where a node leaves ink; the fonts of its texts must be loaded. */
  inkBox(node: DrawingNode): Rect;
  /** The width of one line in units; its font must be loaded. */
  textWidth(text: string, font: Font): number;
  /** Gives the memory of finished photos back. */
  forget(): void;
}

export function createPainter(_kit: CanvasKit): Painter {
  throw new Error('The painter is not built yet');
}

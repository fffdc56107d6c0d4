import type { Drawing } from './drawing.ts';
import { pageKit, pagePainter } from './pagePainter.ts';
import { type RenderOptions, renderFile } from './renderFile.ts';

/** A drawing as a file: the complete picture, or a rejection with a `DrawingError`. */
export const renderDrawing = (drawing: Drawing, options: RenderOptions): Promise<Blob> =>
  renderFile(pageKit, pagePainter(), drawing, options);

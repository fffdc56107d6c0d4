import { browserKit } from './browserKit.ts';
import type { Drawing } from './drawing.ts';
import { pagePainter } from './pagePainter.ts';
import { type RenderOptions, renderFile } from './renderFile.ts';

/** A drawing as a file: the complete picture, or a rejection with a `DrawingError`. */
export const renderDrawing = (drawing: Drawing, options: RenderOptions): Promise<Blob> =>
  renderFile(browserKit(), pagePainter(), drawing, options);

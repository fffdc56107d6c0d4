import type { Drawing } from '../../drawing/drawing.ts';
import type { RenderOptions } from '../../drawing/renderFile.ts';

/** A page of the book could not be rendered. `position` counts from 1, the cover included. */
export class PageExportError extends Error {
  constructor(
    readonly position: number,
    cause: unknown,
  ) {
    super(`Page ${position} failed to render.`, { cause });
  }
}

export interface PageJob {
  /** The page's index in the book. */
  index: number;
  drawing(): Drawing;
}

export type Render = (drawing: Drawing, options: RenderOptions) => Promise<Blob>;

/**
 * Renders pages one at a time, so that memory grows only by the finished files. A page that fails is
 * tried once more; a second failure rejects with a `PageExportError`.
 */
export async function renderPages(
  jobs: readonly PageJob[],
  render: Render,
  options: RenderOptions & { signal: AbortSignal },
  onPage: (current: number) => void,
): Promise<Blob[]> {
  const pictures: Blob[] = [];
  for (const { index, drawing } of jobs) {
    const attempt = async () => {
      options.signal.throwIfAborted();
      return render(drawing(), { ...options, once: true });
    };
    onPage(pictures.length + 1);
    try {
      pictures.push(await attempt().catch(attempt));
    } catch (error) {
      options.signal.throwIfAborted();
      throw new PageExportError(index + 1, error);
    }
  }
  return pictures;
}

import { paintRow } from './paintRow.ts';
import type { RowStyle } from './rowOrder.ts';

/**
 * Shows stored thumbnails side by side on a canvas: at once those that are there, then those that
 * `make` answers for. Call the result when the canvas shows something else.
 */
export function showRow(
  canvas: HTMLCanvasElement,
  paths: readonly string[],
  style: RowStyle,
  make: (path: string, onMade: () => void) => () => void,
): () => void {
  const endings: (() => void)[] = [];
  const asked = new Set<string>();

  function paint() {
    const stop = paintRow(paths, style, ({ picture, missing }) => {
      canvas.style.width = `${picture.width / style.density}px`;
      canvas.style.visibility = '';
      canvas.getContext('bitmaprenderer')?.transferFromImageBitmap(picture);
      for (const path of missing) {
        if (asked.has(path)) continue;
        asked.add(path);
        endings.push(make(path, paint));
      }
    });
    endings.push(stop);
  }

  paint();
  return () => {
    for (const end of endings) end();
  };
}

/*
 * Paints a text node from back to front: its plate, its halo, the outlines and then the letters.
 * The layout supplies the runs and their positions in units, and the matrix takes them to pixels.
 * One closure paints the letters both for the halo and on the surface itself, so the two have the
 * same shapes.
 */
import { cssColor } from '../../color.ts';
import type { Text } from '../../drawing.ts';
import type { CanvasKit } from '../canvasKit.ts';
import { isUpright, type Matrix, multiply } from '../geometry.ts';
import { paintShadow } from '../paintGroup.ts';
import { paintShape, paintStyle } from '../shapes.ts';
import type { Studio } from '../studio.ts';
import type { Surface } from '../surface.ts';
import type { TextLayout } from './layout.ts';
import { DRAWN_SIZE, setFont } from './ruler.ts';

export function paintText(studio: Studio, surface: Surface, text: Text, matrix: Matrix): void {
  const layout = studio.layoutOf(text);
  // A text that is empty or only blanks has no runs, and then its plate is left out too.
  if (!layout.runs.length) return;
  const { plate, halo } = text;
  if (plate) {
    const { x, y, width, height } = layout.lines;
    const [across, down] = plate.padding;
    const box = {
      x: x - across,
      y: y - down,
      width: width + 2 * across,
      height: height + 2 * down,
    };
    paintShape(studio.kit, surface, { ...plate, ...box, kind: 'rect' }, matrix);
  }
  const paint = (target: Surface, inner: Matrix) =>
    paintLetters(studio.kit, target, text, layout, inner);
  if (halo) paintShadow(studio, surface, halo, { ink: () => layout.ink, paint }, matrix);
  paint(surface, matrix);
}

function paintLetters(
  kit: CanvasKit,
  surface: Surface,
  text: Text,
  { runs, size }: TextLayout,
  matrix: Matrix,
): void {
  const { context } = surface;
  // The font is set at DRAWN_SIZE, so a text of size 20 is drawn at a scale of 0.02.
  const scale = size / DRAWN_SIZE;
  setFont(kit, context, text.font, text.text);

  const each = (draw: (run: string, x: number, y: number) => void) => {
    for (const { text: run, x, y } of runs) {
      const [a, b, c, d, e, f] = multiply(matrix, [scale, 0, 0, scale, x, y]);
      // Browsers round a horizontal baseline to pixels in different ways, so it is rounded here
      // first.
      const baseline = isUpright(matrix) && !surface.soft ? Math.round(f) : f;
      // The transform already puts the origin at the start of the run's baseline, so the runs are
      // drawn at 0, 0.
      context.setTransform(a, b, c, d, e, baseline);
      draw(run, x, y);
    }
  };

  const { outline, color } = text;
  if (outline && outline.width > 0) {
    context.strokeStyle = cssColor(outline.color);
    // The transform scales the line too: at 0.02, a width of 2 must be set as 100.
    context.lineWidth = outline.width / scale;
    context.lineJoin = 'round';
    context.setLineDash([]);
    // All outlines come before the first fill, or the outline of one run could cover the letters
    // of its neighbour.
    each((run) => context.strokeText(run, 0, 0));
  }
  context.fillStyle = paintStyle(context, color);
  // The matrix given for a gradient undoes the run's scale and offset. For a run at x = 40 and a
  // scale of 0.02, the gradient's point 50 lands at 10 / 0.02 = 500.
  each((run, x, y) => {
    // A gradient runs through the whole text, not through each word.
    if (typeof color !== 'string')
      context.fillStyle = paintStyle(context, color, [
        1 / scale,
        0,
        0,
        1 / scale,
        -x / scale,
        -y / scale,
      ]);
    context.fillText(run, 0, 0);
  });
}

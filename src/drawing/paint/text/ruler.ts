import type { Font } from '../../drawing.ts';
import type { CanvasKit, Context } from '../canvasKit.ts';
import type { Bounds } from '../geometry.ts';
import { directionOf } from './direction.ts';

/**
 * The size at which text is measured and drawn; a transform scales it to its own. Engines round the
 * letters of small sizes, each in its own way, and the lines would break differently.
 */
export const DRAWN_SIZE = 1000;

/** Measures one font. All lengths are in em, so that they hold for every size. */
export interface Ruler {
  width(run: string): number;
  /** Returns the bounds of the glyphs, relative to the start of their baseline. */
  ink(run: string): Bounds;
  /** The height of the font's middle above the baseline. */
  middle: number;
}

export function setFont(kit: CanvasKit, context: Context, font: Font, text: string): string {
  const style = `${font.italic ? 'italic ' : ''}${font.weight ?? 400}`;
  context.font = `${style} ${DRAWN_SIZE}px ${kit.fontStack(font, text)}`;
  context.fontKerning = 'normal';
  context.textRendering = 'geometricPrecision';
  context.textBaseline = 'alphabetic';
  context.textAlign = 'left';
  context.direction = directionOf(text);
  return context.font;
}

/** The rulers share one context and cache their measurements for each font. */
export function createRulers(kit: CanvasKit): (font: Font, text: string) => Ruler {
  const context = kit.canvas(1, 1).getContext('2d') as Context;
  const measured = new Map<string, TextMetrics>();
  return (font, text) => {
    const name = setFont(kit, context, font, text);
    const { direction } = context;
    const measure = (run: string) => {
      const key = `${name} ${direction}\n${run}`;
      let metrics = measured.get(key);
      if (!metrics) {
        context.font = name;
        context.direction = direction;
        metrics = context.measureText(run);
        if (measured.size > 5000) measured.clear();
        measured.set(key, metrics);
      }
      return metrics;
    };
    return {
      width: (run) => measure(run).width / DRAWN_SIZE,
      ink(run) {
        const metrics = measure(run);
        return {
          left: -metrics.actualBoundingBoxLeft / DRAWN_SIZE,
          top: -metrics.actualBoundingBoxAscent / DRAWN_SIZE,
          right: metrics.actualBoundingBoxRight / DRAWN_SIZE,
          bottom: metrics.actualBoundingBoxDescent / DRAWN_SIZE,
        };
      },
      middle: kit.fontMiddle(font),
    };
  };
}

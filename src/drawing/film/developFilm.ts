import type { Canvas } from '../paint/canvasKit.ts';
import { createFilmLoop } from './filmLoop.ts';
import type { FilmRecipe } from './filmRecipe.ts';
import { createFilmShader } from './filmShader.ts';

/**
 * How many pixels are processed in one batch, so that a large print needs no full-size copy. For a
 * picture that fits in one batch, the round trip to the GPU takes longer than the work.
 */
const PIXELS_AT_A_TIME = 131072;

/**
 * Applies the film look to a picture that is already drawn on the canvas. The canvas is the photo's
 * box.
 */
export function developFilm(recipe: FilmRecipe, canvas: Canvas): void {
  const context = canvas.getContext('2d');
  if (!context) throw new Error('The canvas is not one to draw on');
  const { width, height } = canvas;
  const isSmall = width * height <= PIXELS_AT_A_TIME;
  const shade = isSmall ? undefined : createFilmShader(recipe, width, height);
  const develop = createFilmLoop(recipe, width, height);
  const rowsAtATime = Math.ceil(PIXELS_AT_A_TIME / width);
  for (let top = 0; top < height; top += rowsAtATime) {
    const rows = context.getImageData(0, top, width, Math.min(rowsAtATime, height - top));
    const shaded = shade && isOpaque(rows.data) && shade(rows.data, top);
    if (!shaded) develop(rows.data, top);
    context.putImageData(rows, 0, top);
  }
}

function isOpaque(pixels: Uint8ClampedArray): boolean {
  for (let at = 3; at < pixels.length; at += 4) if (pixels[at] !== 255) return false;
  return true;
}

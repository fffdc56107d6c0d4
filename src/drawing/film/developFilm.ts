import type { Canvas } from '../canvasKit.ts';
import { developPixels } from './filmPixels.ts';
import type { FilmRecipe } from './filmRecipe.ts';

/** Puts the film look on a picture that already lies at its place in the canvas, its box. */
export function developFilm(recipe: FilmRecipe, canvas: Canvas): void {
  const context = canvas.getContext('2d');
  if (!context) throw new Error('The canvas is not one to draw on');
  const picture = context.getImageData(0, 0, canvas.width, canvas.height);
  developPixels(recipe, picture.data, canvas.width, canvas.height);
  context.putImageData(picture, 0, 0);
}

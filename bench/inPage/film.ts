/*
 * Times how long developing a photo takes, in a browser page. One canvas serves all runs: each run
 * repaints it with the same gradient, hands it to developFilm with a recipe seeded by the run's
 * number, and stops the clock after reading a pixel back.
 */
import type { FilmLook } from '../../src/drawing/drawing.ts';
import { developFilm } from '../../src/drawing/film/developFilm.ts';
import { filmRecipe } from '../../src/drawing/film/filmRecipe.ts';
import { sampleLooks, samplePhoto } from '../../src/drawing/film/testing/filmSamples.ts';

const look = sampleLooks['pale, with leaks and dust'] as FilmLook;

/** Develops a photo of this size several times: ms of each, until its pixels can be read. */
export function timeFilm(width: number, height: number, times: number): number[] {
  const canvas = new OffscreenCanvas(width, height);
  const context = canvas.getContext('2d', {
    willReadFrequently: true,
  }) as OffscreenCanvasRenderingContext2D;
  // The recipe gets a box 360 wide in the picture's proportions: 4000 by 3000 gives 360 by 270.
  const box = { width: 360, height: (360 * height) / width };
  const light = context.createLinearGradient(0, 0, width, height);
  for (const [at, color] of [
    [0, '#ffaa88'],
    [0.5, '#335577'],
    [1, '#111111'],
  ] as const)
    light.addColorStop(at, color);
  return Array.from({ length: times }, (_, seed) => {
    context.fillStyle = light;
    context.fillRect(0, 0, width, height);
    // Reading one pixel makes the pending fill finish before the clock starts; otherwise its cost
    // could count as developing.
    context.getImageData(0, 0, 1, 1);
    const start = performance.now();
    developFilm(filmRecipe({ ...samplePhoto, ...box, look, seed }, width / height), canvas);
    context.getImageData(0, 0, 1, 1);
    return performance.now() - start;
  });
}

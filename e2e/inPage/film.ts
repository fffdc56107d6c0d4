import type { FilmLook } from '../../src/drawing/drawing.ts';
import { developFilm } from '../../src/drawing/film/developFilm.ts';
import { filmRecipe } from '../../src/drawing/film/filmRecipe.ts';
import { filmReference, largestDifference } from '../../src/drawing/film/testing/filmReference.ts';
import {
  sampleLooks,
  samplePhoto,
  samplePictures,
} from '../../src/drawing/film/testing/filmSamples.ts';

export const looks = Object.keys(sampleLooks);

/** Large enough to be processed in two batches. */
const width = 400;
const height = 340;

/** Applies a sample look to a sample picture, and returns the largest difference of a channel from the reference. */
export function differenceFromRules(look: string, picture: string): number {
  const canvas = new OffscreenCanvas(width, height);
  const context = canvas.getContext('2d', {
    willReadFrequently: true,
  }) as OffscreenCanvasRenderingContext2D;
  const pixels = samplePictures[picture]?.(width, height) as Uint8ClampedArray<ArrayBuffer>;
  context.putImageData(new ImageData(pixels, width), 0, 0);
  const before = context.getImageData(0, 0, width, height).data;
  const photo = { ...samplePhoto, look: sampleLooks[look] as FilmLook, seed: 737 };
  const recipe = filmRecipe(photo, width / height);
  developFilm(recipe, canvas);
  const after = context.getImageData(0, 0, width, height).data;
  return largestDifference(after, filmReference(recipe, before, width, height));
}

/** Counts the calls to the graphics processor since `watchGraphics`. */
export const graphics = { contexts: 0, draws: 0, loseAtNextDraw: false };

/** Also hides the name of a software renderer, which the app would not use: test machines have no other. */
export function watchGraphics(): void {
  const { getContext } = HTMLCanvasElement.prototype;
  HTMLCanvasElement.prototype.getContext = function (this: HTMLCanvasElement, ...asked: unknown[]) {
    const context = Reflect.apply(getContext, this, asked);
    if (context instanceof WebGL2RenderingContext) graphics.contexts++;
    return context;
  } as typeof getContext;

  const { getExtension } = WebGL2RenderingContext.prototype;
  WebGL2RenderingContext.prototype.getExtension = function (this: object, name: string) {
    return name === 'WEBGL_debug_renderer_info' ? null : Reflect.apply(getExtension, this, [name]);
  } as typeof getExtension;

  const { drawArrays } = WebGL2RenderingContext.prototype;
  WebGL2RenderingContext.prototype.drawArrays = function (...shape) {
    graphics.draws++;
    // A reset of the graphics driver has the same effect.
    if (graphics.loseAtNextDraw) this.getExtension('WEBGL_lose_context')?.loseContext();
    graphics.loseAtNextDraw = false;
    drawArrays.apply(this, shape);
  };
}

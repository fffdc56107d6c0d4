import type { FilmPhoto, Rect } from '../drawing.ts';
import { developFilm } from '../film/developFilm.ts';
import { type FilmRecipe, filmRecipe, isPlain } from '../film/filmRecipe.ts';
import type { Canvas, CanvasKit } from './canvasKit.ts';
import { bytesOf, dropCanvas } from './canvasPool.ts';
import type { Copy, Pictures } from './pictures.ts';
import { openSurface } from './surface.ts';

/**
 * A cache of photos with their film look applied, keyed by content. The look is the slowest step.
 */
export class FinishedPhotos {
  private readonly finished = new Map<string, Canvas>();
  private bytes = 0;

  constructor(
    private readonly kit: CanvasKit,
    private readonly pictures: Pictures,
    private readonly budget: number,
  ) {}

  /** Returns the photo's box at this pixel size, not mirrored. */
  develop(photo: FilmPhoto, columns: number, rows: number): Canvas {
    const recipe = this.recipeOf(photo);
    const copy = this.pictures.copyFor(
      photo.source,
      (recipe.picture.width * columns) / photo.width,
    );
    const { x, y, mirrored, ...content } = photo;
    const key = JSON.stringify([content, columns, rows, copy.width, copy.eighths]);
    const known = this.finished.get(key);
    // Re-inserting keeps the map in least-recently-used order.
    if (known) this.finished.delete(key);
    const canvas = known ?? this.paint(recipe, copy, columns, rows);
    this.finished.set(key, canvas);
    if (!known) this.bytes += bytesOf(canvas);
    this.trim(canvas);
    return canvas;
  }

  /**
   * Returns the area of the box that the picture covers. A contained picture leaves part of it
   * empty.
   */
  placeOf(photo: FilmPhoto): Rect {
    const { x, y, ...picture } = this.recipeOf(photo).picture;
    return { x: photo.x + x, y: photo.y + y, ...picture };
  }

  private recipeOf(photo: FilmPhoto): FilmRecipe {
    const { width, height } = this.pictures.sizeOf(photo.source);
    return filmRecipe(photo, width / height);
  }

  private paint(recipe: FilmRecipe, { image }: Copy, columns: number, rows: number): Canvas {
    const { picture } = recipe;
    const across = columns / recipe.width;
    const down = rows / recipe.height;
    const { canvas, context } = openSurface(this.kit, columns, rows);
    context.drawImage(
      image,
      picture.x * across,
      picture.y * down,
      picture.width * across,
      picture.height * down,
    );
    if (!isPlain(recipe)) developFilm(recipe, canvas);
    return canvas;
  }

  private trim(inUse: Canvas): void {
    for (const [key, canvas] of this.finished) {
      if (this.bytes <= this.budget || canvas === inUse) return;
      this.bytes -= bytesOf(canvas);
      this.finished.delete(key);
      dropCanvas(canvas);
    }
  }
}

import type { FilmRecipe } from './filmRecipe.ts';

/** A black square, in pixels. Pixels that its edges cross are partly covered. */
export interface DustPixels {
  left: number;
  top: number;
  right: number;
  bottom: number;
  opacity: number;
}

export function dustPixels(recipe: FilmRecipe, width: number, height: number): DustPixels[] {
  const perUnitX = width / recipe.width;
  const perUnitY = height / recipe.height;
  return recipe.dust.map(({ x, y, size, opacity }) => ({
    left: x * perUnitX,
    top: y * perUnitY,
    right: (x + size) * perUnitX,
    bottom: (y + size) * perUnitY,
    opacity,
  }));
}

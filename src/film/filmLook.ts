import type { FilmLook } from '../drawing/drawing.ts';
import type { FilmPreset } from '../state/filmPreset.ts';

/** What the painter needs of a look: the rest is its name and its paper. */
export function filmLook(preset: FilmPreset): FilmLook {
  const { id, saturation, contrast, brightness, warmth, fade, grain, vignette } = preset;
  const { hasLightLeak, hasDust, colorCast } = preset.characteristics;
  const colors = { saturation, contrast, brightness, warmth, fade };
  return { id, ...colors, grain, vignette, hasLightLeak, hasDust, colorCast };
}

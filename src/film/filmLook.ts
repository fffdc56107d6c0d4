import type { FilmLook } from '../drawing/drawing.ts';
import type { FilmPreset } from '../state/filmPreset.ts';

/** Returns the part of a preset that the painter needs, without its name and paper. */
export function filmLook(preset: FilmPreset): FilmLook {
  const { id, saturation, contrast, brightness, warmth, fade, grain, vignette } = preset;
  const { hasLightLeak, hasDust, colorCast } = preset.characteristics;
  const colors = { saturation, contrast, brightness, warmth, fade };
  return { id, ...colors, grain, vignette, hasLightLeak, hasDust, colorCast };
}

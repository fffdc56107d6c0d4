// A series has one card for each shape of photo (the profile) and each shape of card (the output).
import type { ShareCanvasRatioKey } from '../../card/canvasRatios.ts';

export type ThemePhotoProfile = 'square' | 'classic' | 'portrait';
export type ThemeOutputShape = 'square' | 'classic' | 'portrait' | 'story';
export type ThemeShapeKey = `${ThemePhotoProfile}-${ThemeOutputShape}`;

/** Width over height. */
export const THEME_PROFILE_RATIOS: Record<ThemePhotoProfile, number> = {
  square: 1,
  classic: 0.75,
  portrait: 0.8,
};

export const THEME_OUTPUT_SHAPES: Record<ShareCanvasRatioKey, ThemeOutputShape> = {
  ORIGINAL: 'square',
  SQUARE_1_1: 'square',
  PORTRAIT_3_4: 'classic',
  PORTRAIT_4_5: 'portrait',
  STORY_9_16: 'story',
};

/** The width of every variant, in its own pixels. */
export const THEME_WIDTH = 1080;

export const THEME_OUTPUT_HEIGHTS: Record<ThemeOutputShape, number> = {
  square: 1080,
  classic: 1440,
  portrait: 1350,
  story: 1920,
};

/** Returns the aspect itself, or 1 when it is not a positive finite number. */
export const validAspect = (aspect: number) => (Number.isFinite(aspect) && aspect > 0 ? aspect : 1);

/** Returns the profile whose ratio is nearest to a photo's width over height, on a logarithmic scale. */
export function selectThemePhotoProfile(aspect: number): ThemePhotoProfile {
  const distance = (profile: ThemePhotoProfile) =>
    Math.abs(Math.log(validAspect(aspect) / THEME_PROFILE_RATIOS[profile]));
  const profiles = Object.keys(THEME_PROFILE_RATIOS) as ThemePhotoProfile[];
  return profiles.reduce((best, profile) => (distance(profile) < distance(best) ? profile : best));
}

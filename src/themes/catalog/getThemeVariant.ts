/*
 * Chooses a card layout by trying the sources in a fixed order: complete collection, mascot scene,
 * mascot collection, baked card, framed tables and last the adaptive layout. The photo's aspect is
 * first reduced to a profile, and profile and canvas shape together form the lookup key. Ready
 * cards are copied from tables, while mascot and adaptive cards are computed by the layout
 * builders.
 */
import type { ShareCanvasRatioKey } from '../../card/canvasRatios.ts';
import { BAKED_VARIANT_TABLES } from './bakedVariants.ts';
import { COMPLETE_COLLECTION_THEMES } from './completeCollections.ts';
import { FRAMED_SERIES_VARIANTS, FRAMED_TEXT_SLOT_OVERRIDES } from './framedVariants.ts';
import { layoutAdaptiveTheme } from './layoutAdaptiveTheme.ts';
import { layoutLayeredMascot, layoutMascotScene, layoutMascotTheme } from './mascotLayouts.ts';
import type { SeriesTheme } from './seriesTheme.ts';
import {
  selectThemePhotoProfile,
  THEME_OUTPUT_HEIGHTS,
  THEME_OUTPUT_SHAPES,
  THEME_PROFILE_RATIOS,
  THEME_WIDTH,
} from './themeShapes.ts';
import { type ThemeVariant, ZERO_RECT } from './themeVariant.ts';

/**
 * Returns the card layout of a series for a photo (width over height), a canvas ratio and a language.
 * Uses the first source that has the combination. Throws when a complete collection lacks it.
 */
export function getThemeVariant(
  theme: SeriesTheme,
  photoAspect: number,
  outputRatio: ShareCanvasRatioKey = 'SQUARE_1_1',
  language = 'en',
): ThemeVariant {
  const profile = selectThemePhotoProfile(photoAspect);
  // From here on the profile's ratio replaces the real aspect, so photos of 0.76 and 0.77 get the
  // same card.
  const aspect = THEME_PROFILE_RATIOS[profile];
  const shape = THEME_OUTPUT_SHAPES[outputRatio];
  const id = `${theme.key}-${profile}-${shape}`;

  if (theme.completeCollection) {
    const variant = COMPLETE_COLLECTION_THEMES[theme.key]?.variants[`${profile}-${shape}`];
    if (!variant) throw new Error(`Missing complete theme variant: ${id}`);
    // The id comes after the spread so that it wins over one in the table's entry.
    return { ...variant, id };
  }

  // Scenes may cover only some shapes. A missing one falls through to the next source.
  const scene = theme.mascotScenes?.[shape];
  if (scene) return layoutMascotScene(scene, aspect, shape, id);
  const mascots = theme.mascotCollection;
  if (mascots)
    return 'layered' in mascots
      ? layoutLayeredMascot(mascots.layered, aspect, shape, id)
      : layoutMascotTheme(mascots.outputs[shape], aspect, id);

  // Baked text exists in three languages, and the match is exact: "fr" gets the English card.
  const bakedLanguage = language === 'zh-CN' || language === 'ja' ? language : 'en';
  const baked = BAKED_VARIANT_TABLES[theme.key]?.[`${profile}-${shape}-${bakedLanguage}`];
  // The title and greeting are part of the picture, so their slots are emptied. The language goes
  // into the id because each language has its own card.
  if (baked)
    return {
      ...baked,
      id: `${id}-${bakedLanguage}`,
      bakedText: true,
      title: ZERO_RECT,
      greeting: ZERO_RECT,
      signatureY: baked.date.y,
    };

  // Later spreads win, and spreading a missing entry adds nothing. A square photo on a square card
  // thus takes its frame from the record but its slots from the override table.
  if (!theme.adaptive)
    return {
      ...framedDefault(theme),
      ...FRAMED_SERIES_VARIANTS[id],
      ...FRAMED_TEXT_SLOT_OVERRIDES[id],
    };

  // Geometry and frame are picked as a pair, since the slices are measured in the pixels of that
  // artwork.
  const { adaptive, frame } = theme.outputs?.[shape] ?? {
    adaptive: theme.adaptive,
    frame: theme.frame,
  };
  const height = THEME_OUTPUT_HEIGHTS[shape];
  const layout = layoutAdaptiveTheme(adaptive, aspect, THEME_WIDTH, height);
  return { id, width: THEME_WIDTH, height, ...layout, signatureY: layout.brand.y, frame };
}

/** The square card that a framed series' own record describes. */
const framedDefault = ({ key, photo, signatureY, frame }: SeriesTheme): ThemeVariant => ({
  id: `${key}-square-square`,
  width: THEME_WIDTH,
  height: THEME_OUTPUT_HEIGHTS.square,
  photo,
  title: { x: 350, y: 95, width: 330, height: 62 },
  greeting: { x: 240, y: 985, width: 650, height: 75 },
  signatureY,
  frame,
});

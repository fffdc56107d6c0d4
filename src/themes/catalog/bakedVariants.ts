import tables from '../../../generated/bakedVariants.json';
import type { AppLanguage } from '../../localization/languages.ts';
import type { SeriesThemeKey } from './seriesKeys.ts';
import type { ThemeShapeKey } from './themeShapes.ts';
import type { ThemeVariant } from './themeVariant.ts';

/** A card whose artwork contains the title and the greeting in one language. */
export type BakedVariantEntry = Required<
  Pick<
    ThemeVariant,
    'width' | 'height' | 'photo' | 'date' | 'frame' | 'thumbnail' | 'brand' | 'name' | 'stamp'
  >
>;

export type BakedVariantTable = Record<`${ThemeShapeKey}-${AppLanguage}`, BakedVariantEntry>;

/** One table for each adaptive series, written by the programs that draw the artwork. */
export const BAKED_VARIANT_TABLES = tables as Partial<Record<SeriesThemeKey, BakedVariantTable>>;

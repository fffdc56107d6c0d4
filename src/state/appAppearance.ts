/*
 * Reads the stored appearance settings and supplies defaults for whatever cannot be used.
 * `readAppAppearance` takes the raw value, lets `normalizeTheme` settle the theme and checks the
 * other two fields against fixed lists. `appearanceStore` gets that reader together with the
 * defaults, and its load and persist functions are exported under names of their own.
 */
import type { AppLanguagePreference } from '../localization/languages.ts';
import { isObject } from './records/fields.ts';
import { APPEARANCE_FILE } from './storage/paths.ts';
import { preferenceFile } from './storage/preferenceFile.ts';
import type { AppTheme } from './themePalettes.ts';

/** Kept with the appearance; no screen reads it yet. */
export type CameraCasingMode = 'light' | 'dark' | 'system';

export interface AppAppearance {
  theme: AppTheme;
  cameraCasingMode: CameraCasingMode;
  languagePreference: AppLanguagePreference;
}

export const DEFAULT_APP_APPEARANCE: AppAppearance = {
  theme: 'girl',
  cameraCasingMode: 'light',
  languagePreference: 'system',
};

/** Earlier versions had more themes, and some stored the theme only as a launcher icon. */
export function normalizeTheme(theme: unknown, iconVariant: unknown): AppTheme {
  if (theme === 'girl' || theme === 'boy') return theme;
  if (theme === 'boyBlue' || iconVariant === 'boy' || iconVariant === 'boyBlue') return 'boy';
  // The icon is asked before the theme 'midnight', so 'midnight' with 'girlPink' gives 'girl',
  // while 'midnight' with no known icon gives 'boy' on the next line.
  if (iconVariant === 'girlBlue' || iconVariant === 'girlPink') return 'girl';
  return theme === 'midnight' ? 'boy' : DEFAULT_APP_APPEARANCE.theme;
}

const CASING_MODES: readonly CameraCasingMode[] = ['light', 'dark', 'system'];
const LANGUAGES: readonly AppLanguagePreference[] = ['system', 'zh-CN', 'en', 'ja'];

/** Returns a complete appearance. Defaults replace the values that are missing or damaged. */
export function readAppAppearance(stored: unknown): AppAppearance {
  // A stored value that is no object is read like an empty one, so all fields come out as
  // defaults.
  const { theme, iconVariant, cameraCasingMode, languagePreference } = isObject(stored)
    ? stored
    : {};
  return {
    theme: normalizeTheme(theme, iconVariant),
    cameraCasingMode:
      CASING_MODES.find((mode) => mode === cameraCasingMode) ??
      DEFAULT_APP_APPEARANCE.cameraCasingMode,
    languagePreference:
      LANGUAGES.find((language) => language === languagePreference) ??
      DEFAULT_APP_APPEARANCE.languagePreference,
  };
}

export const appearanceStore = preferenceFile({
  path: APPEARANCE_FILE,
  label: 'app appearance',
  fallback: DEFAULT_APP_APPEARANCE,
  read: readAppAppearance,
});
export const { load: loadAppAppearance, persist: persistAppAppearance } = appearanceStore;

import { loadDictionary } from '../localization/dictionaries.ts';
import { getResolvedAppLanguage, setActiveLanguagePreference } from '../localization/languages.ts';
import { type AppAppearance, DEFAULT_APP_APPEARANCE, loadAppAppearance } from './appAppearance.ts';
import {
  getCurrentIconVariant,
  getThemeForIconVariant,
  setCurrentIconVariant,
} from './launcherIcon.ts';
import { photoLibrary } from './photoLibrary.ts';
import { DEFAULT_PRINT_PREFERENCES, type PrintPreferences } from './printPreferences.ts';
import { loadStoredDraftPhotos, loadStoredPhotos } from './storage/photoIndexes.ts';
import { loadPrintPreferences } from './storedPrintPreferences.ts';
import { getThemePalette } from './themePalettes.ts';
import {
  DEFAULT_WATERMARK_PREFERENCES,
  loadWatermarkPreferences,
  type WatermarkPreferences,
} from './watermarkPreferences.ts';

/** What the contexts start with. */
export interface StoredState {
  appearance: AppAppearance;
  printPreferences: PrintPreferences;
  watermarkPreferences: WatermarkPreferences;
}

export const DEFAULT_STATE: StoredState = {
  appearance: DEFAULT_APP_APPEARANCE,
  printPreferences: DEFAULT_PRINT_PREFERENCES,
  watermarkPreferences: DEFAULT_WATERMARK_PREFERENCES,
};

/**
 * Reads everything that the user left behind, so that the first screen already shows it: fills the
 * photo library, sets the language and answers the rest.
 */
export async function loadStoredState(): Promise<StoredState> {
  const [appearance, photos, drafts, printPreferences, watermarkPreferences] = await Promise.all([
    loadAppearance(),
    loadStoredPhotos(),
    loadStoredDraftPhotos(),
    loadPrintPreferences(),
    loadWatermarkPreferences(),
  ]);
  photoLibrary.load(photos, drafts);
  return { appearance, printPreferences, watermarkPreferences };
}

async function loadAppearance(): Promise<AppAppearance> {
  const [{ theme, languagePreference }, icon] = await Promise.all([
    loadAppAppearance(),
    getCurrentIconVariant(),
  ]);
  const appearance: AppAppearance = {
    // Whoever chose another icon chose its theme with it.
    theme: icon === 'default' ? theme : getThemeForIconVariant(icon),
    cameraCasingMode: DEFAULT_APP_APPEARANCE.cameraCasingMode,
    languagePreference,
  };
  const { iconVariant } = getThemePalette(appearance.theme);
  if (iconVariant !== icon) void setCurrentIconVariant(iconVariant);

  setActiveLanguagePreference(languagePreference);
  await loadDictionary(getResolvedAppLanguage()).catch((error) =>
    console.warn('Failed to load dictionary:', error),
  );
  return appearance;
}

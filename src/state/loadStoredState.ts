import { loadDictionary } from '../localization/dictionaries.ts';
import { getResolvedAppLanguage, setActiveLanguagePreference } from '../localization/languages.ts';
import { device } from '../platform/device.ts';
import { files } from '../platform/files/files.ts';
import { type AppAppearance, DEFAULT_APP_APPEARANCE, loadAppAppearance } from './appAppearance.ts';
import {
  getCurrentIconVariant,
  getThemeForIconVariant,
  setCurrentIconVariant,
} from './launcherIcon.ts';
import { photoLibrary } from './photoLibrary.ts';
import type { PrintPreferences } from './printPreferences.ts';
import { wasListLost } from './storage/indexFile.ts';
import { PHOTO_INDEX, RESTORE_JOURNAL, SOURCE_RECOVERY_MARKER } from './storage/paths.ts';
import { loadStoredDraftPhotos, loadStoredPhotos } from './storage/photoIndexes.ts';
import { loadPrintPreferences } from './storedPrintPreferences.ts';
import { getThemePalette } from './themePalettes.ts';
import { loadWatermarkPreferences, type WatermarkPreferences } from './watermarkPreferences.ts';

/** What the contexts start with. */
export interface StoredState {
  appearance: AppAppearance;
  printPreferences: PrintPreferences;
  watermarkPreferences: WatermarkPreferences;
}

/**
 * Reads the stored data before the first screen is shown. Fills the photo library, sets the language
 * and returns the preferences.
 */
export async function loadStoredState(): Promise<StoredState> {
  const hasUnfinishedRestore = files.exists(RESTORE_JOURNAL).catch(() => false);
  const [preferences, photos, drafts] = await Promise.all([
    // Loading the preferences of an unfinished restore would set its icon, and the icon decides the theme.
    hasUnfinishedRestore.then((isUnfinished) => (isUnfinished ? undefined : loadPreferences())),
    loadStoredPhotos(),
    loadStoredDraftPhotos(),
  ]);
  photoLibrary.load(photos, drafts);
  if (await hasUnfinishedRestore) await undoRestore();
  if (device.os === 'ios' && !wasListLost(PHOTO_INDEX)) await recoverSourceFilesOnce();
  return preferences ?? loadPreferences();
}

/** Never rejects: damaged values become the defaults. */
export async function loadPreferences(): Promise<StoredState> {
  const [appearance, printPreferences, watermarkPreferences] = await Promise.all([
    loadAppearance(),
    loadPrintPreferences(),
    loadWatermarkPreferences(),
  ]);
  return { appearance, printPreferences, watermarkPreferences };
}

/** The app died during a restore. Undoing it also puts the earlier preferences back. */
async function undoRestore() {
  try {
    await (await import('./storage/restoreJournal.ts')).undoUnfinishedRestore(photoLibrary);
  } catch (error) {
    console.warn('Failed to undo a restore:', error);
  }
}

/** Runs after the last page's unsaved changes were applied, so that their files count as known. */
async function recoverSourceFilesOnce() {
  try {
    if (await files.exists(SOURCE_RECOVERY_MARKER)) return;
    await (await import('./storage/sourceRecovery.ts')).recoverSourceFiles(photoLibrary);
  } catch (error) {
    console.warn('Could not complete local photo recovery; original index retained:', error);
  }
}

async function loadAppearance(): Promise<AppAppearance> {
  const [{ theme, languagePreference }, icon] = await Promise.all([
    loadAppAppearance(),
    getCurrentIconVariant(),
  ]);
  const appearance: AppAppearance = {
    // An icon other than the default one decides the theme.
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

import { loadDictionary } from '../localization/dictionaries.ts';
import { getResolvedAppLanguage, setActiveLanguagePreference } from '../localization/languages.ts';
import { device } from '../platform/device.ts';
import { files } from '../platform/files/files.ts';
import { appearanceStore, DEFAULT_APP_APPEARANCE, loadAppAppearance } from './appAppearance.ts';
import {
  getCurrentIconVariant,
  getThemeForIconVariant,
  setCurrentIconVariant,
} from './launcherIcon.ts';
import { photoLibrary } from './photoLibrary.ts';
import { wasListLost } from './storage/indexFile.ts';
import { PHOTO_INDEX, RESTORE_JOURNAL, SOURCE_RECOVERY_MARKER } from './storage/paths.ts';
import { loadStoredDraftPhotos, loadStoredPhotos } from './storage/photoIndexes.ts';
import { loadPrintPreferences, printPreferencesStore } from './storedPrintPreferences.ts';
import { getThemePalette } from './themePalettes.ts';
import { loadWatermarkPreferences, watermarkStore } from './watermarkPreferences.ts';

/** Fills the photo library and the preferences, and sets the language, before the first screen is shown. */
export async function loadStoredState() {
  const hasUnfinishedRestore = files.exists(RESTORE_JOURNAL).catch(() => false);
  const [photos, drafts] = await Promise.all([
    loadStoredPhotos(),
    loadStoredDraftPhotos(),
    // Loading the preferences of an unfinished restore would set its icon, and the icon decides the theme.
    hasUnfinishedRestore.then((isUnfinished) => (isUnfinished ? undefined : loadPreferences())),
  ]);
  photoLibrary.load(photos, drafts);
  if (await hasUnfinishedRestore) {
    await undoRestore();
    await loadPreferences();
  }
  if (device.os === 'ios' && !wasListLost(PHOTO_INDEX)) await recoverSourceFilesOnce();
}

/** Never rejects: damaged values become the defaults. */
export async function loadPreferences() {
  await Promise.all([
    loadAppearance(),
    loadPrintPreferences().then(printPreferencesStore.set),
    loadWatermarkPreferences().then(watermarkStore.set),
  ]);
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

async function loadAppearance() {
  const [stored, icon] = await Promise.all([loadAppAppearance(), getCurrentIconVariant()]);
  const { languagePreference } = stored;
  // An icon other than the default one decides the theme.
  const theme = icon === 'default' ? stored.theme : getThemeForIconVariant(icon);
  const { cameraCasingMode } = DEFAULT_APP_APPEARANCE;
  appearanceStore.set({ theme, cameraCasingMode, languagePreference });
  const { iconVariant } = getThemePalette(theme);
  if (iconVariant !== icon) void setCurrentIconVariant(iconVariant);

  setActiveLanguagePreference(languagePreference);
  await loadDictionary(getResolvedAppLanguage()).catch((error) =>
    console.warn('Failed to load dictionary:', error),
  );
}

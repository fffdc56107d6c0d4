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
import { type CleanUp, loadCleanUps } from './storage/cleanUpNote.ts';
import { wasListLost } from './storage/indexFile.ts';
import { PHOTO_INDEX, RESTORE_JOURNAL, SOURCE_RECOVERY_MARKER } from './storage/paths.ts';
import { loadStoredDraftPhotos, loadStoredPhotos } from './storage/photoIndexes.ts';
import { loadPrintPreferences, printPreferencesStore } from './storedPrintPreferences.ts';
import { getThemePalette } from './themePalettes.ts';
import { loadWatermarkPreferences, watermarkStore } from './watermarkPreferences.ts';

/** Fills the photo library and the preferences, and sets the language, before the first screen is shown. */
export async function loadStoredState() {
  const unfinished = findUnfinishedWork();
  const [photos, drafts] = await Promise.all([
    loadStoredPhotos(),
    loadStoredDraftPhotos(),
    // Preferences that are about to be replaced would set their icon, and the icon decides the theme.
    unfinished.then(({ preferencesChange }) => (preferencesChange ? undefined : loadPreferences())),
  ]);
  photoLibrary.load(photos, drafts);
  const { deletions, hasRestore, preferencesChange } = await unfinished;
  if (deletions.length > 0) await finishDeletions(deletions);
  if (hasRestore) await undoRestore();
  if (preferencesChange) await loadPreferences();
  if (device.os === 'ios' && !wasListLost(PHOTO_INDEX)) await recoverSourceFilesOnce();
}

/** What an earlier page did not finish. */
async function findUnfinishedWork() {
  const [deletions, hasRestore] = await Promise.all([
    loadCleanUps(),
    files.exists(RESTORE_JOURNAL).catch(() => false),
  ]);
  const preferencesChange = hasRestore || deletions.some(({ everything }) => everything);
  return { deletions, hasRestore, preferencesChange };
}

/** Never rejects: damaged values become the defaults. */
export async function loadPreferences() {
  await Promise.all([
    loadAppearance(),
    loadPrintPreferences().then(printPreferencesStore.set),
    loadWatermarkPreferences().then(watermarkStore.set),
  ]);
}

async function finishDeletions(deletions: readonly CleanUp[]) {
  try {
    await (await import('./storage/finishDeletions.ts')).finishDeletions(deletions, photoLibrary);
  } catch (error) {
    console.warn('Failed to finish a deletion:', error);
  }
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

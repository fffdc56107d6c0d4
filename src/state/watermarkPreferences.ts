import { type FieldReaders, flag, isObject, readFields } from './records/fields.ts';
import { WATERMARK_FILE } from './storage/paths.ts';
import { preferenceFile } from './storage/preferenceFile.ts';
import type { StoredPhoto } from './storedPhoto.ts';

/** The content of a card's watermark. */
export interface WatermarkPreferences {
  /** The main switch. The other settings apply only while it is on. */
  isCustomWatermarkEnabled: boolean;
  showMascot: boolean;
  showAppName: boolean;
  showDate: boolean;
  customAppName: string;
}

export const DEFAULT_WATERMARK_PREFERENCES: WatermarkPreferences = {
  isCustomWatermarkEnabled: true,
  showMascot: true,
  showAppName: true,
  showDate: true,
  customAppName: 'Vesklume',
};

/**
 * Replaces the default names of earlier versions with the current one. Other names stay as typed.
 */
export function normalizeWatermarkAppName(name: string): string {
  const suggested = ['studio', '@studio', '@vesklume'].includes(name.trim().toLowerCase());
  return suggested ? DEFAULT_WATERMARK_PREFERENCES.customAppName : name;
}

/** Returns the photo's own watermark settings if it has any, and otherwise the app's. */
export function resolvePhotoWatermarkPreferences(
  photo: StoredPhoto | undefined,
  preferences: WatermarkPreferences,
): WatermarkPreferences {
  if (photo?.watermark_isCustomWatermarkEnabled === undefined) return preferences;
  return {
    isCustomWatermarkEnabled: photo.watermark_isCustomWatermarkEnabled,
    showMascot: photo.watermark_showMascot ?? preferences.showMascot,
    showAppName: photo.watermark_showAppName ?? preferences.showAppName,
    showDate: photo.watermark_showDate ?? preferences.showDate,
    customAppName: normalizeWatermarkAppName(
      photo.watermark_customAppName ?? preferences.customAppName,
    ),
  };
}

const WATERMARK: FieldReaders<WatermarkPreferences> = {
  isCustomWatermarkEnabled: flag,
  showMascot: flag,
  showAppName: flag,
  showDate: flag,
  customAppName: (name) => (typeof name === 'string' ? normalizeWatermarkAppName(name) : undefined),
};

/** Returns complete watermark settings. Defaults replace the values that are missing or damaged. */
export const readWatermarkPreferences = (stored: unknown): WatermarkPreferences => ({
  ...DEFAULT_WATERMARK_PREFERENCES,
  ...readFields(stored, WATERMARK),
});

export const watermarkStore = preferenceFile({
  path: WATERMARK_FILE,
  label: 'watermark preferences',
  fallback: DEFAULT_WATERMARK_PREFERENCES,
  read: readAndUpdateName,
});
export const { load: loadWatermarkPreferences, persist: persistWatermarkPreferences } =
  watermarkStore;

/**
 * Writes the file back when its name was missing or outdated, so the next start finds the current
 * one.
 */
function readAndUpdateName(stored: unknown): WatermarkPreferences {
  const preferences = readWatermarkPreferences(stored);
  if (isObject(stored) && stored.customAppName !== preferences.customAppName)
    void persistWatermarkPreferences(preferences);
  return preferences;
}

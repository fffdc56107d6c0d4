import { WATERMARK_FILE } from './storage/paths.ts';
import { preferenceFile } from './storage/preferenceFile.ts';
import type { StoredPhoto } from './storedPhoto.ts';

/** What stands in the watermark of a card. */
export interface WatermarkPreferences {
  /** The main switch: the rest counts only while it is on. */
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

/** Names that the app itself suggested in earlier versions read as today's; any other stays as typed. */
export function normalizeWatermarkAppName(name: string): string {
  const suggested = ['studio', '@studio', '@vesklume'].includes(name.trim().toLowerCase());
  return suggested ? DEFAULT_WATERMARK_PREFERENCES.customAppName : name;
}

/** The settings with which this photo is drawn: its own where it has some. */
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

const watermarkFile = preferenceFile({
  path: WATERMARK_FILE,
  label: 'watermark preferences',
  fallback: DEFAULT_WATERMARK_PREFERENCES,
  read: readWatermark,
});
export const { load: loadWatermarkPreferences, persist: persistWatermarkPreferences } =
  watermarkFile;

function readWatermark(stored: unknown): WatermarkPreferences {
  const fields = stored as Partial<WatermarkPreferences>;
  const { customAppName } = fields;
  const preferences = {
    ...DEFAULT_WATERMARK_PREFERENCES,
    ...fields,
    customAppName: normalizeWatermarkAppName(
      typeof customAppName === 'string'
        ? customAppName
        : DEFAULT_WATERMARK_PREFERENCES.customAppName,
    ),
  };
  // The next start finds today's name.
  if (preferences.customAppName !== customAppName) void persistWatermarkPreferences(preferences);
  return preferences;
}

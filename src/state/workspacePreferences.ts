import {
  type AppAppearance,
  DEFAULT_APP_APPEARANCE,
  loadAppAppearance,
  persistAppAppearance,
} from './appAppearance.ts';
import {
  type HandwriteStamp,
  loadHandwriteStamps,
  persistHandwriteStamps,
} from './handwriteStamps.ts';
import { DEFAULT_PRINT_PREFERENCES, type PrintPreferences } from './printPreferences.ts';
import { loadPrintPreferences, persistPrintPreferences } from './storedPrintPreferences.ts';
import {
  DEFAULT_WATERMARK_PREFERENCES,
  loadWatermarkPreferences,
  persistWatermarkPreferences,
  type WatermarkPreferences,
} from './watermarkPreferences.ts';

/** All four preference files together, as a backup carries them. */
export interface WorkspacePreferences {
  appearance: AppAppearance;
  print: PrintPreferences;
  watermark: WatermarkPreferences;
  handwriteStamps: readonly HandwriteStamp[];
}

export const DEFAULT_WORKSPACE_PREFERENCES: WorkspacePreferences = {
  appearance: DEFAULT_APP_APPEARANCE,
  print: DEFAULT_PRINT_PREFERENCES,
  watermark: DEFAULT_WATERMARK_PREFERENCES,
  handwriteStamps: [],
};

export async function loadWorkspacePreferences(): Promise<WorkspacePreferences> {
  const [appearance, print, watermark, handwriteStamps] = await Promise.all([
    loadAppAppearance(),
    loadPrintPreferences(),
    loadWatermarkPreferences(),
    loadHandwriteStamps(),
  ]);
  return { appearance, print, watermark, handwriteStamps };
}

/** Resolves with whether all four files were written. */
export async function persistWorkspacePreferences(preferences: WorkspacePreferences) {
  const results = await Promise.all([
    persistAppAppearance(preferences.appearance),
    persistPrintPreferences(preferences.print),
    persistWatermarkPreferences(preferences.watermark),
    persistHandwriteStamps(preferences.handwriteStamps),
  ]);
  return results.every(Boolean);
}

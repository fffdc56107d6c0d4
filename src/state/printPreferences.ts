/**
 * Describes what is remembered about printing: the current choices, the chosen printer, the user's
 * presets and the latest prints. Single and sheet prints share one base entry and add their own
 * details. Only the four basic choices are required, so code that reads the optional parts has to
 * expect them to be absent.
 */
export type PrintFormat = 'INSTAX_MINI' | 'INSTAX_SQ' | 'INSTAX_WIDE' | 'XIAOMI_POCKET';
export type PrintCropMode = 'fit' | 'fill';
export type PrintOrientation = 'portrait' | 'landscape';
export type PrintMarginMode = 'safe' | 'borderless';

export interface SelectedPrinter {
  url: string;
  name?: string;
}

export interface PrintHistoryEntry {
  printedAt: number;
  format: PrintFormat;
  orientation: PrintOrientation;
  marginMode: PrintMarginMode;
  printerName?: string;
}

export interface SinglePrintHistory extends PrintHistoryEntry {
  photoId?: string;
}

export interface SheetPrintHistory extends PrintHistoryEntry {
  /** Cards on a sheet. */
  layout: 2 | 4 | 6 | 9;
  /**
   * Can be 0, which is what a stored entry without a count is read as.
   */
  count: number;
}

/** A named set of print choices. */
export interface PrintPreset {
  key: string;
  label: string;
  note?: string;
  format: PrintFormat;
  cropMode: PrintCropMode;
  orientation: PrintOrientation;
  marginMode: PrintMarginMode;
}

export const PRINT_HISTORY_LENGTH = 3;

/** Histories are newest first and keep `PRINT_HISTORY_LENGTH` entries. */
export interface PrintPreferences {
  format: PrintFormat;
  cropMode: PrintCropMode;
  orientation: PrintOrientation;
  marginMode: PrintMarginMode;
  selectedPrinter?: SelectedPrinter;
  lastPresetKey?: string;
  lastSinglePrint?: SinglePrintHistory;
  recentSinglePrints?: SinglePrintHistory[];
  lastSheetPrint?: SheetPrintHistory;
  recentSheetPrints?: SheetPrintHistory[];
  /** The user's own print presets. */
  customPresets?: PrintPreset[];
}

/**
 * These values also complete a damaged custom preset: one stored with only the key "a" gets all
 * four from here.
 */
export const DEFAULT_PRINT_PREFERENCES: PrintPreferences = {
  format: 'INSTAX_MINI',
  cropMode: 'fit',
  orientation: 'portrait',
  marginMode: 'safe',
};

/*
 * Turns whatever was stored as print preferences into a complete, typed value. Small field readers
 * give undefined for a value that doesn't fit, and the record readers above them either put a
 * default in its place or drop the whole record. The resulting reader is handed to the preference
 * file, whose load and persist functions are exported for the rest of the app.
 */
import {
  DEFAULT_PRINT_PREFERENCES,
  PRINT_HISTORY_LENGTH,
  type PrintHistoryEntry,
  type PrintPreferences,
  type PrintPreset,
  type SelectedPrinter,
  type SheetPrintHistory,
  type SinglePrintHistory,
} from './printPreferences.ts';
import { finite, isObject, listOf, oneOf, text, time } from './records/fields.ts';
import { PRINT_PREFERENCES_FILE } from './storage/paths.ts';
import { preferenceFile } from './storage/preferenceFile.ts';

const format = oneOf('INSTAX_MINI', 'INSTAX_SQ', 'INSTAX_WIDE', 'XIAOMI_POCKET');
const cropMode = oneOf('fit', 'fill');
const orientation = oneOf('portrait', 'landscape');
const marginMode = oneOf('safe', 'borderless');
const sheetLayout = oneOf(2, 4, 6, 9);

type Stored = Record<string, unknown>;

/**
 * Lets the readers below take fields from any value: null or a number acts as a record without
 * fields.
 */
const fieldsOf = (value: unknown): Stored => (isObject(value) ? value : {});

/**
 * Each field falls back by itself. With format 'INSTAX_SQ' and orientation 'sideways', the format
 * is kept and only the orientation becomes the default.
 */
const readPaper = (stored: Stored) => ({
  format: format(stored.format) ?? DEFAULT_PRINT_PREFERENCES.format,
  orientation: orientation(stored.orientation) ?? DEFAULT_PRINT_PREFERENCES.orientation,
  marginMode: marginMode(stored.marginMode) ?? DEFAULT_PRINT_PREFERENCES.marginMode,
});

const readChoices = (stored: Stored) => ({
  ...readPaper(stored),
  cropMode: cropMode(stored.cropMode) ?? DEFAULT_PRINT_PREFERENCES.cropMode,
});

/**
 * The time is the one field that an entry can't do without. Damaged paper settings become the
 * defaults, so they may differ from what was printed.
 */
function readHistoryEntry(stored: Stored): PrintHistoryEntry | undefined {
  const printedAt = time(stored.printedAt);
  if (printedAt === undefined) return undefined;
  return { printedAt, ...readPaper(stored), printerName: text(stored.printerName) };
}

function readSinglePrint(value: unknown): SinglePrintHistory | undefined {
  const stored = fieldsOf(value);
  const entry = readHistoryEntry(stored);
  return entry && { ...entry, photoId: text(stored.photoId) };
}

function readSheetPrint(value: unknown): SheetPrintHistory | undefined {
  const stored = fieldsOf(value);
  const entry = readHistoryEntry(stored);
  // A damaged layout or count doesn't cost the entry: it is then listed as 4 to a sheet with a
  // count of 0.
  const layout = sheetLayout(stored.layout) ?? 4;
  return entry && { ...entry, layout, count: finite(stored.count) ?? 0 };
}

/** The first versions stored the last print only, and no list. */
function readHistory<T>(list: unknown, last: unknown, read: (value: unknown) => T | undefined) {
  // An empty list is still a list, so the last print is not brought back into it. The cut comes
  // after reading and keeps the entries at the front.
  return listOf(read)(Array.isArray(list) ? list : [last])?.slice(0, PRINT_HISTORY_LENGTH);
}

function readPrinter(value: unknown): SelectedPrinter | undefined {
  const { url, name } = fieldsOf(value);
  // Only the address is required, and an empty one passes too.
  return typeof url === 'string' ? { url, name: text(name) } : undefined;
}

function readPreset(value: unknown): PrintPreset | undefined {
  const stored = fieldsOf(value);
  const key = text(stored.key);
  // Refuses an empty key as well as a missing one. The label can then fall back on the key.
  if (!key) return undefined;
  return { key, label: text(stored.label) ?? key, note: text(stored.note), ...readChoices(stored) };
}

/** Returns complete print preferences. Defaults replace the values that are missing or damaged. */
export function readPrintPreferences(stored: unknown): PrintPreferences {
  // This is the shared default object itself, not a copy, so callers must not change it in place.
  if (!isObject(stored)) return DEFAULT_PRINT_PREFERENCES;
  const { lastSinglePrint, lastSheetPrint } = stored;
  return {
    ...readChoices(stored),
    selectedPrinter: readPrinter(stored.selectedPrinter),
    lastPresetKey: text(stored.lastPresetKey),
    lastSinglePrint: readSinglePrint(lastSinglePrint),
    recentSinglePrints: readHistory(stored.recentSinglePrints, lastSinglePrint, readSinglePrint),
    lastSheetPrint: readSheetPrint(lastSheetPrint),
    recentSheetPrints: readHistory(stored.recentSheetPrints, lastSheetPrint, readSheetPrint),
    customPresets: listOf(readPreset)(stored.customPresets) ?? [],
  };
}

export const printPreferencesStore = preferenceFile({
  path: PRINT_PREFERENCES_FILE,
  label: 'print preferences',
  fallback: DEFAULT_PRINT_PREFERENCES,
  read: readPrintPreferences,
});
/**
 * Taken off the store, these are called without it, so neither may rely on `this`.
 */
export const { load: loadPrintPreferences, persist: persistPrintPreferences } =
  printPreferencesStore;

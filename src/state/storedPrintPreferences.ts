import {
  DEFAULT_PRINT_PREFERENCES,
  type PrintFormat,
  type PrintHistoryEntry,
  type PrintPreferences,
  type SheetPrintHistory,
  type SinglePrintHistory,
} from './printPreferences.ts';
import { PRINT_PREFERENCES_FILE } from './storage/paths.ts';
import { preferenceFile } from './storage/preferenceFile.ts';

const FORMATS: readonly PrintFormat[] = [
  'INSTAX_MINI',
  'INSTAX_SQ',
  'INSTAX_WIDE',
  'XIAOMI_POCKET',
];
const SHEET_LAYOUTS = [2, 4, 6, 9] as const;
const HISTORY_LENGTH = 3;

type Stored = Record<string, unknown>;

const readList = (value: unknown, otherwise: unknown[]) =>
  Array.isArray(value) ? (value as unknown[]) : otherwise;

const readText = (value: unknown) => (typeof value === 'string' ? value : undefined);

const readFormat = (value: unknown) =>
  FORMATS.find((format) => format === value) ?? DEFAULT_PRINT_PREFERENCES.format;

const isHistoryEntry = (entry: unknown): entry is Stored & { printedAt: number } =>
  typeof (entry as Stored | undefined)?.printedAt === 'number';

const readHistoryEntry = (entry: Stored & { printedAt: number }): PrintHistoryEntry => ({
  printedAt: entry.printedAt,
  format: readFormat(entry.format),
  orientation: entry.orientation === 'landscape' ? 'landscape' : 'portrait',
  marginMode: entry.marginMode === 'borderless' ? 'borderless' : 'safe',
  printerName: readText(entry.printerName),
});

const readSinglePrint = (entry: unknown): SinglePrintHistory[] =>
  isHistoryEntry(entry) ? [{ ...readHistoryEntry(entry), photoId: readText(entry.photoId) }] : [];

const readSheetPrint = (entry: unknown): SheetPrintHistory[] =>
  isHistoryEntry(entry)
    ? [
        {
          ...readHistoryEntry(entry),
          layout: SHEET_LAYOUTS.find((layout) => layout === entry.layout) ?? 4,
          count: typeof entry.count === 'number' ? entry.count : 0,
        },
      ]
    : [];

function readPreferences(value: unknown): PrintPreferences {
  const stored = value as Stored & Partial<PrintPreferences>;
  const printerUrl = readText(stored.selectedPrinter?.url);
  const [lastSinglePrint] = readSinglePrint(stored.lastSinglePrint);
  const [lastSheetPrint] = readSheetPrint(stored.lastSheetPrint);
  // The first versions remembered the last print only.
  const singlePrints = readList(stored.recentSinglePrints, [lastSinglePrint]);
  const sheetPrints = readList(stored.recentSheetPrints, [lastSheetPrint]);
  return {
    format: readFormat(stored.format),
    cropMode: stored.cropMode ?? DEFAULT_PRINT_PREFERENCES.cropMode,
    orientation: stored.orientation ?? DEFAULT_PRINT_PREFERENCES.orientation,
    marginMode: stored.marginMode ?? DEFAULT_PRINT_PREFERENCES.marginMode,
    selectedPrinter:
      printerUrl === undefined
        ? undefined
        : { url: printerUrl, name: readText(stored.selectedPrinter?.name) },
    lastPresetKey: stored.lastPresetKey,
    lastSinglePrint,
    recentSinglePrints: singlePrints.flatMap(readSinglePrint).slice(0, HISTORY_LENGTH),
    lastSheetPrint,
    recentSheetPrints: sheetPrints.flatMap(readSheetPrint).slice(0, HISTORY_LENGTH),
    customPresets: readList(stored.customPresets, []),
  };
}

export const { load: loadPrintPreferences, persist: persistPrintPreferences } = preferenceFile({
  path: PRINT_PREFERENCES_FILE,
  label: 'print preferences',
  fallback: DEFAULT_PRINT_PREFERENCES,
  read: readPreferences,
});

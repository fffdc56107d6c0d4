import {
  formatForDualShot,
  formatForRatio,
  getAvailablePrintFormatsForPhoto,
  type PrintedShape,
} from '../export/paper/printFormats.ts';
import type { PrintChoices } from '../export/singlePrint.ts';
import { getViewfinderAspectRatio } from '../film/viewfinderAspect.ts';
import type { PrintFormat, PrintPreferences } from '../state/printPreferences.ts';
import { cropForMargin } from './printTools.ts';

/** The format that suits the photo's shape best. It is not always one of those that are offered. */
function inferPrintFormat(photo: PrintedShape): PrintFormat {
  if (photo.viewfinderMode === 'wide')
    return getViewfinderAspectRatio(photo) > 1 ? 'INSTAX_WIDE' : 'XIAOMI_POCKET';
  if (photo.customAspectRatio) return formatForRatio(photo.customAspectRatio);
  return (
    formatForDualShot(photo) ?? (photo.viewfinderMode === 'square' ? 'INSTAX_SQ' : 'INSTAX_MINI')
  );
}

/** The choices that a photo, or a queue that begins with it, starts with. The stored ones are never read. */
export function initialPrintChoices(photo: PrintedShape, isBorderless: boolean): PrintChoices {
  const offered = getAvailablePrintFormatsForPhoto(photo);
  const inferred = inferPrintFormat(photo);
  return {
    format: offered.includes(inferred) ? inferred : offered[0],
    cropMode: cropForMargin(isBorderless),
    orientation: 'portrait',
    marginMode: 'safe',
  };
}

/** No screen applies a preset. The stored preferences only name the one that the choices match. */
const PRINT_PRESETS = (
  [
    { key: 'classic-polaroid', orientation: 'portrait', marginMode: 'safe' },
    { key: 'borderless-4x6', orientation: 'portrait', marginMode: 'borderless' },
    { key: 'landscape-sheet', orientation: 'landscape', marginMode: 'safe' },
  ] as const
).map((preset) => ({ ...preset, format: 'INSTAX_MINI', cropMode: 'fit' }) as const);

const isSame = (a: PrintChoices, b: PrintChoices) =>
  a.format === b.format &&
  a.cropMode === b.cropMode &&
  a.orientation === b.orientation &&
  a.marginMode === b.marginMode;

/**
 * Returns the stored preferences with the current choices in them, or the same object if it has them
 * already. The printer, the histories and the custom presets are carried over.
 */
export function withPrintChoices(
  stored: PrintPreferences,
  choices: PrintChoices,
): PrintPreferences {
  const presets = [...PRINT_PRESETS, ...(stored.customPresets ?? [])];
  const lastPresetKey =
    presets.find((preset) => isSame(preset, choices))?.key ?? stored.lastPresetKey;
  if (isSame(stored, choices) && lastPresetKey === stored.lastPresetKey) return stored;
  return { ...stored, ...choices, lastPresetKey };
}

import { type StyleOption, styleOption } from '../../film/styleOption.ts';
import { textKey } from '../../localization/translate.ts';
import type { Size } from '../../platform/geometry.ts';
import type { PrintFormat, PrintOrientation } from '../../state/printPreferences.ts';
import type { StoredPhoto } from '../../state/storedPhoto.ts';

/** The resolution of every print file. */
export const PRINT_DPI = 300;
const POINTS_PER_PIXEL = 72 / PRINT_DPI;

/** The geometry of a printed card, in pixels at `PRINT_DPI`. */
interface PhysicalCardLayout {
  paperWidth: number;
  paperHeight: number;
  /** The width of the photo window. */
  photoSize: number;
  photoSizeHeight: number;
  sideInset: number;
  topInset: number;
  /** The height of the strip below the window. */
  signatureHeight: number;
  /** The frame below the strip. */
  bottomPadding: number;
}

const layout = (
  [paperWidth, paperHeight]: [number, number],
  [photoSize, photoSizeHeight]: [number, number],
  inset: number,
  signatureHeight: number,
): PhysicalCardLayout => ({
  paperWidth,
  paperHeight,
  photoSize,
  photoSizeHeight,
  sideInset: inset,
  topInset: inset,
  signatureHeight,
  bottomPadding: paperHeight - inset - photoSizeHeight - signatureHeight,
});

const FORMATS: Record<PrintFormat, { badge: string; layout: Readonly<PhysicalCardLayout> }> = {
  INSTAX_MINI: { badge: 'Mini', layout: layout([638, 1016], [544, 732], 47, 120) },
  INSTAX_SQ: { badge: 'Square', layout: layout([850, 1016], [732, 732], 59, 135) },
  INSTAX_WIDE: { badge: 'Wide', layout: layout([1276, 1016], [1169, 732], 53, 120) },
  XIAOMI_POCKET: { badge: 'Pocket', layout: layout([591, 900], [511, 650], 40, 110) },
};

export const PRINT_FORMAT_OPTIONS: readonly StyleOption<PrintFormat>[] = [
  styleOption('INSTAX_MINI', textKey('Instax Mini'), textKey('54×86mm standard')),
  styleOption('INSTAX_SQ', textKey('Instax SQ'), textKey('72×86mm square')),
  styleOption('INSTAX_WIDE', textKey('Instax Wide'), textKey('108×86mm landscape')),
  styleOption('XIAOMI_POCKET', textKey('Xiaomi Pocket'), textKey('50×76mm Zink')),
];

export const getPhysicalCardLayout = (format: PrintFormat) => FORMATS[format].layout;

/** The short name of a format. It is the same in every language. */
export const getPrintFormatBadge = (format: PrintFormat) => FORMATS[format].badge;

/** The page that holds one card at its true size, in whole points. */
export function getPrintPdfPageSize(format: PrintFormat, orientation?: PrintOrientation): Size {
  const { paperWidth, paperHeight } = getPhysicalCardLayout(format);
  const width = Math.round(paperWidth * POINTS_PER_PIXEL);
  const height = Math.round(paperHeight * POINTS_PER_PIXEL);
  return orientation === 'landscape' ? { width: height, height: width } : { width, height };
}

export type PrintedShape = Pick<
  StoredPhoto,
  'captureMode' | 'secondaryPath' | 'dualLayout' | 'viewfinderMode' | 'customAspectRatio'
>;

/** The card whose window is closest to a ratio of width over height. */
export const formatForRatio = (ratio: number): PrintFormat =>
  ratio > 1.2 ? 'INSTAX_WIDE' : ratio < 0.8 ? 'INSTAX_MINI' : 'INSTAX_SQ';

/** The card for a dual shot. Other photos, and a dual shot that lost a picture, have none. */
export function formatForDualShot(photo: PrintedShape): PrintFormat | undefined {
  if (photo.captureMode !== 'dual' || !photo.secondaryPath || !photo.dualLayout) return undefined;
  if (photo.dualLayout !== 'picture-in-picture') return 'INSTAX_WIDE';
  return photo.viewfinderMode === 'square' ? 'INSTAX_SQ' : 'INSTAX_MINI';
}

/** The formats that suit a photo's shape, in the order in which they are offered. */
export function getAvailablePrintFormatsForPhoto(
  photo: PrintedShape,
): [PrintFormat, ...PrintFormat[]] {
  const dual = formatForDualShot(photo);
  // Two pictures side by side would be too small on a Pocket card.
  if (dual) return dual === 'INSTAX_WIDE' ? [dual] : [dual, 'XIAOMI_POCKET'];
  if (photo.customAspectRatio) return [formatForRatio(photo.customAspectRatio), 'XIAOMI_POCKET'];
  if (photo.viewfinderMode === 'square') return ['INSTAX_SQ', 'XIAOMI_POCKET'];
  if (photo.viewfinderMode === 'mini') return ['INSTAX_MINI', 'XIAOMI_POCKET'];
  if (photo.viewfinderMode === 'wide') return ['INSTAX_WIDE', 'XIAOMI_POCKET'];
  return ['INSTAX_MINI', 'INSTAX_SQ', 'INSTAX_WIDE', 'XIAOMI_POCKET'];
}

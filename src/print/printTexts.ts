import { DrawingError } from '../drawing/drawing.ts';
import type { PrintCardStyle } from '../export/paper/printCard.ts';
import { toDisplayImageUri } from '../film/displayImageUri.ts';
import { FRAME_TEXTURE_OPTIONS } from '../film/frameOptions.ts';
import { t, tp } from '../localization/translate.ts';
import type { PhotoList } from '../state/storedPhoto.ts';

export const cropName = ({ cropMode }: PrintCardStyle) =>
  cropMode === 'fit' ? t('Fit') : t('Fill');

export const paperStyleName = ({ paperStyle }: PrintCardStyle) =>
  FRAME_TEXTURE_OPTIONS.find(({ key }) => key === paperStyle)?.label ?? paperStyle;

/**
 * The line under the screen's title, such as "SQ · Fill · borderless · Fine Linen". Where it wraps,
 * terms stay whole and each dot stays at the end of its line.
 */
export const printSubtitle = (style: PrintCardStyle) =>
  tp('{format} · {cropMode} · {marginMode} · {texture}', {
    format: style.format.replace('INSTAX_', '').replace('XIAOMI_', 'XM_'),
    cropMode: cropName(style),
    marginMode: style.isBorderless ? t('borderless') : t('safe margin'),
    texture: paperStyleName(style),
  }).replaceAll(/(?<!·) /g, '\u00a0');

/** Says which photo of the queue could not be read, if that is why a drawing failed. */
export function unreadablePhotoText(error: unknown, queue: PhotoList): string | undefined {
  if (!(error instanceof DrawingError)) return undefined;
  const index = queue.findIndex(({ path, secondaryPath }) =>
    [path, secondaryPath].some((picture) => toDisplayImageUri(picture) === error.what),
  );
  if (index < 0) return undefined;
  return queue.length === 1
    ? t('This photo could not be read.')
    : tp('Photo {number} could not be read.', { number: index + 1 });
}

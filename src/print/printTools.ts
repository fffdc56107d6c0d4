import type { PrintCardStyle } from '../export/paper/printCard.ts';
import { FRAME_TEXTURE_OPTIONS } from '../film/frameOptions.ts';
import type { PrintCropMode, PrintFormat } from '../state/printPreferences.ts';

// What each tool of the panel changes in the card's style.

export type StyleChange = Partial<
  Pick<PrintCardStyle, 'format' | 'cropMode' | 'isBorderless' | 'paperStyle'>
>;

/** The two tools that open a list of choices. */
export type PrintPicker = 'format' | 'texture';

export const formatChange = (format: PrintFormat): StyleChange => ({ format, cropMode: 'fill' });

export const cropChange = ({ cropMode }: PrintCardStyle): StyleChange => ({
  cropMode: cropMode === 'fit' ? 'fill' : 'fit',
});

/** A photo that is fitted into paper without a border would have white bars beside it. */
export const cropForMargin = (isBorderless: boolean): PrintCropMode =>
  isBorderless ? 'fill' : 'fit';

export const marginChange = ({ isBorderless }: PrintCardStyle): StyleChange => ({
  isBorderless: !isBorderless,
  cropMode: cropForMargin(!isBorderless),
});

/** The changes that are one tap away: the choices of the open picker, or else Crop and Margin. */
export function nextChanges(
  style: PrintCardStyle,
  picker: PrintPicker | undefined,
  formats: readonly PrintFormat[],
): StyleChange[] {
  if (picker === 'format') return formats.map(formatChange);
  if (picker === 'texture') return FRAME_TEXTURE_OPTIONS.map(({ key }) => ({ paperStyle: key }));
  return [cropChange(style), marginChange(style)];
}

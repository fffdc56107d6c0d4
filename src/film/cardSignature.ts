import { formatPhotoDateTime } from '../localization/photoDate.ts';
import type { MarkStyle } from '../state/storedPhoto.ts';
import type { AppThemePalette } from '../state/themePalettes.ts';
import type { WatermarkPreferences } from '../state/watermarkPreferences.ts';
import type { MascotVariant } from './mascotPicture.ts';

/** The content of the strip below the photo. Missing fields are not drawn. */
export interface CardSignature {
  appName?: string;
  mascot?: MascotVariant;
  dateText?: string;
  caption?: string;
  markStyle?: MarkStyle;
  /** The colour of the app name and the mascot. */
  brandTextColor: string;
  captionTextColor: string;
  dateTextColor: string;
}

export interface SignatureSource {
  preferences: WatermarkPreferences;
  /** The theme's palette, which colours the strip. Without one the colours stay as given. */
  palette?: Pick<AppThemePalette, 'mascot' | 'accentStrong'>;
  /** In milliseconds. Defaults to now. */
  capturedAt?: number;
  showDate?: boolean;
  disableBrandIcon?: boolean;
  mascotVariant?: MascotVariant;
  caption?: string;
  markStyle?: MarkStyle;
  brandTextColor?: string;
  captionTextColor?: string;
  dateTextColor?: string;
}

/** These colours are placeholders for the theme's colour. */
const THEMED_BRAND_COLORS = ['#FF5F57', '#5f5b52', '#000000'];
const THEMED_DATE_COLORS = ['#FF5F57', '#66645d', '#000000'];

/** Builds a card's signature strip from the watermark settings and the theme. */
export function cardSignature(source: SignatureSource): CardSignature {
  const { preferences, palette, caption, markStyle, showDate = true } = source;
  const {
    brandTextColor = '#5f5b52',
    captionTextColor = '#6f6a60',
    dateTextColor = '#66645d',
    mascotVariant = palette?.mascot ?? 'girl',
  } = source;
  const themed = (color: string, themedColors: readonly string[]) =>
    palette && themedColors.includes(color) ? palette.accentStrong : color;
  const watermark = preferences.isCustomWatermarkEnabled;
  return {
    appName: (watermark && preferences.showAppName && preferences.customAppName) || undefined,
    mascot:
      watermark && preferences.showMascot && !source.disableBrandIcon ? mascotVariant : undefined,
    dateText:
      watermark && preferences.showDate && showDate
        ? formatPhotoDateTime(source.capturedAt)
        : undefined,
    caption,
    markStyle,
    brandTextColor: themed(brandTextColor, THEMED_BRAND_COLORS),
    captionTextColor,
    dateTextColor: themed(dateTextColor, THEMED_DATE_COLORS),
  };
}

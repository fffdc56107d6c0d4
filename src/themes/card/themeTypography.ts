/*
 * Turns a card's theme, variant and watermark settings into the text and stamp nodes drawn over
 * its artwork. `themeSignature` first decides which watermark parts exist, and `themeTypography`
 * then places them. With baked text it adds only name, brand, date and stamp; otherwise it also
 * writes title and greeting. Slots and sizes stay in variant pixels until `textBlock` or
 * `scaleRect` multiplies them by `scale`, so a value that bypasses both, such as the halo, has to
 * be scaled where it is made.
 */
import type { DrawingNode, Font, Rect, Text } from '../../drawing/drawing.ts';
import type { MascotVariant } from '../../film/mascotPicture.ts';
import { getResolvedAppLanguage } from '../../localization/languages.ts';
import { formatPhotoDate, formatPhotoDateTime } from '../../localization/photoDate.ts';
import { t } from '../../localization/translate.ts';
import type { StoredPhoto } from '../../state/storedPhoto.ts';
import {
  resolvePhotoWatermarkPreferences,
  type WatermarkPreferences,
} from '../../state/watermarkPreferences.ts';
import type { SeriesTheme } from '../catalog/seriesTheme.ts';
import type { ThemeVariant } from '../catalog/themeVariant.ts';
import { mascotStamp, stampBeside } from './mascotStamp.ts';
import { scaleRect } from './scaleRect.ts';

/** The value of `useAppearanceContext()` fits. */
export interface CardAppearance {
  themePalette: { mascot: MascotVariant };
  watermarkPreferences: WatermarkPreferences;
}

/** The parts of the watermark that are switched on. */
export interface ThemeSignature {
  /**
   * An undefined field means that this part is off, and the code below then draws nothing for it.
   */
  brand?: string;
  capturedAt?: number;
  mascot?: MascotVariant;
}

export function themeSignature(
  photo: StoredPhoto,
  { themePalette, watermarkPreferences }: CardAppearance,
): ThemeSignature {
  const watermark = resolvePhotoWatermarkPreferences(photo, watermarkPreferences);
  if (!watermark.isCustomWatermarkEnabled) return {};
  // A custom name of spaces only trims to an empty string, so the translated app name takes its
  // place. The date falls back to `createdAt` when the photo has no capture time.
  return {
    brand: watermark.showAppName ? watermark.customAppName.trim() || t('Vesklume') : undefined,
    capturedAt: watermark.showDate ? (photo.capturedAt ?? photo.createdAt) : undefined,
    mascot: watermark.showMascot ? themePalette.mascot : undefined,
  };
}

/** A series' title and greeting in the app's language. */
export const seriesTexts = (theme: SeriesTheme) =>
  theme.locales?.[getResolvedAppLanguage()] ?? {
    title: t(theme.title),
    greeting: t(theme.greeting),
  };

/** The live texts and the mascot stamp of a series card. Artwork with baked text has its own title and greeting. */
export function themeTypography(
  theme: SeriesTheme,
  variant: ThemeVariant,
  scale: number,
  signature: ThemeSignature,
): DrawingNode[] {
  const { photo, signatureY: y, stamp } = variant;
  const { brand, mascot } = signature;
  const ink = theme.signatureInk;
  const date = dateText(theme, signature.capturedAt);
  // The fallback slots split the photo's width with a gap between them: under a photo 1000 wide,
  // the brand covers 0 to 430 and the date 460 to 1000, ending at the photo's right edge.
  const brandSlot = variant.brand ?? { x: photo.x, y, width: 0.43 * photo.width, height: 42 };
  const dateSlot = variant.date ?? {
    x: photo.x + 0.46 * photo.width,
    y,
    width: 0.54 * photo.width,
    height: 42,
  };
  const brandBlock = textBlock(brand, brandSlot, 29, scale, { color: ink, align: 'left' });

  if (variant.bakedText) {
    // At a width of 1080 the limit is 1836, so a height of 1920 counts as a story and 1440 does
    // not.
    const isStory = variant.height > 1.7 * variant.width;
    const dateSize = theme.completeCollection ? (isStory ? 42 : 32) : 27;
    const { name } = variant;
    // Some cards have so little room under the photo that the stamp would lie over the name or the date.
    const texts = [brand && name, date && dateBox(date, dateSlot, dateSize)].filter((box) => !!box);
    // Each box is handled in turn, starting from the stamp position that the previous one left.
    // Without texts the stamp keeps its own box.
    const stampBox = stamp && texts.reduce(stampBeside, stamp);
    const hasStamp = mascot && stampBox && !variant.hideMascot && !theme.pro;
    const nameLook: TextLook = {
      color: ink,
      align: name?.align,
      maxLines: 2,
      balanced: 'loneLetter',
    };
    return [
      ...(hasStamp ? [mascotStamp(mascot, ink, scaleRect(stampBox, scale))] : []),
      ...(name ? textBlock(brand, name, 36, scale, nameLook) : []),
      ...(variant.dynamicBrand ? brandBlock : []),
      ...textBlock(date, dateSlot, dateSize, scale, { color: ink, align: 'center' }),
    ];
  }

  const { title, greeting } = seriesTexts(theme);
  const heading = { align: 'center', ...headingType(theme, scale) } as const;
  return [
    ...textBlock(title, variant.title, theme.adaptive ? 100 : 36, scale, {
      ...heading,
      color: theme.ink,
    }),
    ...textBlock(greeting, variant.greeting, theme.adaptive ? 40 : 36, scale, {
      ...heading,
      color: theme.greetingInk ?? theme.ink,
      maxLines: 2,
    }),
    ...brandBlock,
    ...textBlock(date, dateSlot, 27, scale, { color: ink, align: 'right' }),
  ];
}

/** Only the framed series have room for the time of day. */
function dateText(theme: SeriesTheme, capturedAt: number | undefined) {
  // Compares with undefined, so a timestamp of 0 still gives a date.
  if (capturedAt === undefined) return undefined;
  const isDayOnly = theme.adaptive || theme.mascotCollection || theme.completeCollection;
  return isDayOnly ? formatPhotoDate(capturedAt) : formatPhotoDateTime(capturedAt);
}

/** The box that a centred date covers, estimated from the average width and the height of its digits. */
function dateBox(date: string, slot: Rect, fontSize: number): Rect {
  // Ten characters at size 27 give a box 145.8 by 20.25; in a slot of 200 by 42 it starts 27.1
  // from the left and 10.875 from the top.
  const width = 0.54 * fontSize * date.length;
  const height = 0.75 * fontSize;
  return {
    x: slot.x + (slot.width - width) / 2,
    y: slot.y + (slot.height - height) / 2,
    width,
    height,
  };
}

interface TextLook extends Pick<Text, 'color' | 'align' | 'maxLines' | 'balanced' | 'halo'> {
  font?: Omit<Font, 'size'>;
}

const HAND_FONTS = {
  en: 'PatrickHand-Regular',
  'zh-CN': 'MaShanZheng-Regular',
  ja: 'KleeOne-Regular',
};

function headingType(
  { fontStyle = 'hand' }: SeriesTheme,
  scale: number,
): Pick<TextLook, 'font' | 'halo'> {
  const language = getResolvedAppLanguage();
  const heavy = { family: 'system', weight: 800 };
  if (fontStyle === 'bold') return { font: heavy };
  if (fontStyle === 'rounded')
    return { font: heavy, halo: { dy: 2 * scale, blur: scale / 2, color: '#2249B1' } };
  // The serif family serves English only; a serif series in Chinese or Japanese takes that
  // language's hand font.
  return {
    font: {
      family: fontStyle === 'serif' && language === 'en' ? 'serif' : HAND_FONTS[language],
      weight: 400,
    },
  };
}

/** A text in the middle of its slot's height, shrunk until it fits. `slot` and `nominalSize` are in variant pixels. */
function textBlock(
  text: string | undefined,
  slot: Rect,
  nominalSize: number,
  scale: number,
  { font = { family: 'system', weight: 400 }, ...look }: TextLook,
): Text[] {
  // A slot of height 0 means that the card has no place for this text. Leaving here also keeps
  // `size` from becoming 0, by which the line height is divided.
  if (!text || slot.height === 0) return [];
  // A slot 42 high caps the size at 32.76, so a nominal 36 shrinks to that while 29 stays. The
  // line height is relative to this size: 42 / 32.76, about 1.28, in the first case and 1.18 in
  // the second.
  const size = Math.min(nominalSize, 0.78 * slot.height);
  return [
    {
      kind: 'text',
      text,
      ...scaleRect(slot, scale),
      place: 'middle',
      font: { ...font, size: size * scale },
      lineHeight: Math.min(1.18 * nominalSize, slot.height) / size,
      maxLines: 1,
      minScale: 0.35,
      ...look,
    },
  ];
}

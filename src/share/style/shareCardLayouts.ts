import { type StyleOption, styleOption } from '../../film/styleOption.ts';
import { textKey } from '../../localization/translate.ts';

/** The layouts that also have a full-photo form, written with the suffix "_FULL". */
const FULL_PHOTO_BASES = [
  'PHOTO_STRIP',
  'GLASS_BORDERLESS',
  'BRAND_GLASS',
  'BRAND_FROSTED_GLASS',
  'BRAND_BORDERLESS',
] as const;

type FullPhotoBase = (typeof FULL_PHOTO_BASES)[number];

/** How the card sits on the share canvas. A key that begins with "SERIES_" names a series theme. */
export type ShareCardLayoutKey =
  | 'POLAROID'
  | 'POLAROID_SQUARE'
  | 'INSTANT_FILM'
  | FullPhotoBase
  | `${FullPhotoBase}_FULL`
  | `SERIES_${string}`;

/** Returns the key without its "_FULL" suffix. Series theme keys stay as they are. */
export const getBaseShareCardLayout = (key: ShareCardLayoutKey): ShareCardLayoutKey =>
  FULL_PHOTO_BASES.find((base) => key === `${base}_FULL`) ?? key;

/** Returns the full-photo form of a layout if it is asked for and exists, else the base layout. */
export function withFullPhotoShareLayout(
  key: ShareCardLayoutKey,
  fullPhoto: boolean,
): ShareCardLayoutKey {
  const base = getBaseShareCardLayout(key);
  const withForm = FULL_PHOTO_BASES.find((candidate) => candidate === base);
  return fullPhoto && withForm ? `${withForm}_FULL` : base;
}

/** Whether the photo fills the canvas, without margins or backdrop. Brand layouts always do. */
export function isFullPhotoShareLayout(key: ShareCardLayoutKey): boolean {
  const base = getBaseShareCardLayout(key);
  return base !== key || base.startsWith('BRAND_');
}

/** Whether the signature lies on a glass bar over the photo. */
export const isGlassShareLayout = (key: ShareCardLayoutKey): boolean =>
  ['GLASS_BORDERLESS', 'BRAND_GLASS', 'BRAND_FROSTED_GLASS'].includes(getBaseShareCardLayout(key));

export const SELECTABLE_SHARE_CARD_LAYOUT_OPTIONS: readonly StyleOption<ShareCardLayoutKey>[] = [
  styleOption(
    'POLAROID',
    textKey('Classic Card'),
    textKey('Instant-photo frame with signature area'),
  ),
  styleOption(
    'POLAROID_SQUARE',
    textKey('Classic Square'),
    textKey('Classic instant card with sharp corners'),
  ),
  styleOption(
    'INSTANT_FILM',
    textKey('Instant Film'),
    textKey('Physical instant-film proportions with a square photo window'),
  ),
  styleOption(
    'PHOTO_STRIP',
    textKey('Borderless'),
    textKey('Photo-first card without an outer frame'),
  ),
  styleOption('BRAND_GLASS', textKey('Brand Glass'), textKey('Signature logo on a glass bar')),
  styleOption(
    'BRAND_FROSTED_GLASS',
    textKey('Brand Frosted Glass'),
    textKey('Signature logo on a frosted glass bar'),
  ),
  styleOption(
    'BRAND_BORDERLESS',
    textKey('Brand Borderless'),
    textKey('Signature logo over the photo'),
  ),
];

import type { StoredPhoto } from '../state/storedPhoto.ts';
import type { AppThemePalette } from '../state/themePalettes.ts';
import {
  resolvePhotoWatermarkPreferences,
  type WatermarkPreferences,
} from '../state/watermarkPreferences.ts';
import { type CardSignature, cardSignature } from './cardSignature.ts';
import type { FrameTextureVariant } from './framePaperTexture.ts';
import { FRAME_TEXTURES, FRAME_THEMES, PRINT_PAPER_COLORS } from './frameStyleTable.ts';
import type { PolaroidCard } from './polaroidFrame.ts';

export type FrameThemeKey = keyof typeof FRAME_THEMES;
export type FrameTextureKey = keyof typeof FRAME_TEXTURES;

interface FrameTextureConfig {
  variant: FrameTextureVariant;
  paperColor?: string;
}

/** Classic white for a photo without a frame of its own. */
export const getFrameThemeConfig = (key = 'CLASSIC_WHITE') =>
  FRAME_THEMES[key as FrameThemeKey] ?? FRAME_THEMES.CLASSIC_WHITE;

/** Smooth for a photo without a paper of its own. */
export const getFrameTextureConfig = (key = 'SMOOTH'): FrameTextureConfig =>
  FRAME_TEXTURES[key as FrameTextureKey] ?? FRAME_TEXTURES.SMOOTH;

/** The colour of a texture's paper on a printed frame. An unknown key gets a neutral paper. */
export const getPrintFramePaperColor = (key = 'SMOOTH'): string =>
  PRINT_PAPER_COLORS[key as FrameTextureKey] ?? '#F6F3EC';

type FramedPhoto = Pick<StoredPhoto, 'frameThemeKey' | 'frameTextureKey'>;

/** The frame and the paper that were chosen for a photo. */
export function frameStyle({ frameThemeKey, frameTextureKey }: FramedPhoto) {
  const { frameColor, frameRadius, textScale } = getFrameThemeConfig(frameThemeKey);
  const { variant, paperColor } = getFrameTextureConfig(frameTextureKey);
  const isBorderless = frameColor === 'transparent';
  return {
    isBorderless,
    frameBackgroundColor: paperColor ?? (isBorderless ? '#FFFFFF' : frameColor),
    photoBackgroundColor: 'transparent',
    frameTexture: variant,
    frameRadius,
    textScale,
  } satisfies Partial<PolaroidCard>;
}

/**
 * Returns the signature of a photo's card. The photo's own watermark settings override the app's.
 */
export function photoSignature(
  photo: StoredPhoto,
  palette: Pick<AppThemePalette, 'mascot' | 'accentStrong'>,
  preferences: WatermarkPreferences,
): CardSignature {
  const { brandTextColor, captionTextColor, dateTextColor } = getFrameThemeConfig(
    photo.frameThemeKey,
  );
  return cardSignature({
    preferences: resolvePhotoWatermarkPreferences(photo, preferences),
    palette,
    capturedAt: photo.capturedAt ?? photo.createdAt,
    caption: photo.caption,
    markStyle: photo.markStyle,
    brandTextColor,
    captionTextColor,
    dateTextColor,
  });
}

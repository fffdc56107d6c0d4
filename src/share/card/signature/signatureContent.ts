import { cardSignature } from '../../../film/cardSignature.ts';
import type { MascotVariant } from '../../../film/mascotPicture.ts';
import type { StoredPhoto } from '../../../state/storedPhoto.ts';
import { resolvePhotoWatermarkPreferences } from '../../../state/watermarkPreferences.ts';
import type { ShareCardOptions } from '../shareCardOptions.ts';

export type SignatureStyle = 'classic' | 'brand' | 'glass' | 'brand-glass' | 'brand-frosted-glass';

/** What a share card's signature says. A missing part is not drawn. */
export interface SignatureContent {
  appName?: string;
  mascot?: MascotVariant;
  /** The brand layouts draw one mark in place of both the name and the mascot. */
  brandMark?: MascotVariant;
  dateText?: string;
  caption?: string;
  /** The colour of the name, the mascot and the date. */
  accentColor: string;
  captionColor: string;
}

/** The photo's own watermark settings win over the app's. */
export function signatureContent(
  photo: StoredPhoto,
  { themePalette, watermarkPreferences }: ShareCardOptions['appearance'],
  captionColor: string,
): SignatureContent {
  const preferences = resolvePhotoWatermarkPreferences(photo, watermarkPreferences);
  const { appName, mascot, dateText } = cardSignature({
    preferences,
    palette: themePalette,
    capturedAt: photo.capturedAt ?? photo.createdAt,
  });
  const isBranded =
    preferences.isCustomWatermarkEnabled && (preferences.showAppName || preferences.showMascot);
  return {
    appName,
    mascot,
    brandMark: isBranded ? themePalette.mascot : undefined,
    dateText,
    caption: photo.caption,
    accentColor: themePalette.accentStrong,
    captionColor,
  };
}

import { getResolvedAppLanguage } from '../localization/languages.ts';
import { getContentRevision } from './contentRevision.ts';
import type { StoredPhoto } from './storedPhoto.ts';
import { normalizeWatermarkAppName, type WatermarkPreferences } from './watermarkPreferences.ts';

/**
 * Increase it when cards are drawn differently, so that every stored card image is rendered again.
 */
export const PREVIEW_CARD_RENDER_VERSION = 18;

/** The inputs with which a card image was rendered. */
export interface CardRenderIdentity {
  rendererSchemaVersion: number;
  contentRevision: number;
  themePaletteId?: string;
  watermarkVersion?: string;
  /** The language of the date on the card, unless it is English. */
  dateLanguage?: string;
}

export function getWatermarkVersionString(preferences: WatermarkPreferences): string {
  const { isCustomWatermarkEnabled, showAppName, showMascot, showDate, customAppName } =
    preferences;
  const flags = [isCustomWatermarkEnabled, showAppName, showMascot, showDate];
  return [...flags.map((on) => (on ? '1' : '0')), normalizeWatermarkAppName(customAppName)].join(
    '_',
  );
}

export const buildCardRenderIdentity = (
  photo: Pick<StoredPhoto, 'contentRevision'>,
  themePaletteId?: string,
  watermark?: WatermarkPreferences,
): CardRenderIdentity => {
  const language = getResolvedAppLanguage();
  return {
    rendererSchemaVersion: PREVIEW_CARD_RENDER_VERSION,
    contentRevision: getContentRevision(photo),
    themePaletteId,
    watermarkVersion: watermark && getWatermarkVersionString(watermark),
    dateLanguage: watermark?.showDate && language !== 'en' ? language : undefined,
  };
};

/** Such as `18_r3_girl_1_1_1_1_Vesklume`. */
export const formatCardRenderIdentity = (identity: CardRenderIdentity): string =>
  [
    identity.rendererSchemaVersion,
    `r${identity.contentRevision}`,
    identity.themePaletteId,
    identity.watermarkVersion,
    identity.dateLanguage,
  ]
    .filter(Boolean)
    .join('_');

/** What to store in `previewCardRenderVersion` together with a new card picture. */
export const getPreviewCardRenderVersion = (
  themePaletteId: string | undefined,
  watermark?: WatermarkPreferences,
  contentRevision?: number,
): string =>
  formatCardRenderIdentity(buildCardRenderIdentity({ contentRevision }, themePaletteId, watermark));

/** Whether the stored card picture still shows the photo as it would be drawn now. */
export function isCardRenderIdentityCurrent(
  photo: StoredPhoto,
  themePaletteId?: string,
  watermark?: WatermarkPreferences,
): boolean {
  if (!photo.cardRenderedPath) return false;
  const revision = getContentRevision(photo);
  // A finished card keeps its theme and watermark until its content changes.
  if (photo.savedCardRevision === revision) return true;
  const stored = photo.previewCardRenderVersion;
  if (!stored) return false;

  // A caller that passes no theme or watermark accepts any.
  const matches = (wanted: string) =>
    stored === wanted || (!watermark && stored.startsWith(`${wanted}_`));
  if (matches(formatCardRenderIdentity(buildCardRenderIdentity(photo, themePaletteId, watermark))))
    return true;

  // Cards of the first versions carry no revision.
  if (revision !== 0 || stored.startsWith(`${PREVIEW_CARD_RENDER_VERSION}_r`)) return false;
  const parts = [themePaletteId, watermark && getWatermarkVersionString(watermark)];
  return matches([PREVIEW_CARD_RENDER_VERSION, ...parts.filter(Boolean)].join('_'));
}

export const getPhotoCardRenderedPath = (
  photo: StoredPhoto,
  themePaletteId?: string,
  watermark?: WatermarkPreferences,
): string | undefined =>
  isCardRenderIdentityCurrent(photo, themePaletteId, watermark)
    ? photo.cardRenderedPath
    : undefined;

import type { ShareCanvasRatioKey } from '../../card/canvasRatios.ts';
import { getViewfinderAspectRatio } from '../../film/viewfinderAspect.ts';
import { getResolvedAppLanguage } from '../../localization/languages.ts';
import type { StoredPhoto } from '../../state/storedPhoto.ts';
import { getThemeVariant } from '../catalog/getThemeVariant.ts';
import type { SeriesTheme } from '../catalog/seriesTheme.ts';
import type { ThemeVariant } from '../catalog/themeVariant.ts';

/**
 * The variant of a series for a photo and a canvas ratio, in the app's language. Returns nothing when the
 * series lacks it, so that a screen can show a failure instead of crashing while it renders.
 */
export function findPhotoVariant(
  theme: SeriesTheme,
  photo: StoredPhoto,
  ratio: ShareCanvasRatioKey | undefined,
): ThemeVariant | undefined {
  try {
    const aspect = getViewfinderAspectRatio(photo, photo.sourceAspectRatio);
    return getThemeVariant(theme, aspect, ratio, getResolvedAppLanguage());
  } catch (error) {
    console.warn('Failed to find a theme variant:', error);
    return undefined;
  }
}

import { useMemo } from 'react';
import { getViewfinderAspectRatio } from '../../film/viewfinderAspect.ts';
import { t } from '../../localization/translate.ts';
import { useAppearanceContext } from '../../state/contexts/appearance.tsx';
import type { StoredPhoto } from '../../state/storedPhoto.ts';
import { PictureTile } from '../../ui/controls/PictureTile.tsx';
import { findPhotoVariant } from '../card/photoVariant.ts';
import { themeSeriesDrawing } from '../card/themeSeriesDrawing.ts';
import { seriesTexts } from '../card/themeTypography.ts';
import { useDrawingLoad } from '../card/useDrawingLoad.ts';
import type { SeriesTheme } from '../catalog/seriesTheme.ts';
import type { ThemeVariant } from '../catalog/themeVariant.ts';
import { ThemeSample } from './ThemeSample.tsx';

/** The width that a thumbnail is painted for, in CSS pixels. It is stretched a little to fill its tile. */
const THUMBNAIL_WIDTH = 176;

interface ThemeTileProps {
  theme: SeriesTheme;
  photo: StoredPhoto;
  selected: boolean;
  /** This series' artwork is being downloaded. */
  busy: boolean;
  onPress(): void;
  onPreview(): void;
}

export function ThemeTile({ theme, photo, selected, busy, onPress, onPreview }: ThemeTileProps) {
  const appearance = useAppearanceContext();
  const drawing = useMemo(() => {
    const variant = thumbnailVariant(theme, photo);
    const isWide = getViewfinderAspectRatio(photo, photo.sourceAspectRatio) > 1;
    return variant && themeSeriesDrawing({ theme, variant, photo, appearance, fillsSlot: !isWide });
  }, [theme, photo, appearance]);
  const load = useDrawingLoad();
  const hasFailed = load.state === 'failed';
  return (
    <PictureTile
      name={seriesTexts(theme).title}
      picture={<ThemeSample drawing={drawing} load={load} width={THUMBNAIL_WIDTH} label="" />}
      selected={selected}
      busy={busy}
      chooseLabel={t('Choose')}
      previewLabel={t('Preview')}
      onChoose={() => {
        if (hasFailed) load.retry();
        onPress();
      }}
      onPreview={onPreview}
      onPicturePress={hasFailed ? load.retry : onPreview}
    />
  );
}

/** The square card with its small thumbnail file in place of the full artwork. */
function thumbnailVariant(theme: SeriesTheme, photo: StoredPhoto): ThemeVariant | undefined {
  const variant = findPhotoVariant(theme, { ...photo, customAspectRatio: 1 }, 'SQUARE_1_1');
  if (!variant) return undefined;
  const frame = variant.thumbnail ?? theme.thumbnail;
  // A JPEG has no transparent window, so the photo has to lie on top of it.
  return {
    ...variant,
    frame,
    photoAboveArtwork: variant.photoAboveArtwork || frame.file.endsWith('.jpg'),
  };
}

/*
 * Shows one series at a time in the whole window and lets the user choose it from the footer. The
 * open page and the progress of a choice belong to the owner and arrive as props, while browsing,
 * choosing and closing go back through callbacks. Each page builds a drawing, either from the
 * finished picture of the series or from the card variant found for the photo, fits it into the
 * room between the bars and hands it to `ThemeSample`. Loading that drawing is tracked per page,
 * apart from the download that a choice starts.
 */
import { useMemo } from 'react';
import type { ShareCanvasRatioKey } from '../../card/canvasRatios.ts';
import { themeAssetSource } from '../../downloads/ensureThemeAsset.ts';
import type { ThemeAsset } from '../../downloads/themeAsset.ts';
import type { Drawing } from '../../drawing/drawing.ts';
import { t } from '../../localization/translate.ts';
import { hasMouse } from '../../platform/hasMouse.ts';
import { useAppearanceContext } from '../../state/contexts/appearance.tsx';
import type { StoredPhoto } from '../../state/storedPhoto.ts';
import { Button } from '../../ui/controls/Button.tsx';
import { Icon } from '../../ui/icons/Icon.tsx';
import { closeIcon } from '../../ui/icons/icons.ts';
import { useAppWindowDimensions } from '../../ui/layout/AdaptiveSurface.tsx';
import { isLowWindow } from '../../ui/layout/layoutMetrics.ts';
import { Modal } from '../../ui/modals/Modal.tsx';
import { PhotoPager } from '../../workspace/PhotoPager.tsx';
import { findPhotoVariant } from '../card/photoVariant.ts';
import { themeSeriesDrawing } from '../card/themeSeriesDrawing.ts';
import { seriesTexts } from '../card/themeTypography.ts';
import { useDrawingLoad } from '../card/useDrawingLoad.ts';
import type { SeriesTheme } from '../catalog/seriesTheme.ts';
import css from './ThemeFullscreenPreview.module.css';
import { ThemeSample } from './ThemeSample.tsx';
import type { ThemeChoiceState } from './themeChoice.ts';

/** The room that the style sheet gives the header and the footer: above and below, or beside in a low window. */
const BARS_HEIGHT = 168;
const SIDE_WIDTH = 260;

interface PageProps {
  photo: StoredPhoto;
  outputRatio: ShareCanvasRatioKey;
}

/**
 * `pending` keeps the footer's button busy, and `failed` replaces the browsing hint with the error
 * text. Both describe the owner's running choice, not the loading of the pictures on the pages.
 */
interface ThemeFullscreenPreviewProps extends PageProps, ThemeChoiceState {
  themes: readonly SeriesTheme[];
  /**
   * Counts from 0 and must lie inside `themes`, because the current series is read from it without
   * a check. The header adds 1, so index 0 of 12 series reads "1 / 12".
   */
  index: number;
  /** The current card layout. */
  selected: string;
  onBrowse(index: number): void;
  onSelect(theme: SeriesTheme): void;
  onClose(): void;
}

/** Pages through the series in the whole window, each with the user's photo on the card that it would get. */
export function ThemeFullscreenPreview(props: ThemeFullscreenPreviewProps) {
  const { themes, index, photo, outputRatio, selected, pending, failed, onClose } = props;
  const pages = useMemo(() => themes.map((theme) => ({ id: theme.key, theme })), [themes]);
  const theme = themes[index] as SeriesTheme;
  // A failure comes before the selected mark, so a series that is already on the card can still
  // offer a retry. `failed` is compared by identity and must be the same object as in `themes`.
  const action =
    failed === theme ? t('Retry') : theme.key === selected ? t('Selected') : t('Choose');

  return (
    <Modal open aria-label={t('Theme preview')} onClose={onClose} onClosed={onClose}>
      <div className={css.preview}>
        <header className={css.header}>
          <button type="button" className={css.close} aria-label={t('Close')} onClick={onClose}>
            <Icon icon={closeIcon} />
          </button>
          <div>
            <h2>{t('Theme preview')}</h2>
            <p>{`${index + 1} / ${themes.length}`}</p>
          </div>
        </header>
        <div className={css.pages}>
          <PhotoPager
            photos={pages}
            index={index}
            onMove={props.onBrowse}
            label={t('Theme Series')}
          >
            {(page, distance) =>
              distance <= 1 && (
                <PreviewImage
                  theme={page.theme}
                  photo={photo}
                  outputRatio={outputRatio}
                  isCurrent={distance === 0}
                />
              )
            }
          </PhotoPager>
        </div>
        <footer className={css.footer}>
          <div aria-live="polite">
            <h3>{seriesTexts(theme).title}</h3>
            {failed ? (
              <p role="alert" className={css.error}>
                {t('Theme could not be loaded. Check your connection and retry.')}
              </p>
            ) : (
              <p>{hasMouse() ? t('Scroll to browse themes') : t('Swipe to browse themes')}</p>
            )}
          </div>
          <Button busy={!!pending} onClick={() => props.onSelect(theme)}>
            {action}
          </Button>
        </footer>
      </div>
    </Modal>
  );
}

/**
 * Draws one page. The pager renders it only at a distance of 1 or less, so distant series build no
 * drawing, and the retry button is limited to the current page.
 */
function PreviewImage({
  theme,
  photo,
  outputRatio,
  isCurrent,
}: PageProps & { theme: SeriesTheme; isCurrent: boolean }) {
  const appearance = useAppearanceContext();
  // A finished picture wins over the card and does not depend on the photo. Without one, a photo
  // that has no variant leaves the drawing undefined; `ThemeSample` then shows its failure text
  // and the aspect below falls back to 1.
  const drawing = useMemo(() => {
    if (theme.preview) return previewPicture(theme, theme.preview);
    const variant = findPhotoVariant(theme, photo, outputRatio);
    return variant && themeSeriesDrawing({ theme, variant, photo, appearance });
  }, [theme, photo, outputRatio, appearance]);
  const load = useDrawingLoad();
  const { width, height, insets } = useAppWindowDimensions();
  const isLow = isLowWindow(width, height);
  // The header and the footer take their room from one direction only: from the width in a low
  // window, otherwise from the height.
  const pageWidth = width - insets.left - insets.right - (isLow ? SIDE_WIDTH : 0);
  const pageHeight = height - insets.top - insets.bottom - (isLow ? 0 : BARS_HEIGHT);
  const aspect = drawing ? drawing.width / drawing.height : 1;
  // The largest whole width at which the card fits both ways, with margins of 32 across and 16
  // down. A page of 390 by 676 and an aspect of 0.75 give min(358, 495) = 358. The lower bound of
  // 1 keeps the width positive when the window is smaller than its bars and margins.
  const shown = Math.floor(Math.max(1, Math.min(pageWidth - 32, (pageHeight - 16) * aspect)));
  return (
    <div className={css.page}>
      <div className={css.card} style={{ width: shown }}>
        <ThemeSample drawing={drawing} load={load} width={shown} label={seriesTexts(theme).title} />
        {load.state === 'failed' && isCurrent && (
          <button
            type="button"
            className={css.retry}
            aria-label={t('Preview unavailable. Tap to retry.')}
            onClick={({ currentTarget }) => {
              // This button is about to go, so the pager takes the focus.
              currentTarget.closest<HTMLElement>('[tabindex]')?.focus({ preventScroll: true });
              load.retry();
            }}
          />
        )}
      </div>
    </div>
  );
}

/** A series may bring a finished picture to show in place of the card. */
function previewPicture(
  { background, previewAspect = 0.8 }: SeriesTheme,
  asset: ThemeAsset,
): Drawing {
  // The drawing's own units are arbitrary, since only their ratio sets the shape on screen. With
  // the default of 0.8 the drawing is 0.8 by 1, and a shown width of 320 gives a height of 400.
  const size = { width: previewAspect, height: 1 };
  return {
    ...size,
    background,
    children: [{ kind: 'image', source: themeAssetSource(asset), x: 0, y: 0, ...size }],
  };
}

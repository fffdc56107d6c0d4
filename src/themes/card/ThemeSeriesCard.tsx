import { useCallback, useEffect, useRef } from 'react';
import { DrawingView } from '../../drawing/DrawingView.tsx';
import type { Drawing } from '../../drawing/drawing.ts';
import { t } from '../../localization/translate.ts';
import type { Size } from '../../platform/geometry.ts';
import { Spinner } from '../../ui/controls/Spinner.tsx';
import type { SeriesTheme } from '../catalog/seriesTheme.ts';
import css from './ThemeSeriesCard.module.css';
import { registerFailedThemeSurface } from './themeSurfaces.ts';
import { useDrawingLoad } from './useDrawingLoad.ts';
import { useThemeLoadStatus } from './useThemeLoadStatus.ts';

/** The size is in CSS pixels. */
interface ThemeSeriesCardProps extends Size {
  theme: SeriesTheme;
  /** From `themeSeriesDrawing`. Missing when the series has no variant for the photo and ratio. */
  drawing: Drawing | undefined;
  label: string;
  /** Device pixels per CSS pixel. */
  pixelRatio?: number;
  onShown?(): void;
}

/**
 * Shows a series card, with a loading panel until it has been painted once and a failure panel with Retry.
 * Give it a new `key` for each variant and photo. Any other change keeps the painted card until the next is ready.
 */
export function ThemeSeriesCard({
  theme,
  drawing,
  width,
  height,
  label,
  pixelRatio,
  onShown,
}: ThemeSeriesCardProps) {
  const { attempt, state, setState, retry: reload } = useDrawingLoad();
  const { slow, timedOut } = useThemeLoadStatus(state === 'loading', attempt);
  const hasFailed = state === 'failed' || timedOut || !drawing;

  const card = useRef<HTMLDivElement>(null);
  const retry = useCallback(() => {
    // Both Retry buttons go with the failure, so the card takes the focus.
    card.current?.focus({ preventScroll: true });
    reload();
  }, [reload]);

  useEffect(
    () => (hasFailed ? registerFailedThemeSurface(theme.key, retry) : undefined),
    [hasFailed, theme.key, retry],
  );

  return (
    <div
      ref={card}
      tabIndex={-1}
      className={css.card}
      style={{ width, height, background: theme.background, color: theme.ink }}
    >
      {drawing && (
        <DrawingView
          key={attempt}
          inWorker
          pixelRatio={pixelRatio}
          drawing={drawing}
          width={width}
          label={state === 'shown' ? label : ''}
          onShown={() => {
            setState('shown');
            onShown?.();
          }}
          onError={() => setState('failed')}
        />
      )}
      {hasFailed ? (
        <div className={css.panel}>
          <div className={css.failure}>
            <p role="alert">{t('Theme could not be loaded. Check your connection and retry.')}</p>
            <button type="button" className={css.retry} onClick={retry}>
              {t('Retry')}
            </button>
          </div>
        </div>
      ) : (
        state === 'loading' && (
          <div className={`${css.panel} ${css.loading}`} role="status">
            <Spinner size={24} />
            {slow ? t('Theme loading is taking longer. Please wait…') : t('Preparing theme…')}
          </div>
        )
      )}
    </div>
  );
}

import { useState } from 'react';
import { DrawingView } from '../../drawing/DrawingView.tsx';
import type { Drawing } from '../../drawing/drawing.ts';
import { usePixelRatio } from '../../drawing/usePixelRatio.ts';
import { t } from '../../localization/translate.ts';
import { ThemeSeriesCard } from '../../themes/card/ThemeSeriesCard.tsx';
import { moveItem } from '../collage/reorder.ts';
import { SortableCells } from '../collage/SortableCells.tsx';
import css from './SharePolaroidCard.module.css';
import type { ShareCard } from './shareCardDrawing.ts';

/** A third pixel per point is hard to see, and more than doubles the time that each change of style takes. */
const MAX_PIXEL_RATIO = 2;

interface SharePolaroidCardProps {
  /** From `useShareCard`. */
  card: ShareCard;
  /** In CSS pixels; the height follows from the card's shape. */
  width: number;
  label: string;
  /** Lets people reorder the cells of a collage. */
  isSortModeEnabled?: boolean;
  /** Receives the ids of all photos in their new order, including those beyond the collage's slots. */
  onOrderChange?(photoIds: string[]): void;
  /** Runs each time a new version of the card has been painted. */
  onShown?(): void;
}

/** Shows a share card: the same drawing that `shareCardDrawing` gives for the file. */
export function SharePolaroidCard({
  card,
  width,
  label,
  isSortModeEnabled,
  onOrderChange,
  onShown,
}: SharePolaroidCardProps) {
  const { drawing, cells, photoIds, series } = card;
  const pixelRatio = Math.min(usePixelRatio(), MAX_PIXEL_RATIO);
  const [failed, setFailed] = useState<Drawing>();
  if (series)
    return (
      <ThemeSeriesCard
        key={`${series.variantId}-${photoIds[0]}`}
        theme={series.theme}
        drawing={drawing}
        width={width}
        height={(width * card.height) / card.width}
        label={label}
        pixelRatio={pixelRatio}
        onShown={onShown}
      />
    );
  if (!drawing) return null;
  return (
    <div className={css.card} style={{ width }}>
      <DrawingView
        inWorker
        pixelRatio={pixelRatio}
        drawing={drawing}
        width={width}
        label={label}
        onShown={() => {
          setFailed(undefined);
          onShown?.();
        }}
        onError={() => setFailed(drawing)}
      />
      {failed === drawing && (
        <p role="alert" className={css.failure}>
          {t('This card could not be drawn. A photo or sticker may be missing.')}
        </p>
      )}
      {isSortModeEnabled && cells && (
        <SortableCells
          cells={cells}
          unit={width / card.width}
          onMove={(from, to) => onOrderChange?.(moveItem(photoIds, from, to))}
        />
      )}
    </div>
  );
}

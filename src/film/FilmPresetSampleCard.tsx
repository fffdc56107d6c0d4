import { memo } from 'react';
import type { FilmPreset } from '../state/filmPreset.ts';
import css from './FilmPresetSampleCard.module.css';
import { FilmSample } from './FilmSample.tsx';

interface FilmPresetSampleCardProps {
  preset: FilmPreset;
  /** Whether this is the photo's current look. */
  isActive: boolean;
  /** While false, a plain colour replaces the picture, so that a list opens faster. */
  previewsReady?: boolean;
  onPress(): void;
}

/** A button that shows a film look on the sample picture, with its name. */
export const FilmPresetSampleCard = memo(function FilmPresetSampleCard({
  preset,
  isActive,
  previewsReady = true,
  onPress,
}: FilmPresetSampleCardProps) {
  return (
    <button type="button" className={css.card} aria-pressed={isActive} onClick={onPress}>
      <span className={css.window}>
        {previewsReady ? (
          <FilmSample preset={preset} size={62} />
        ) : (
          <span className={css.color} style={{ background: preset.previewColor }} />
        )}
      </span>
      <span className={css.name}>{preset.displayName}</span>
    </button>
  );
});

import { memo } from 'react';
import type { FilmPreset } from '../state/filmPreset.ts';
import css from './FilmPresetSampleCard.module.css';
import { FilmSample } from './FilmSample.tsx';

interface FilmPresetSampleCardProps {
  preset: FilmPreset;
  /** It is the photo's look now. */
  isActive: boolean;
  /** Until then a colour stands for the picture: a list opens faster. */
  previewsReady?: boolean;
  onPress(): void;
}

/** One film look on the sample picture, with its name, to be tapped. */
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

/*
 * Offers the selectable film presets as sample cards and marks the one with the photo's preset id;
 * a tap hands on a shallow copy of the preset.
 */
import { FilmPresetSampleCard } from '../../film/FilmPresetSampleCard.tsx';
import { SELECTABLE_FILM_PRESETS } from '../../state/filmPresets.ts';
import { ChoiceRow } from './ChoiceRow.tsx';
import type { StyleChoiceProps } from './StylePanel.tsx';

export const FilmChoice = ({ photo, onChange }: StyleChoiceProps) => (
  <ChoiceRow>
    {SELECTABLE_FILM_PRESETS.map((preset) => (
      <FilmPresetSampleCard
        key={preset.id}
        preset={preset}
        isActive={preset.id === photo.preset.id}
        onPress={() => onChange({ preset: { ...preset } })}
      />
    ))}
  </ChoiceRow>
);

/*
 * Draws one row of chips for choosing a film look, with the chip for all films first. The selected
 * id is held by the caller, which learns of a press through `onSelectPreset`.
 */
import { t } from '../localization/translate.ts';
import type { FilmPreset } from '../state/filmPreset.ts';
import { getFilmPresetDisplayName } from '../state/filmPresets.ts';
import { Chip, ChipRow } from '../ui/controls/Chip.tsx';
import { ALL_FILMS } from './filmFilter.ts';

export function GalleryFilterBar({
  selectedPresetId,
  presetOptions,
  onSelectPreset,
}: {
  selectedPresetId: string;
  presetOptions: readonly FilmPreset[];
  onSelectPreset: (id: string) => void;
}) {
  // `ALL_FILMS` goes through the same path as a preset id, so it must differ from every preset's
  // id, both as a key and as a selection.
  const chip = (id: string, name: string) => (
    <Chip key={id} selected={id === selectedPresetId} onClick={() => onSelectPreset(id)}>
      {name}
    </Chip>
  );
  return (
    <nav aria-label={t('Film looks')}>
      <ChipRow label={t('Film looks')}>
        {chip(ALL_FILMS, t('All Films'))}
        {presetOptions.map((preset) => chip(preset.id, getFilmPresetDisplayName(preset)))}
      </ChipRow>
    </nav>
  );
}

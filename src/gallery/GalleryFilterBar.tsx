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
  const films = presetOptions.map((preset) => [preset.id, getFilmPresetDisplayName(preset)]);
  return (
    <nav aria-label={t('Film looks')}>
      <ChipRow label={t('Film looks')}>
        {[[ALL_FILMS, t('All Films')], ...films].map(([id = '', name]) => (
          <Chip key={id} selected={id === selectedPresetId} onClick={() => onSelectPreset(id)}>
            {name}
          </Chip>
        ))}
      </ChipRow>
    </nav>
  );
}

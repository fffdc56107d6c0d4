import { useMemo } from 'react';
import { CARD_WIDTH } from '../../../film/cardWidth.ts';
import { photoComposite } from '../../../film/photoComposite.ts';
import { getResolvedAppLanguage } from '../../../localization/languages.ts';
import { t } from '../../../localization/translate.ts';
import type { FilmPreset } from '../../../state/filmPreset.ts';
import { getFilmPresetDisplayName, SELECTABLE_FILM_PRESETS } from '../../../state/filmPresets.ts';
import type { StoredPhoto } from '../../../state/storedPhoto.ts';
import { OptionTile } from '../../../ui/controls/OptionTile.tsx';
import { DrawingSample } from './DrawingSample.tsx';
import { SampleTiles } from './SampleTiles.tsx';

interface FilmLooksProps {
  photo: StoredPhoto;
  /** Receives the look with the photo's own border, so that the layers stay where they are. */
  onSelect: (preset: FilmPreset) => void;
}

/** Every film look on the person's own photo, as tiles. */
export function FilmLooks({ photo, onSelect }: FilmLooksProps) {
  const { id, borderWidth, borderColor } = photo.preset;
  // Most Japanese names are one long word, which would be cut in two on a narrower tile.
  const columns = getResolvedAppLanguage() === 'ja' ? 3 : 4;
  return (
    <SampleTiles label={t('Film Lab')} columns={columns}>
      {SELECTABLE_FILM_PRESETS.map((preset) => (
        <OptionTile
          key={preset.id}
          selected={preset.id === id}
          picture={<LookSample photo={photo} preset={preset} />}
          onClick={() => preset.id !== id && onSelect({ ...preset, borderWidth, borderColor })}
        >
          {getFilmPresetDisplayName(preset)}
        </OptionTile>
      ))}
    </SampleTiles>
  );
}

function LookSample({
  photo: { path, effectSeed },
  preset,
}: {
  photo: StoredPhoto;
  preset: FilmPreset;
}) {
  const drawing = useMemo(() => {
    const size = { width: CARD_WIDTH, height: CARD_WIDTH };
    return {
      ...size,
      children: [photoComposite({ path, effectSeed, preset }, { x: 0, y: 0, ...size })],
    };
  }, [path, effectSeed, preset]);
  return <DrawingSample drawing={drawing} />;
}

// The choices of the Custom tool, for the compact sheet and the wide panels alike.
import { useDeferredValue } from 'react';
import { FilmPresetSampleCard } from '../../film/FilmPresetSampleCard.tsx';
import { FrameTextureSwatch } from '../../film/FrameTextureSwatch.tsx';
import { FRAME_TEXTURE_OPTIONS } from '../../film/frameOptions.ts';
import { t } from '../../localization/translate.ts';
import type { FilmPreset } from '../../state/filmPreset.ts';
import { SELECTABLE_FILM_PRESETS } from '../../state/filmPresets.ts';
import { Swatch, SwatchRow } from '../../ui/controls/SwatchRow.tsx';
import type { Editor } from './editor.ts';

export const EditFrameTextureControls = ({ editor }: { editor: Editor }) => (
  <SwatchRow label={t('Texture')} bleed>
    {FRAME_TEXTURE_OPTIONS.map(({ key, label }) => (
      <Swatch
        key={key}
        name={label}
        selected={key === editor.photo.frameTextureKey}
        onClick={() => editor.chooseTexture(key)}
      >
        <FrameTextureSwatch textureKey={key} width={76} height={46} showBorder={false} />
      </Swatch>
    ))}
  </SwatchRow>
);

export function FilmLabControls({ editor: { session, photo } }: { editor: Editor }) {
  // The samples are painted after the sheet has appeared.
  const previewsReady = useDeferredValue(true, false);
  const { id, borderWidth, borderColor } = photo.preset;

  /** The card keeps its border, so that the layers stay where they are. */
  function choose(preset: FilmPreset) {
    if (preset.id !== id)
      session.applyPhotoUpdate({ preset: { ...preset, borderWidth, borderColor } });
  }

  return (
    <SwatchRow label={t('Film Lab')} bleed>
      {SELECTABLE_FILM_PRESETS.map((preset) => (
        <FilmPresetSampleCard
          key={preset.id}
          preset={preset}
          isActive={preset.id === id}
          previewsReady={previewsReady}
          onPress={() => choose(preset)}
        />
      ))}
    </SwatchRow>
  );
}

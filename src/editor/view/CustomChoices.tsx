// The choices of the Custom tool, for the compact sheet and the wide panels alike.
import { FrameTextureSwatch } from '../../film/FrameTextureSwatch.tsx';
import { FRAME_TEXTURE_OPTIONS } from '../../film/frameOptions.ts';
import { t } from '../../localization/translate.ts';
import { FilmLooks } from '../../share/panel/sheets/FilmLooks.tsx';
import { Swatch, SwatchRow } from '../../ui/controls/SwatchRow.tsx';
import type { Editor } from './editor.ts';

/**
 * The selected swatch follows from the photo's own `frameTextureKey`, so the row has no state to
 * keep in step. A pick goes through `editor.chooseTexture`, not straight to the session as a film
 * look does.
 */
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

/**
 * The update carries `preset` alone, so the photo's other fields are not part of it.
 */
export const FilmLabControls = ({ editor: { session, photo } }: { editor: Editor }) => (
  <FilmLooks photo={photo} onSelect={(preset) => session.applyPhotoUpdate({ preset })} />
);

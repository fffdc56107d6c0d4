/*
 * Turns the watermark preferences and the theme palette from the appearance context into a
 * signature, and draws it on a card frame whose photo is a plain rectangle. The drawing is
 * memoized, and is built again when the look, the preferences, the palette or the language
 * changes.
 */
import { useMemo } from 'react';
import { DrawingView } from '../../drawing/DrawingView.tsx';
import { cardSignature } from '../../film/cardSignature.ts';
import { polaroidFrame } from '../../film/polaroidFrame.ts';
import { polaroidGeometry } from '../../film/polaroidGeometry.ts';
import { getResolvedAppLanguage } from '../../localization/languages.ts';
import { useAppearanceContext } from '../../state/contexts/appearance.tsx';
import { FILM_PRESETS } from '../../state/filmPresets.ts';
import css from './WatermarkPreview.module.css';

/**
 * Kept outside the component so that the default look is the same object on each render. A new
 * object each time would defeat the memo.
 */
const SMALL_CARD = {
  photoWidth: 220,
  textScale: 0.62,
  frameBackgroundColor: '#F5F5F3',
};

/** Shows the bottom of an empty card with the current watermark settings. */
export function WatermarkPreview({ card: look = SMALL_CARD }: { card?: typeof SMALL_CARD }) {
  const { themePalette: palette, watermarkPreferences: preferences } = useAppearanceContext();
  const language = getResolvedAppLanguage();
  // biome-ignore lint/correctness/useExhaustiveDependencies: the date is written in the language.
  const drawing = useMemo(() => {
    // The frame and the geometry get the same card values, so that the grey rectangle fits the
    // frame's opening.
    const card = { preset: FILM_PRESETS[0], ...look };
    return polaroidFrame(
      { ...card, signature: cardSignature({ preferences, palette }) },
      { kind: 'rect', ...polaroidGeometry(card).photo, fill: '#E4E5E8' },
    );
  }, [look, preferences, palette, language]);
  return (
    <div className={css.preview}>
      <DrawingView
        className={css.card}
        drawing={drawing}
        width={drawing.width}
        style={{ maxWidth: 'calc(100% - 24px)', height: 'auto' }}
        label=""
      />
    </div>
  );
}

/*
 * Offers two rows of chips that hand a partial sticker layer to one of two callbacks, and marks a
 * chip when the current layer already has all its values. No choice is stored here, so the marks
 * follow from `overlay` alone.
 */
import { t, textKey } from '../../localization/translate.ts';
import type { StickerOverlay } from '../../state/photoOverlay.ts';
import { type Choice, ChoiceChips, matchesLayer } from './panelRows.tsx';

type Preset = Partial<StickerOverlay>;

const STYLES: Choice<Preset>[] = [
  [textKey('Tiny'), { scale: 0.72, opacity: 0.88 }],
  [textKey('Pop'), { scale: 1, opacity: 1 }],
  [textKey('Hero', 'size'), { scale: 1.32, opacity: 1 }],
];

/**
 * The styles set the scale too, but no scale occurs in both lists: a sticker at 1.8 can match
 * Corner Tag and no style.
 */
const LAYOUTS: Choice<Preset>[] = [
  [textKey('Corner Tag'), { x: 0.82, y: 0.14, scale: 1.8, rotation: 12 }],
  [textKey('Center Pop'), { x: 0.5, y: 0.42, scale: 3.2, rotation: 0 }],
  [textKey('Bottom Accent'), { x: 0.5, y: 0.76, scale: 2, rotation: -4 }],
  [textKey('Side Arrow'), { x: 0.16, y: 0.48, scale: 2, rotation: -18 }],
];

/** Ready-made sizes and places for the selected sticker. */
export const EditStickerPresetControls = (props: {
  overlay: StickerOverlay;
  onApplyStylePreset: (preset: Preset) => void;
  onApplyLayoutPreset: (preset: Preset) => void;
}) => (
  <>
    <ChoiceChips
      title={t('Sticker Presets')}
      choices={STYLES}
      isChosen={matchesLayer(props.overlay)}
      onChoose={props.onApplyStylePreset}
    />
    <ChoiceChips
      title={t('Sticker Layouts')}
      choices={LAYOUTS}
      isChosen={matchesLayer(props.overlay)}
      onChoose={props.onApplyLayoutPreset}
    />
  </>
);

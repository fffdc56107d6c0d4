/*
 * Renders style chips, font tiles and effect chips for one text layer, and reports a click through
 * the callback of its row. The marks are worked out from `overlay` on each render, so a click
 * shows only once the parent passes a changed layer. Styles and effects set different fields, so a
 * chip in each of these rows can be marked at once.
 */
import { t, textKey } from '../../localization/translate.ts';
import { OVERLAY_FONT_OPTIONS } from '../../overlays/tools/overlayFonts.ts';
import type { TextOverlay } from '../../state/photoOverlay.ts';
import { OptionGroup, OptionTile } from '../../ui/controls/OptionTile.tsx';
import { FontName } from '../text/FontName.tsx';
import type { TextPatch } from '../text/textStyles.ts';
import { type Choice, ChoiceChips, matchesLayer, TitledRow } from './panelRows.tsx';

const STYLES: Choice<TextPatch>[] = [
  [textKey('Title'), { fontSize: 32, fontWeight: '800', align: 'center', x: 0.5, y: 0.16 }],
  [textKey('Caption'), { fontSize: 20, fontWeight: '500', align: 'center', x: 0.5, y: 0.76 }],
  [textKey('Corner Note'), { fontSize: 16, fontWeight: '500', align: 'left', x: 0.26, y: 0.12 }],
];

/**
 * Each effect sets both the stroke width and the background opacity, so that as a patch it also
 * ends the one before: Label after Outline takes the stroke from 2 to 0. Colours that an effect
 * leaves out do not count in the match.
 */
const EFFECTS: Choice<TextPatch>[] = [
  [textKey('Plain', 'text'), { strokeWidth: 0, backgroundOpacity: 0 }],
  [textKey('Outline'), { strokeWidth: 2, strokeColor: '#1f2937', backgroundOpacity: 0 }],
  [textKey('Label'), { strokeWidth: 0, backgroundColor: '#1f2937', backgroundOpacity: 0.88 }],
  [textKey('Tape'), { strokeWidth: 0, backgroundColor: '#f2a93b', backgroundOpacity: 0.56 }],
];

/** Ready-made styles, fonts and effects for the selected text. */
export function EditTextPresetControls(props: {
  overlay: TextOverlay;
  onApplyStylePreset: (preset: TextPatch) => void;
  /**
   * `undefined` stands for a font without a family, whose tile is marked when the layer has no
   * `fontFamily`.
   */
  onSelectFontFamily: (family: string | undefined) => void;
  onApplyEffectPreset: (preset: TextPatch) => void;
}) {
  return (
    <>
      <ChoiceChips
        title={t('Text Presets')}
        choices={STYLES}
        isChosen={matchesLayer(props.overlay)}
        onChoose={props.onApplyStylePreset}
      />
      <TitledRow title={t('Font Family')}>
        <OptionGroup label={t('Font Family')} columns={3}>
          {OVERLAY_FONT_OPTIONS.map((font) => (
            <OptionTile
              key={font.id}
              selected={font.family === props.overlay.fontFamily}
              detail={font.note}
              onClick={() => props.onSelectFontFamily(font.family)}
            >
              <FontName {...font} />
            </OptionTile>
          ))}
        </OptionGroup>
      </TitledRow>
      <ChoiceChips
        title={t('Text Effects')}
        choices={EFFECTS}
        isChosen={matchesLayer(props.overlay)}
        onChoose={props.onApplyEffectPreset}
      />
    </>
  );
}

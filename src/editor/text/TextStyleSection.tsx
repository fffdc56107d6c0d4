/*
 * Renders the controls of one style tab and writes each choice to the text layer through the
 * session. Chips and colours become patches applied in one call, with the choices and their
 * selected state derived from the current overlay. The size slider instead opens a gesture,
 * updates the layer during it and closes it on release.
 */
import { loadFont } from '../../drawing/fonts/browserFonts.ts';
import { t, textKey } from '../../localization/translate.ts';
import { FONT_SIZE } from '../../overlays/layerContent.ts';
import { OVERLAY_FONT_OPTIONS } from '../../overlays/tools/overlayFonts.ts';
import { clamp } from '../../platform/clamp.ts';
import { useToastActionsContext } from '../../state/contexts/toast.tsx';
import type { TextOverlay } from '../../state/photoOverlay.ts';
import { Chip } from '../../ui/controls/Chip.tsx';
import { Slider } from '../../ui/controls/Slider.tsx';
import type { EditSession } from '../session/editSession.ts';
import { ChipLine, ColorLine, ControlLine } from '../view/StyleDock.tsx';
import { FontName } from './FontName.tsx';
import {
  backgroundChoices,
  outlineChoices,
  outlineColor,
  outlineColorPatch,
  plateColor,
  plateColorPatch,
  styleChoices,
  type TextChoice,
  type TextPatch,
  type TextTab,
} from './textStyles.ts';

/**
 * These limit the slider, not the layer. A layer of size 40 puts the thumb at 32 while the value
 * text still reads 40, and it keeps its 40 until the slider is moved.
 */
const MIN_SIZE = 16;
const MAX_SIZE = 32;

interface TextStyleProps {
  session: EditSession;
  overlay: TextOverlay;
}

/** The controls of one tab of the text styles. Each change is one undo step. */
export function TextStyleSection({ tab, ...props }: TextStyleProps & { tab: TextTab }) {
  const { session, overlay } = props;
  const update = (patch: TextPatch) => session.updateOverlay(overlay.id, patch);
  // The key ties the line to its tab. The outline and background tabs have the same structure, so
  // without it React would carry the line and its state over from one to the other.
  const chips = (label: string, choices: TextChoice[]) => (
    <ChipLine key={tab} label={label}>
      {choices.map(({ label, isChosen, patch }) => (
        <Chip key={label} selected={isChosen} onClick={() => update(patch)}>
          {t(label)}
        </Chip>
      ))}
    </ChipLine>
  );

  switch (tab) {
    case 'font':
      return (
        <>
          <SizeSlider {...props} />
          {chips(t(textKey('Style', 'text')), styleChoices(overlay))}
          <FontChips {...props} />
        </>
      );
    case 'color':
      return <ColorLine selected={overlay.color} onSelect={(color) => update({ color })} />;
    // A colour picked while there is no outline also gives it a width: the selected chip goes from
    // "None" to "Thin".
    case 'outline':
      return (
        <>
          {chips(t('Width'), outlineChoices(overlay))}
          <ColorLine
            selected={outlineColor(overlay)}
            onSelect={(color) => update(outlineColorPatch(overlay, color))}
          />
        </>
      );
    // A colour alone turns the background on as "Solid". "None" keeps the colour in the layer, so
    // choosing "Soft" later brings it back.
    case 'background':
      return (
        <>
          {chips(t(textKey('Style', 'text')), backgroundChoices(overlay))}
          <ColorLine
            selected={plateColor(overlay)}
            onSelect={(color) => update(plateColorPatch(overlay, color))}
          />
        </>
      );
  }
}

/** A whole slide, or a held arrow key, is one undo step. */
function SizeSlider({ session, overlay: { id, fontSize = FONT_SIZE } }: TextStyleProps) {
  // Several of these events can follow one slide, and a blur can come without any change, so `end`
  // is also called when no gesture is open.
  const end = session.endOverlayGesture;
  return (
    <ControlLine onPointerUp={end} onTouchEnd={end} onKeyUp={end} onBlur={end}>
      <Slider
        inline
        label={t('Font Size')}
        min={MIN_SIZE}
        max={MAX_SIZE}
        value={clamp(fontSize, MIN_SIZE, MAX_SIZE)}
        valueText={String(fontSize)}
        onChange={(size) => {
          // Runs for every value the slide passes through, so the begin is repeated within one
          // gesture. It has to precede the update.
          session.beginOverlayGesture();
          session.updateOverlayDuringGesture(id, { fontSize: size });
        }}
      />
    </ControlLine>
  );
}

function FontChips({ session, overlay }: TextStyleProps) {
  const { setToastMessage } = useToastActionsContext();

  // The family is stored before its files are loaded, so a failed download does not undo the
  // choice. An option without a family clears the field and loads nothing.
  function choose(fontFamily: string | undefined) {
    session.updateOverlay(overlay.id, { fontFamily });
    // The layer keeps its former letters and offers a retry; the toast says why.
    if (fontFamily)
      loadFont(fontFamily, 400, overlay.text).catch(() =>
        setToastMessage('Could not download the font'),
      );
  }

  return (
    <ChipLine label={t('Font')}>
      {OVERLAY_FONT_OPTIONS.map((font) => (
        <Chip
          key={font.id}
          selected={font.family === overlay.fontFamily}
          onClick={() => choose(font.family)}
        >
          <FontName {...font} />
        </Chip>
      ))}
    </ChipLine>
  );
}

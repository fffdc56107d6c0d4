import { type CSSProperties, useEffect, useRef, useState } from 'react';
import { parseColor } from '../../drawing/color.ts';
import { fontStack, registerFont } from '../../drawing/fonts/browserFonts.ts';
import { getResolvedAppLanguage } from '../../localization/languages.ts';
import { t } from '../../localization/translate.ts';
import { FONT_SIZE } from '../../overlays/layerContent.ts';
import { clamp } from '../../platform/clamp.ts';
import type { TextOverlay } from '../../state/photoOverlay.ts';
import { Modal } from '../../ui/modals/Modal.tsx';
import { limitText } from './limitText.ts';
import css from './TextSheet.module.css';
import { plateColor, plateOpacity } from './textStyles.ts';

/** In CSS pixels. iPhones zoom in on a field with smaller letters, and larger ones leave no room. */
const MIN_FONT_SIZE = 16;
const MAX_FONT_SIZE = 64;

interface TextSheetProps {
  /** The layer that is being typed. Without one the sheet closes. */
  draft: TextOverlay | undefined;
  onChange: (text: string) => void;
  /** Called for "Done" and a tap beside the text. */
  onKeep: () => void;
  /** Called for Escape and "back". */
  onCancel: () => void;
}

/** The dimmed screen on which a text layer is typed. Open it during a tap, or iOS shows no keyboard. */
export function TextSheet({ draft, onChange, onKeep, onCancel }: TextSheetProps) {
  // The last draft stays on screen while the sheet fades out.
  const [shown, setShown] = useState(draft);
  if (draft && draft !== shown) setShown(draft);
  if (!shown) return null;
  return (
    <Modal
      open={!!draft}
      aria-label={t('Text')}
      onClose={onCancel}
      onClosed={() => setShown(undefined)}
    >
      <div className={css.sheet} data-on-light={needsLightGround(shown) || undefined}>
        <button
          type="button"
          className={css.backdrop}
          aria-hidden="true"
          tabIndex={-1}
          // The double tap that opened the sheet ends with a press here, which must not take the focus.
          onMouseDown={(event) => event.preventDefault()}
          onClick={onKeep}
        />
        <TextField key={shown.id} layer={shown} onChange={onChange} />
        <button type="button" className={css.done} onClick={onKeep}>
          {t('Done')}
        </button>
      </div>
    </Modal>
  );
}

function TextField({ layer, onChange }: { layer: TextOverlay; onChange: (text: string) => void }) {
  const { text, fontFamily } = layer;
  const wasPressed = useRef(false);
  const placeholder = t('Type something...');

  useEffect(() => {
    // Without the font's files the field falls back to the app's font.
    if (fontFamily) registerFont(fontFamily).catch(() => {});
  }, [fontFamily]);

  function report(field: HTMLTextAreaElement) {
    const limited = limitText(field.value, field.selectionEnd);
    if (limited.text !== field.value) {
      field.value = limited.text;
      field.setSelectionRange(limited.caret, limited.caret);
    }
    onChange(limited.text);
  }

  return (
    // The box takes its size from a hidden copy of the text, so that the field grows with it.
    <div className={css.box} style={textStyle(layer)} data-text={text || placeholder}>
      <textarea
        className={css.field}
        dir="auto"
        data-autofocus
        aria-label={t('Text')}
        placeholder={placeholder}
        defaultValue={text}
        onPointerDown={() => {
          wasPressed.current = true;
        }}
        // The double tap that opened the sheet can end here, and must not move the caret.
        onMouseDown={(event) => wasPressed.current || event.preventDefault()}
        onFocus={({ target }) => target.setSelectionRange(target.value.length, target.value.length)}
        onChange={({ target, nativeEvent }) => {
          // Cutting the text while an input method composes would break the word being entered.
          if ((nativeEvent as InputEvent).isComposing) onChange(target.value);
          else report(target);
        }}
        onCompositionEnd={({ currentTarget }) => report(currentTarget)}
      />
    </div>
  );
}

function textStyle(layer: TextOverlay): CSSProperties {
  const { color, fontFamily, fontSize = FONT_SIZE, scale, strokeColor, strokeWidth } = layer;
  const size = clamp(fontSize * scale, MIN_FONT_SIZE, MAX_FONT_SIZE);
  const plate = plateColor(layer);
  return {
    color,
    fontFamily: fontFamily && fontStack(fontFamily, getResolvedAppLanguage()),
    fontSize: size,
    fontWeight: layer.fontWeight ?? '600',
    backgroundColor:
      plate && `rgb(${parseColor(plate).slice(0, 3).join(' ')} / ${plateOpacity(layer)})`,
    textShadow:
      strokeWidth && strokeColor
        ? `0 0 ${(strokeWidth * size) / fontSize}px ${strokeColor}`
        : undefined,
  };
}

/** Dark letters without a background of their own could not be read on the dimmed screen. */
function needsLightGround(layer: TextOverlay) {
  const [red, green, blue] = parseColor(layer.color);
  return !plateColor(layer) && 0.3 * red + 0.59 * green + 0.11 * blue < 125;
}

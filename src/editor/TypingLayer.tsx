import { type CSSProperties, useRef, useState } from 'react';
import { parseColor } from '../drawing/color.ts';
import type { Rect } from '../drawing/drawing.ts';
import { t } from '../localization/translate.ts';
import { EDITOR_OVERLAY_COLOR_OPTIONS } from '../overlays/overlayColors.ts';
import type { TextOverlay } from '../state/photoOverlay.ts';
import { TextCapsule } from '../ui/controls/Capsule.tsx';
import { ColorSwatches } from '../ui/controls/ColorSwatches.tsx';
import { Modal } from '../ui/modals/Modal.tsx';
import css from './TypingLayer.module.css';

/** So that an empty text can still be found on the card. */
const FALLBACK = 'Vesklume';

interface TypingLayerProps {
  text: TextOverlay;
  /** Where the card is, in the window. */
  place: Rect;
  /** Of the letters, in CSS pixels. */
  fontSize: number;
  /** Without a text it stays as it was. */
  onDone: (text?: TextOverlay) => void;
}

/** A field over the card in which a text is typed as it will look. */
export function TypingLayer({ text, place, fontSize, onDone }: TypingLayerProps) {
  const [typed, setTyped] = useState(text);
  const [isOpen, setOpen] = useState(true);
  const answer = useRef<TextOverlay>(undefined);

  function keep() {
    answer.current = typed.text.trim() ? typed : { ...typed, text: FALLBACK };
    setOpen(false);
  }

  return (
    <Modal
      open={isOpen}
      aria-label={t('Text')}
      onClose={() => setOpen(false)}
      onClosed={() => onDone(answer.current)}
    >
      <div
        className={css.typing}
        data-on-light={isDark(typed.color) || undefined}
        style={
          {
            '--left': `${place.x}px`,
            '--top': `${place.y}px`,
            '--width': `${place.width}px`,
            '--height': `${place.height}px`,
          } as CSSProperties
        }
      >
        <textarea
          ref={(field) => field?.setAttribute('autofocus', '')}
          className={css.field}
          style={{ color: typed.color, fontSize, fontWeight: typed.fontWeight }}
          aria-label={t('Text')}
          rows={typed.text.split('\n').length}
          value={typed.text}
          onFocus={({ target }) =>
            target.setSelectionRange(target.value.length, target.value.length)
          }
          onChange={({ target }) => setTyped({ ...typed, text: target.value })}
        />
        <div className={css.tools}>
          <ColorSwatches
            label={t('Color')}
            options={EDITOR_OVERLAY_COLOR_OPTIONS}
            selected={typed.color}
            onSelect={(color) => setTyped({ ...typed, color })}
          />
        </div>
        <div className={css.done}>
          <TextCapsule onClick={keep}>{t('Done')}</TextCapsule>
        </div>
      </div>
      <button
        type="button"
        className={css.backdrop}
        aria-hidden="true"
        tabIndex={-1}
        onClick={keep}
      />
    </Modal>
  );
}

/** Whether letters of this colour need a light ground. */
function isDark(color: string) {
  const [red, green, blue] = parseColor(color);
  return 0.3 * red + 0.59 * green + 0.11 * blue < 125;
}

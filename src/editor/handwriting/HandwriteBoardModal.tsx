/*
 * Lets the user draw or redraw a signature in a bottom sheet and hands the result over as layer
 * ink. The pen, strokes and board size live in the editor inside the sheet, while the board
 * reports its size and each finished stroke. The first size has to arrive before an existing
 * signature can be laid out, because its strokes are stored relative to its own box and must
 * become board pixels. On confirming, the pixels are converted back with the latest size and the
 * card's size.
 */
import { type CSSProperties, type KeyboardEvent, useState } from 'react';
import { t, textKey } from '../../localization/translate.ts';
import { translateOnRead } from '../../localization/translateOnRead.ts';
import { HANDWRITE_STROKE_WIDTHS, hasWidth, type Pen } from '../../overlays/tools/pen.ts';
import type { Point, Size } from '../../platform/geometry.ts';
import type { HandwriteOverlay } from '../../state/photoOverlay.ts';
import { ColorSwatches } from '../../ui/controls/ColorSwatches.tsx';
import { IconButton } from '../../ui/controls/IconButton.tsx';
import { Icon } from '../../ui/icons/Icon.tsx';
import { checkIcon, closeIcon } from '../../ui/icons/icons.ts';
import { trashIcon, undoIcon } from '../../ui/icons/workspaceIcons.ts';
import { AnimatedBottomSheetModal } from '../../ui/modals/AnimatedBottomSheetModal.tsx';
import { useSheetHandle } from '../../ui/modals/SheetHeader.tsx';
import { historyKey } from '../view/historyKey.ts';
import { HandwriteBoard } from './HandwriteBoard.tsx';
import css from './HandwriteBoardModal.module.css';
import { boardStrokes, type SignatureInk, signatureInk } from './signature.ts';

/**
 * Compared with `===` to the pen's colour to set `data-white`, so the swatch and the check share
 * this constant. The same colour in capitals, as a redrawn layer might carry it, would not match.
 */
const WHITE = '#fffaf4';
/**
 * A fresh board starts with this pen, whose colour is also the Black swatch. The width is a
 * fraction of the board's shorter side: on a board 354 pixels wide and 460 high, 0.012 gives a
 * line of about 4.2 pixels.
 */
const DEFAULT_PEN: Pen = { color: '#121318', width: 0.012 };

const HANDWRITE_BOARD_INKS = [
  { label: textKey('Black'), color: DEFAULT_PEN.color },
  { label: textKey('White'), color: WHITE },
  { label: textKey('Red'), color: '#ee2812' },
  { label: textKey('Blue'), color: '#2b5ee9' },
  { label: textKey('Yellow'), color: '#ffb500' },
  { label: textKey('Green'), color: '#1b8a3e' },
  { label: textKey('Purple'), color: '#8a2be2' },
  { label: textKey('Pink'), color: '#ff69b4' },
].map((ink) => translateOnRead(ink, 'label'));

/** The waves on the width chips are as thick as the ink on a board this many pixels wide. */
const SAMPLE_BOARD = 354;

interface HandwriteBoardModalProps {
  visible: boolean;
  /** The signature to redraw. */
  initialOverlay?: HandwriteOverlay;
  /** The size of the card that the signature is for. */
  card: Size;
  onClose: () => void;
  /** Not called for an empty board, which only closes. */
  onConfirm: (ink: SignatureInk) => void;
}

/** The sheet on which a signature is drawn. Each opening starts afresh. */
export const HandwriteBoardModal = ({ visible, ...props }: HandwriteBoardModalProps) => (
  <AnimatedBottomSheetModal
    visible={visible}
    onClose={props.onClose}
    label={t('Draw')}
    sheetStyle={{ height: 'max(85%, 370px)' }}
  >
    <SignatureEditor {...props} />
  </AnimatedBottomSheetModal>
);

function SignatureEditor(props: Omit<HandwriteBoardModalProps, 'visible'>) {
  const { initialOverlay: layer, card, onClose, onConfirm } = props;
  // Read once, when the editor mounts, so a later change of `initialOverlay` leaves the pen alone.
  // The `||` also replaces a width of 0 with the default, where `??` would keep it.
  const [pen, setPen] = useState<Pen>({
    color: layer?.strokeColor || DEFAULT_PEN.color,
    width: layer?.strokeWidth || DEFAULT_PEN.width,
  });
  // In CSS pixels from the middle of the board, oldest first. The order matters because undo drops
  // the last one.
  const [strokes, setStrokes] = useState<Point[][]>([]);
  // Undefined until the board first reports a size, which is how `resize` recognises the first
  // report.
  const [size, setSize] = useState<Size>();
  const isEmpty = strokes.length === 0;
  // Slicing an empty array gives an empty array, so the keyboard shortcut can call this on an
  // empty board. It only drops the last stroke, hence strokes removed by Clear do not come back.
  const undo = () => setStrokes((all) => all.slice(0, -1));

  function resize(next: Size) {
    // Only the first report loads the old signature. Doing it again on a later resize would throw
    // away what has been drawn or undone since. Later sizes need no conversion, as the strokes are
    // counted from the middle.
    if (!size && layer) setStrokes(boardStrokes(layer, next, card));
    setSize(next);
  }

  function confirm() {
    // `signatureInk` needs at least one stroke and a real board size. When a signature is being
    // redrawn, confirming an emptied board therefore leaves the old one as it was.
    if (size && !isEmpty) onConfirm(signatureInk(strokes, pen, size, card));
    onClose();
  }

  // Acts on the undo shortcut alone and leaves other keys their default behaviour, so the buttons
  // in the sheet can still be reached and pressed from the keyboard.
  function undoByKey(event: KeyboardEvent) {
    if (historyKey(event) !== 'undo') return;
    event.preventDefault();
    undo();
  }

  return (
    // biome-ignore lint/a11y/noStaticElementInteractions: the shortcut works wherever the focus is in the sheet.
    <div
      className={css.editor}
      style={{ '--pen': pen.color } as CSSProperties}
      data-white={pen.color === WHITE || undefined}
      tabIndex={-1}
      onKeyDown={undoByKey}
    >
      <BoardHeader onClose={onClose} onConfirm={confirm} />
      <div className={css.tools}>
        <div className={css.row}>
          <button type="button" className={css.chip} disabled={isEmpty} onClick={undo}>
            <Icon icon={undoIcon} size={28} />
            {t('Undo')}
          </button>
          <button
            type="button"
            className={css.chip}
            data-danger={!isEmpty || undefined}
            disabled={isEmpty}
            onClick={() => setStrokes([])}
          >
            <Icon icon={trashIcon} size={22} />
            {t('Clear')}
          </button>
        </div>
        <div className={css.inks}>
          <ColorSwatches
            label={t('Color')}
            options={HANDWRITE_BOARD_INKS}
            selected={pen.color}
            onSelect={(color) => setPen({ ...pen, color })}
          />
        </div>
        <div className={css.row}>
          {HANDWRITE_STROKE_WIDTHS.map(({ label, width }) => (
            <button
              key={width}
              type="button"
              className={css.chip}
              aria-pressed={hasWidth(pen, width)}
              onClick={() => setPen({ ...pen, width })}
            >
              <svg className={css.wave} viewBox="0 0 26 14" aria-hidden="true">
                <path d="M4 9C8 2 11 4 13 7S19 11 22 5" strokeWidth={width * SAMPLE_BOARD} />
              </svg>
              {label}
            </button>
          ))}
        </div>
      </div>
      <HandwriteBoard
        strokes={strokes}
        pen={pen}
        size={size ?? { width: 0, height: 0 }}
        onResize={resize}
        onStroke={(stroke) => setStrokes((all) => [...all, stroke])}
      />
    </div>
  );
}

/**
 * Close discards the drawing, while Done goes through `confirm`. The class name comes after the
 * spread, so it would win over one supplied by the handle.
 */
function BoardHeader({ onClose, onConfirm }: { onClose: () => void; onConfirm: () => void }) {
  const handle = useSheetHandle();
  return (
    <div {...handle} className={css.header}>
      <IconButton icon={closeIcon} label={t('Close')} onClick={onClose} />
      <h2 className={css.title}>{t('Draw')}</h2>
      <IconButton icon={checkIcon} label={t('Done')} onClick={onConfirm} />
    </div>
  );
}

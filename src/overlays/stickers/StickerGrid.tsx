import { type KeyboardEvent, useDeferredValue, useEffect, useRef, useState } from 'react';
import { longPress } from '../../ui/gestures/taps.ts';
import { useGesture } from '../../ui/gestures/useGesture.ts';
import { useLatest } from '../../ui/useLatest.ts';
import type { BuiltinSticker } from './builtinStickers.ts';
import css from './StickerGrid.module.css';
import { StickerTile } from './StickerTile.tsx';

const COLUMNS = 4;
const LONG_PRESS_MS = 420;
/** Enough to fill the tallest panel. The other tiles are rendered after these are on screen. */
const FIRST_TILES = 6 * COLUMNS;
const STEPS: Readonly<Record<string, number>> = {
  ArrowLeft: -1,
  ArrowRight: 1,
  ArrowUp: -COLUMNS,
  ArrowDown: COLUMNS,
};

const tileOf = (event: { target: EventTarget | null }) =>
  (event.target as Element).closest<HTMLElement>('[data-sticker]');

/** The stickers of a group. Tab reaches one of them, the arrow keys the others. */
export function StickerGrid({
  label,
  stickers,
  selected,
  current = selected,
  onName,
  onSelect,
}: {
  label: string;
  stickers: readonly BuiltinSticker[];
  selected?: string;
  /** The id of the sticker whose name is shown. */
  current?: string;
  /** A long press, a tap, the mouse or the focus asks for a sticker's name. */
  onName: (id: string) => void;
  onSelect: (id: string) => void;
}) {
  const ref = useRef<HTMLDivElement>(null);
  const name = (event: { target: EventTarget | null }) => {
    const id = tileOf(event)?.dataset.sticker;
    if (id) onName(id);
  };
  useGesture(ref, longPress, { longPress: name, after: LONG_PRESS_MS });

  const shown = useDeferredValue(stickers, stickers.slice(0, FIRST_TILES));
  // biome-ignore lint/correctness/useExhaustiveDependencies: the chosen one may be among those that follow.
  useEffect(() => {
    const grid = ref.current as HTMLElement;
    const tile = grid.querySelector<HTMLElement>('[aria-pressed="true"]');
    if (tile) grid.scrollTop = tile.offsetTop - (grid.clientHeight - tile.offsetHeight) / 2;
  }, [shown]);

  function moveFocus(event: KeyboardEvent) {
    const step = STEPS[event.key];
    if (!step) return;
    event.preventDefault();
    const tiles = [...(ref.current as HTMLElement).children] as HTMLElement[];
    tiles[tiles.indexOf(tileOf(event) as HTMLElement) + step]?.focus();
  }

  // A stable callback, so that the tiles do not render again when `onSelect` changes.
  const latest = useLatest(onSelect);
  const [select] = useState(() => (id: string) => latest.current(id));

  const first = shown.find(({ id }) => id === current) ?? shown[0];
  return (
    // biome-ignore lint/a11y/useSemanticElements: a fieldset is for forms.
    <div
      ref={ref}
      className={css.grid}
      role="group"
      aria-label={label}
      onKeyDown={moveFocus}
      onFocus={name}
      onClick={name}
      onPointerMove={(event) => event.pointerType === 'mouse' && name(event)}
    >
      {shown.map((sticker) => (
        <StickerTile
          key={sticker.id}
          sticker={sticker}
          selected={sticker.id === selected}
          reachedByTab={sticker === first}
          onSelect={select}
        />
      ))}
    </div>
  );
}

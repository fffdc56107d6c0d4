/*
 * Lays one button over each collage cell, placed by multiplying the cell's canvas frame by `unit`,
 * with its own drawing of the photo inside. A drag shifts that drawing in the DOM, and on release
 * the pixel offset is turned back into canvas units for dropTarget. Drags and arrow keys both end
 * in onMove. The order is not changed here: the cells move once the parent passes a new list.
 */
import { type KeyboardEvent, useMemo, useRef } from 'react';
import { DrawingView } from '../../drawing/DrawingView.tsx';
import { t, tp } from '../../localization/translate.ts';
import type { Point } from '../../platform/geometry.ts';
import { drag } from '../../ui/gestures/drag.ts';
import { useGesture } from '../../ui/gestures/useGesture.ts';
import { type CollageCell, cellPhoto } from './collageCard.ts';
import { dropTarget } from './reorder.ts';
import css from './SortableCells.module.css';

/** A press becomes a drag once it has moved this many pixels. */
const DRAG_THRESHOLD = 5;

/**
 * Steps through the photo order, not the picture: in a grid of three columns, ArrowDown takes the
 * first photo to second place, not to the row below.
 */
const KEY_STEPS: Record<string, number> = {
  ArrowLeft: -1,
  ArrowUp: -1,
  ArrowRight: 1,
  ArrowDown: 1,
};

interface SortableCellsProps {
  cells: readonly CollageCell[];
  /** CSS pixels per unit of the canvas. */
  unit: number;
  /**
   * Both are indexes into `cells` as it stands before the move, and they differ.
   */
  onMove(from: number, to: number): void;
}

/** Numbered handles over the cells of a painted collage. They move by dragging and with the arrow keys. */
export function SortableCells(props: SortableCellsProps) {
  return (
    <fieldset className={css.cells} aria-label={t('Drag a photo or use the arrow keys to move it')}>
      {props.cells.map((cell, index) => (
        <SortableCollageItem key={cell.photo.id} {...props} cell={cell} index={index} />
      ))}
    </fieldset>
  );
}

function SortableCollageItem({
  cells,
  unit,
  onMove,
  cell,
  index,
}: SortableCellsProps & { cell: CollageCell; index: number }) {
  const { x, y, width, height, rotation = 0, borderRadius = 0 } = cell.frame;
  const handle = useRef<HTMLButtonElement>(null);
  const tile = useRef<HTMLSpanElement>(null);
  // `offset` stays unset until the press has become a drag, which is how move and end tell the two
  // apart.
  const gesture = useRef<{ start: Point; offset?: Point }>({ start: { x: 0, y: 0 } });
  const drawing = useMemo(
    () => ({ width, height, children: [cellPhoto(cell)] }),
    [cell, width, height],
  );

  // The drag writes to the DOM, so that nothing renders while the cell follows the finger.
  const show = (state: 'lifted' | 'returning' | 'resting', offset?: Point) => {
    handle.current?.setAttribute('data-state', state);
    // The separate translate property is applied outside the tile's rotate, so a tilted photo
    // still follows the finger straight. An empty value removes it.
    tile.current?.style.setProperty('translate', offset ? `${offset.x}px ${offset.y}px` : '');
  };

  useGesture(handle, drag, {
    frame: () => handle.current?.parentElement as HTMLElement,
    start(at) {
      // A new object also drops the offset of the previous drag.
      gesture.current = { start: at };
      return true;
    },
    move(points) {
      const { start, offset: before } = gesture.current;
      const at = points.at(-1) as Point;
      const offset = { x: at.x - start.x, y: at.y - start.y };
      // The threshold counts only until it is first passed: 5 pixels are still a press and 6 lift
      // the cell, after which it may come back to 2 and stay lifted.
      if (!before && Math.max(Math.abs(offset.x), Math.abs(offset.y)) <= DRAG_THRESHOLD) return;
      gesture.current.offset = offset;
      show('lifted', offset);
    },
    end(cancelled) {
      const { offset } = gesture.current;
      if (!offset) return;
      const frames = cells.map(({ frame }) => frame);
      const target = cancelled
        ? undefined
        : dropTarget(frames, index, { x: offset.x / unit, y: offset.y / unit });
      // Compared with undefined because 0, the first cell, is a valid target.
      if (target === undefined) return show('returning');
      show('resting');
      onMove(index, target);
    },
  });

  const onKeyDown = (event: KeyboardEvent) => {
    const step = KEY_STEPS[event.key];
    if (!step) return;
    event.preventDefault();
    event.stopPropagation();
    // At either end there is no neighbour and nothing moves, though the key has already been kept
    // from scrolling the page.
    if (cells[index + step]) onMove(index, index + step);
  };

  return (
    <button
      ref={handle}
      type="button"
      className={css.cell}
      aria-label={tp('Position {position} of {total}', {
        position: index + 1,
        total: cells.length,
      })}
      style={{
        left: x * unit,
        top: y * unit,
        width: width * unit,
        height: height * unit,
        borderRadius: borderRadius * unit,
      }}
      onKeyDown={onKeyDown}
    >
      <span ref={tile} className={css.tile} style={{ rotate: `${rotation}deg` }}>
        <DrawingView drawing={drawing} width={width * unit} label="" className={css.photo} />
        <span className={css.badge}>{index + 1}</span>
      </span>
    </button>
  );
}

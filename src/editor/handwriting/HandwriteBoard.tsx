import { useLayoutEffect, useRef } from 'react';
import { flushSync } from 'react-dom';
import { t } from '../../localization/translate.ts';
import { strokePath } from '../../overlays/handwriteStrokes.ts';
import type { Pen } from '../../overlays/tools/pen.ts';
import type { Point, Size } from '../../platform/geometry.ts';
import { drag } from '../../ui/gestures/drag.ts';
import { useGesture } from '../../ui/gestures/useGesture.ts';
import { useLatest } from '../../ui/useLatest.ts';
import css from './HandwriteBoardModal.module.css';

/** A point closer than this to the one before it is dropped, in CSS pixels. */
const MIN_STEP = 3;

interface HandwriteBoardProps {
  /** The finished strokes, in CSS pixels from the middle of the board. */
  strokes: readonly Point[][];
  pen: Pen;
  /** The size last reported through `onResize`. */
  size: Size;
  onResize: (size: Size) => void;
  onStroke: (stroke: Point[]) => void;
}

/** The white area on which a signature is drawn. The stroke under the pen bypasses React. */
export function HandwriteBoard({ strokes, pen, size, onResize, onStroke }: HandwriteBoardProps) {
  const board = useRef<HTMLDivElement>(null);
  const livePath = useRef<SVGPathElement>(null);
  const live = useRef<Point[]>([]);

  const resized = useLatest(onResize);
  useLayoutEffect(() => {
    const element = board.current as HTMLElement;
    const observer = new ResizeObserver(() => {
      const { offsetWidth: width, offsetHeight: height } = element;
      if (width > 0 && height > 0) resized.current({ width, height });
    });
    observer.observe(element);
    return () => observer.disconnect();
  }, []);

  function extend(places: readonly Point[]) {
    for (const place of places) {
      const point = { x: place.x - size.width / 2, y: place.y - size.height / 2 };
      const last = live.current.at(-1);
      if (!last || Math.hypot(point.x - last.x, point.y - last.y) >= MIN_STEP)
        live.current.push(point);
    }
    livePath.current?.setAttribute('d', strokePath([live.current]));
  }

  useGesture(board, drag, {
    start(at) {
      extend([at]);
      return true;
    },
    move: extend,
    end(cancelled) {
      if (!cancelled) flushSync(() => onStroke(live.current));
      live.current = [];
      extend([]);
    },
  });

  return (
    <div ref={board} className={css.board}>
      <svg role="img" aria-label={t('Draw')} className={css.ink}>
        <g
          transform={`translate(${size.width / 2} ${size.height / 2})`}
          strokeWidth={Math.max(2, pen.width * Math.min(size.width, size.height))}
        >
          <path d={strokePath(strokes)} />
          <path ref={livePath} />
        </g>
      </svg>
    </div>
  );
}

import { type CSSProperties, useEffect, useLayoutEffect, useRef } from 'react';
import type { Drawing, DrawingError } from './drawing.ts';
import { pageKit, pagePainter } from './pagePainter.ts';

export interface DrawingViewProps {
  /** Keep the object as long as its content stays the same: another object is painted anew. */
  drawing: Drawing;
  /** In CSS pixels; the height follows from the drawing's shape. */
  width: number;
  /** What a screen reader says; an empty label hides the picture from it. */
  label: string;
  /** Device pixels per CSS pixel. Lower it while a photo is being panned. */
  pixelRatio?: number;
  className?: string;
  style?: CSSProperties;
  /** Runs each time a drawing has appeared. */
  onShown?(): void;
  /** The drawing cannot be shown; the picture before it stays. */
  onError?(error: DrawingError): void;
}

/** Shows a drawing in device pixels. The old picture stays until the new one is complete. */
export function DrawingView(props: DrawingViewProps) {
  const { drawing, width, label, pixelRatio = devicePixelRatio, className, style } = props;
  const view = useRef<HTMLCanvasElement>(null);
  const latest = useRef(props);
  const columns = Math.max(1, Math.round(width * pixelRatio));
  const rows = Math.max(1, Math.round((columns * drawing.height) / drawing.width));

  useEffect(() => {
    latest.current = props;
  });

  useLayoutEffect(() => {
    const canvas = view.current as HTMLCanvasElement;
    const painter = pagePainter();
    const leaving = new AbortController();
    const show = () => {
      if (leaving.signal.aborted) return;
      // A canvas of the page may move to the GPU, which draws coarser edges: paint on one that can't.
      const own = pageKit.canvas(columns, rows);
      painter.paint(
        drawing,
        own.getContext('2d') as OffscreenCanvasRenderingContext2D,
        columns,
        rows,
      );
      canvas.width = columns;
      canvas.height = rows;
      canvas.getContext('2d')?.drawImage(own, 0, 0);
      own.width = 0;
      latest.current.onShown?.();
    };
    const scale = columns / drawing.width;
    if (painter.loaded(drawing, scale)) show();
    else
      painter.load(drawing, scale, leaving.signal).then(show, (error) => {
        if (!leaving.signal.aborted) latest.current.onError?.(error as DrawingError);
      });
    return () => leaving.abort();
  }, [drawing, columns, rows]);

  return (
    <canvas
      ref={view}
      role="img"
      aria-label={label}
      aria-hidden={!label}
      className={className}
      style={{
        display: 'block',
        width,
        height: (width * drawing.height) / drawing.width,
        ...style,
      }}
    />
  );
}

import { type CSSProperties, useEffect, useLayoutEffect, useRef } from 'react';
import { copyTo } from './copyTo.ts';
import type { Drawing, DrawingError } from './drawing.ts';
import { pageKit, pagePainter } from './pagePainter.ts';
import type { Context } from './paint/canvasKit.ts';
import { dropCanvas } from './paint/canvasPool.ts';
import { pixelSize } from './pixelSize.ts';
import { renderBitmap } from './renderDrawing.ts';
import { usePixelRatio } from './usePixelRatio.ts';

export interface DrawingViewProps {
  /** Reuse the object while its content is unchanged: a new object causes a repaint. */
  drawing: Drawing;
  /** In CSS pixels; the height follows from the drawing's shape. */
  width: number;
  /** What a screen reader says; an empty label hides the picture from it. */
  label: string;
  /** Device pixels per CSS pixel. Lower it while a photo is being panned. */
  pixelRatio?: number;
  /** Paints in the render worker. The picture comes a frame later, but a large one never blocks the page. */
  inWorker?: boolean;
  className?: string;
  style?: CSSProperties;
  /** Called each time a drawing has been painted. */
  onShown?(): void;
  /** Called when the drawing cannot be painted. The previous picture stays visible. */
  onError?(error: DrawingError): void;
}

/** Shows a drawing in device pixels. The old picture stays until the new one is complete. */
export function DrawingView(props: DrawingViewProps) {
  const { drawing, width, label, pixelRatio, inWorker, className, style } = props;
  const view = useRef<HTMLCanvasElement>(null);
  const latest = useRef(props);
  const deviceRatio = usePixelRatio();
  const pixels = Math.max(1, Math.round(width * (pixelRatio ?? deviceRatio)));

  useLayoutEffect(() => {
    latest.current = props;
  });

  useLayoutEffect(() => {
    const leaving = new AbortController();
    const show = (painted?: ImageBitmap) => {
      if (leaving.signal.aborted || !view.current) return;
      if (painted) copyTo(view.current, painted);
      else paintOn(view.current, drawing, pixels);
      latest.current.onShown?.();
    };
    const fail = (error: DrawingError) => {
      if (!leaving.signal.aborted) latest.current.onError?.(error);
    };
    const scale = pixels / drawing.width;
    if (inWorker) paintInWorker(drawing, pixels, leaving.signal, show).catch(fail);
    // When its pictures are already loaded, the drawing is painted in the current frame.
    else if (pagePainter().loaded(drawing, scale)) attempt(show, fail);
    else
      pagePainter()
        .load(drawing, scale, leaving.signal)
        .then(() => show())
        .catch(fail);
    return () => leaving.abort();
  }, [drawing, pixels, inWorker]);

  // Browsers free a removed canvas late, and iPhones soon reach their canvas memory limit.
  useEffect(() => {
    const canvas = view.current;
    return () => {
      if (canvas) canvas.width = 0;
    };
  }, []);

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

function attempt(action: () => void, fail: (error: DrawingError) => void) {
  try {
    action();
  } catch (error) {
    fail(error as DrawingError);
  }
}

async function paintInWorker(
  drawing: Drawing,
  width: number,
  signal: AbortSignal,
  show: (painted: ImageBitmap) => void,
) {
  const painted = await renderBitmap(drawing, { width, signal });
  try {
    show(painted);
  } finally {
    painted.close();
  }
}

function paintOn(canvas: HTMLCanvasElement, drawing: Drawing, pixels: number) {
  const { columns, rows } = pixelSize(drawing, pixels);
  // Paint off-screen: the browser may move an on-page canvas to the GPU, which draws coarser edges.
  const own = pageKit.canvas(columns, rows);
  pagePainter().paint(drawing, own.getContext('2d') as Context, columns, rows);
  copyTo(canvas, own);
  dropCanvas(own);
}

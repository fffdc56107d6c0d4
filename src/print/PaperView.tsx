import { useEffect, useRef, useState } from 'react';
import type { Drawing } from '../drawing/drawing.ts';
import { renderDrawing } from '../drawing/renderDrawing.ts';
import { usePixelRatio } from '../drawing/usePixelRatio.ts';
import { t } from '../localization/translate.ts';
import type { PhotoList } from '../state/storedPhoto.ts';
import { Spinner } from '../ui/controls/Spinner.tsx';
import css from './PaperView.module.css';
import { unreadablePhotoText } from './printTexts.ts';

interface PaperViewProps {
  /** One unit for each print pixel. Keep the object while its content stays the same. */
  drawing: Drawing;
  /** In CSS pixels. */
  width: number;
  /** How far a transform enlarges the view, so that it is painted sharply enough. */
  zoom?: number;
  label: string;
  /** The photos that an error message may refer to. */
  queue: PhotoList;
}

/**
 * Shows a card or a sheet as it will be printed, at no more than its print resolution. It is painted by
 * the worker that makes the files, because the film looks of a whole sheet would block the page.
 * The previous picture stays until the next is ready.
 */
export function PaperView({ drawing, width, zoom = 1, label, queue }: PaperViewProps) {
  const canvas = useRef<HTMLCanvasElement>(null);
  const pixels = Math.min(drawing.width, Math.ceil(width * zoom * usePixelRatio()));
  const [result, setResult] = useState<{ drawing: Drawing; error?: unknown }>();

  useEffect(() => {
    const leaving = new AbortController();
    const { signal } = leaving;
    renderDrawing(drawing, { width: pixels, quality: 0.95, signal })
      .then(createImageBitmap)
      .then(
        (bitmap) => {
          if (signal.aborted) return bitmap.close();
          show(bitmap, canvas.current);
          setResult({ drawing });
        },
        (error) => {
          if (signal.aborted) return;
          console.warn('Failed to paint a print preview:', error);
          setResult({ drawing, error });
        },
      );
    return () => leaving.abort();
  }, [drawing, pixels]);

  const isPainting = result?.drawing !== drawing;
  const error = result?.error;
  return (
    <div className={css.paper} style={{ width, height: (width * drawing.height) / drawing.width }}>
      <canvas ref={canvas} role="img" aria-label={label} aria-busy={isPainting} hidden={!!error} />
      {isPainting && (
        <span className={css.waiting}>
          <Spinner />
        </span>
      )}
      {!!error && !isPainting && (
        <p className={css.error} role="alert">
          {unreadablePhotoText(error, queue) ?? t('The preview could not be shown.')}
        </p>
      )}
    </div>
  );
}

function show(bitmap: ImageBitmap, canvas: HTMLCanvasElement | null) {
  if (canvas) {
    canvas.width = bitmap.width;
    canvas.height = bitmap.height;
    // The flag keeps the pixels out of the GPU's memory, which a crash of its driver would empty.
    canvas.getContext('2d', { willReadFrequently: true })?.drawImage(bitmap, 0, 0);
  }
  bitmap.close();
}

import { useEffect, useEffectEvent, useLayoutEffect, useRef, useState } from 'react';
import { copyTo } from '../drawing/copyTo.ts';
import type { Drawing } from '../drawing/drawing.ts';
import { usePixelRatio } from '../drawing/usePixelRatio.ts';
import { t } from '../localization/translate.ts';
import type { PhotoList } from '../state/storedPhoto.ts';
import { Spinner } from '../ui/controls/Spinner.tsx';
import css from './PaperView.module.css';
import { createPaperPictures } from './paperPictures.ts';
import { unreadablePhotoText } from './printTexts.ts';

/** Lets the browser show the current picture before others are painted ahead. */
const PREFETCH_DELAY_MS = 100;

interface PaperViewProps {
  /** One unit for each print pixel. Keep the object while its content stays the same. */
  drawing: Drawing;
  /** Returns the width in CSS pixels at which a drawing is shown. */
  widthOf: (drawing: Drawing) => number;
  /** Drawings to paint ahead once this one shows. Keep the list while its content stays the same. */
  likelyNext?: readonly (() => Drawing)[];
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
export function PaperView({
  drawing,
  widthOf,
  likelyNext,
  zoom = 1,
  label,
  queue,
}: PaperViewProps) {
  const canvas = useRef<HTMLCanvasElement>(null);
  const [pictures] = useState(createPaperPictures);
  const pixelRatio = usePixelRatio();
  const pixelsOf = (paper: Drawing) =>
    Math.min(paper.width, Math.ceil(widthOf(paper) * zoom * pixelRatio));
  const [width, pixels] = [widthOf(drawing), pixelsOf(drawing)];
  const [result, setResult] = useState<{ drawing: Drawing; error?: unknown }>();

  useEffect(() => pictures.clear, [pictures]);

  useLayoutEffect(() => {
    const leaving = new AbortController();
    const { signal } = leaving;
    function show(picture: ImageBitmap) {
      if (signal.aborted || !canvas.current) return;
      copyTo(canvas.current, picture);
      setResult({ drawing });
    }
    function fail(error: unknown) {
      if (signal.aborted) return;
      console.warn('Failed to paint a print preview:', error);
      setResult({ drawing, error });
    }
    // A picture that was painted ahead appears in this very frame.
    const cached = pictures.cached(drawing, pixels);
    if (cached) show(cached);
    else pictures.paint(drawing, pixels, signal).then(show).catch(fail);
    return () => leaving.abort();
  }, [pictures, drawing, pixels]);

  const isPainting = result?.drawing !== drawing;
  const error = result?.error;

  // Errors are ignored here: showing the same drawing later fails again, and reports it.
  const prefetch = useEffectEvent((paper: Drawing, signal: AbortSignal) =>
    pictures.paint(paper, pixelsOf(paper), signal).catch(() => {}),
  );
  useEffect(() => {
    if (isPainting || error) return;
    const leaving = new AbortController();
    // One at a time, so that a tap or an export never waits for more than one of them.
    const timer = setTimeout(async () => {
      for (const makeDrawing of likelyNext ?? [])
        if (!leaving.signal.aborted) await prefetch(makeDrawing(), leaving.signal);
    }, PREFETCH_DELAY_MS);
    return () => {
      leaving.abort();
      clearTimeout(timer);
    };
  }, [isPainting, error, likelyNext]);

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

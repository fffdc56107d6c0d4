import { useEffect, useEffectEvent, useMemo, useState } from 'react';
import { type Drawing, DrawingError } from '../../drawing/drawing.ts';
import { renderDrawing } from '../../drawing/renderDrawing.ts';
import { usePixelRatio } from '../../drawing/usePixelRatio.ts';
import { withoutMissing } from '../pages/withoutMissing.ts';
import css from './BookPage.module.css';

interface PagePictureProps {
  drawing: Drawing;
  /** In CSS pixels. */
  width: number;
  label: string;
  isCurrent: boolean;
}

/** The worker renders one page at a time, so a neighbour lets the current page go first. */
const NEIGHBOUR_DELAY_MS = 60;

/**
 * Shows a page that is painted in the worker, because developing its photos here would stall a swipe or a
 * drag. The old picture stays until the new one is ready.
 */
export function PagePicture({ drawing, width, label, isCurrent }: PagePictureProps) {
  const pixels = Math.round(width * usePixelRatio());
  // Most changes to a book leave this page as it is.
  const content = useMemo(() => JSON.stringify(drawing), [drawing]);
  const [url, setUrl] = useState<string>();
  const delay = useEffectEvent(() => (isCurrent ? 0 : NEIGHBOUR_DELAY_MS));

  useEffect(() => {
    const leaving = new AbortController();
    const timer = setTimeout(async () => {
      try {
        setUrl(await pictureOf(JSON.parse(content), pixels, leaving.signal));
      } catch (error) {
        if (!leaving.signal.aborted) console.warn('Failed to show a photo book page:', error);
      }
    }, delay());
    return () => {
      clearTimeout(timer);
      leaving.abort();
    };
  }, [content, pixels]);

  useEffect(() => () => void (url && URL.revokeObjectURL(url)), [url]);

  return (
    url && <img className={css.picture} src={url} alt={label} decoding="sync" draggable={false} />
  );
}

/** Resolves with the address of a picture that can appear at once. */
async function pictureOf(drawing: Drawing, width: number, signal: AbortSignal): Promise<string> {
  const image = new Image();
  image.src = URL.createObjectURL(await renderWhatLoads(drawing, width, signal));
  try {
    await image.decode();
    signal.throwIfAborted();
    return image.src;
  } catch (error) {
    URL.revokeObjectURL(image.src);
    throw error;
  }
}

/** A photo that cannot be read leaves an empty card, and the rest of the page is still shown. */
async function renderWhatLoads(
  drawing: Drawing,
  width: number,
  signal: AbortSignal,
): Promise<Blob> {
  try {
    // Only quality 1 keeps colour at full resolution, which the small coloured texts need.
    return await renderDrawing(drawing, { width, quality: 1, signal });
  } catch (error) {
    const rest = error instanceof DrawingError ? withoutMissing(drawing, error) : drawing;
    if (JSON.stringify(rest) === JSON.stringify(drawing)) throw error;
    return renderWhatLoads(rest, width, signal);
  }
}

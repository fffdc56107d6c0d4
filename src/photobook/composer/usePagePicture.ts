import { useEffect, useEffectEvent, useMemo, useState } from 'react';
import type { Drawing } from '../../drawing/drawing.ts';
import { renderDrawing } from '../../drawing/renderDrawing.ts';
import { renderWhatLoads } from '../../drawing/renderWhatLoads.ts';
import { usePixelRatio } from '../../drawing/usePixelRatio.ts';

interface PagePicture {
  url: string;
  /** The `tag` that was given together with the drawing that the picture shows. */
  tag: string;
}

/** The worker renders one page at a time, so a neighbour lets the current page go first. */
const NEIGHBOUR_DELAY_MS = 60;

/**
 * Paints a page in the worker, because developing its photos here would stall a swipe or a drag. Returns
 * the last finished picture, `width` CSS pixels wide.
 */
export function usePagePicture(
  drawing: Drawing,
  width: number,
  { tag, isUrgent }: { tag: string; isUrgent: boolean },
): PagePicture | undefined {
  const pixels = Math.round(width * usePixelRatio());
  // Most changes to a book leave this page as it is.
  const content = useMemo(() => JSON.stringify(drawing), [drawing]);
  const [picture, setPicture] = useState<PagePicture>();
  const delay = useEffectEvent(() => (isUrgent ? 0 : NEIGHBOUR_DELAY_MS));

  useEffect(() => {
    const leaving = new AbortController();
    const timer = setTimeout(async () => {
      try {
        setPicture({ tag, url: await pictureOf(JSON.parse(content), pixels, leaving.signal) });
      } catch (error) {
        if (!leaving.signal.aborted) console.warn('Failed to show a photo book page:', error);
      }
    }, delay());
    return () => {
      clearTimeout(timer);
      leaving.abort();
    };
  }, [content, pixels, tag]);

  useEffect(() => () => void (picture && URL.revokeObjectURL(picture.url)), [picture]);
  return picture;
}

/** Resolves with the address of a picture that can appear at once. */
async function pictureOf(drawing: Drawing, width: number, signal: AbortSignal): Promise<string> {
  const image = new Image();
  // Only quality 1 keeps colour at full resolution, which the small coloured texts need.
  const render = (page: Drawing) => renderDrawing(page, { width, quality: 1, signal });
  // A photo that cannot be read leaves an empty card, and the rest of the page is still shown.
  image.src = URL.createObjectURL((await renderWhatLoads(drawing, render)).picture);
  try {
    await image.decode();
    signal.throwIfAborted();
    return image.src;
  } catch (error) {
    URL.revokeObjectURL(image.src);
    throw error;
  }
}

import { useEffect, useState } from 'react';
import { largestWidth } from '../../drawing/pixelSize.ts';
import { renderDrawing } from '../../drawing/renderDrawing.ts';
import { estimateFreeBytes } from '../../platform/persistentStorage.ts';
import { useAppearanceContext } from '../../state/contexts/appearance.tsx';
import { photoLibrary } from '../../state/photoLibrary.ts';
import type { PhotoList } from '../../state/storedPhoto.ts';
import { createCardRefresh, nextStaleCard } from './cardRefresh.ts';

/** A render begins only after the screen has been still for this many ms. */
const REST_MS = 600;

const refreshCard = createCardRefresh({
  library: photoLibrary,
  renderPng: (drawing, width, signal) =>
    renderDrawing(drawing, {
      width: Math.min(width, largestWidth(drawing)),
      format: 'png',
      once: true,
      background: true,
      signal,
    }),
  freeBytes: estimateFreeBytes,
});

/**
 * Keeps the stored card images of the shown photo and its neighbours current, one at a time, while
 * `isIdle` is true. Failures are silent, and a failed photo is not tried again on this screen.
 */
export function useCardRefresh(queue: PhotoList, index: number, isIdle: boolean) {
  const { themePalette, watermarkPreferences } = useAppearanceContext();
  const [failedIds, setFailedIds] = useState<ReadonlySet<string>>(new Set());

  useEffect(() => {
    const appearance = { themePalette, watermarkPreferences };
    const photo = isIdle && nextStaleCard(queue, index, appearance, failedIds);
    if (!photo) return;
    const cancel = new AbortController();
    const refresh = () =>
      refreshCard(photo, appearance, cancel.signal).catch((error) => {
        if (cancel.signal.aborted) return;
        console.warn('Failed to render preview card asset:', error);
        setFailedIds((ids) => new Set(ids).add(photo.id));
      });
    const timer = setTimeout(refresh, REST_MS);
    return () => {
      clearTimeout(timer);
      cancel.abort();
    };
  }, [queue, index, isIdle, themePalette, watermarkPreferences, failedIds]);
}

import { type RefObject, useEffect, useRef, useState } from 'react';
import { ownPictures } from '../../card/ownPictures.ts';
import { photoCardDrawing } from '../../card/photoCard.ts';
import { type Drawing, DrawingError } from '../../drawing/drawing.ts';
import { renderBitmap } from '../../drawing/renderDrawing.ts';
import { renderWhatLoads } from '../../drawing/renderWhatLoads.ts';
import { toDisplayImageUri } from '../../film/displayImageUri.ts';
import { photoSignature } from '../../film/frameStyle.ts';
import { files } from '../../platform/files/files.ts';
import { getPhotoCardRenderedPath } from '../../state/cardRenderIdentity.ts';
import { useAppearanceContext } from '../../state/contexts/appearance.tsx';
import { isFinishedPhotoWork } from '../../state/photoDisplay.ts';
import type { StoredPhoto } from '../../state/storedPhoto.ts';
import { resolvePhotoWatermarkPreferences } from '../../state/watermarkPreferences.ts';
import { useWhenOnline } from '../../ui/useWhenOnline.ts';
import { useWorkerCanvas } from './useWorkerCanvas.ts';

/** `missing`: the photo's own file can't be read. `incomplete`: a sticker or a font can't. */
type CardStatus = 'waiting' | 'shown' | 'missing' | 'incomplete';

/**
 * Paints a photo's card on a canvas in `box`, `width` pixels wide, while `isWanted` is true. A current stored
 * card image is preferred, so that a work keeps its saved look. The painting is done in the render
 * worker, which keeps paging smooth. The former picture stays until the new one is complete.
 */
export function useCardPicture(
  box: RefObject<HTMLElement | null>,
  photo: StoredPhoto,
  width: number,
  isWanted: boolean,
): CardStatus {
  const { themePalette, watermarkPreferences } = useAppearanceContext();
  const [status, setStatus] = useState<CardStatus>('waiting');
  /** A sticker or a font is missing on the card. */
  const [isIncomplete, setIncomplete] = useState(false);
  const [retries, setRetries] = useState(0);
  useWhenOnline(isIncomplete, () => setRetries(retries + 1));
  /** Describes what the canvas shows, so that the same picture is not painted twice. */
  const painted = useRef<{ description: string; show: unknown }>(undefined);
  const show = useWorkerCanvas(box, 'card');

  useEffect(() => {
    if (!isWanted || !show) return;
    const signature = photoSignature(photo, themePalette, watermarkPreferences);
    const live = photoCardDrawing(photo, { signature });
    const watermark = resolvePhotoWatermarkPreferences(photo, watermarkPreferences);
    const storedPath = getPhotoCardRenderedPath(photo, themePalette.id, watermark);
    // An original's stored image equals its live card, so storing one needs no repaint.
    const description = JSON.stringify([
      live,
      width,
      isFinishedPhotoWork(photo) && storedPath,
      retries,
    ]);
    if (painted.current?.description === description && painted.current.show === show) return;

    const cancel = new AbortController();
    const { signal } = cancel;
    async function paint(drawing: Drawing) {
      const render = (card: Drawing) => renderBitmap(card, { width, once: true, signal });
      const { picture, isComplete } = await renderWhatLoads(drawing, render, ownPictures(photo));
      if (signal.aborted) return picture.close();
      show?.(picture);
      painted.current = { description, show };
      setStatus('shown');
      setIncomplete(!isComplete);
    }
    const painting = storedPath
      ? paint(storedCardDrawing(storedPath, live)).catch(() => paint(live))
      : paint(live);
    painting.catch((error) => {
      if (signal.aborted) return;
      console.warn('Failed to paint a card:', error);
      painted.current = undefined;
      setStatus(isOwnFileUnreadable(error, photo) ? 'missing' : 'incomplete');
    });
    return () => cancel.abort();
  }, [show, photo, width, isWanted, themePalette, watermarkPreferences, retries]);

  return status;
}

const storedCardDrawing = (path: string, { width, height }: Drawing): Drawing => ({
  width,
  height,
  children: [
    { kind: 'image', source: files.displayUrl(path), x: 0, y: 0, width, height, fit: 'contain' },
  ],
});

const isOwnFileUnreadable = (error: unknown, { path, secondaryPath }: StoredPhoto) =>
  error instanceof DrawingError &&
  [path, secondaryPath].some((own) => toDisplayImageUri(own) === error.what);

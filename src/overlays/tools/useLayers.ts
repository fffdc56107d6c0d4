/*
 * Gives a photo's layers with operations that each build a new array and pass it to `onChange`.
 * The hook itself stores only the selected id and a ref to the newest list.
 */
import { useRef, useState } from 'react';
import type { PhotoOverlay } from '../../state/photoOverlay.ts';
import type { StoredPhoto } from '../../state/storedPhoto.ts';
import { stepOverlay } from '../layerStack.ts';

/** The layers of a photo and the selected one. `cardWidth` is that of the card on which they are placed. */
export function useLayers(
  photo: StoredPhoto,
  cardWidth: number,
  onChange: (changes: Partial<StoredPhoto>) => void,
) {
  const overlays = photo.overlays ?? [];
  // Kept as an id and looked up on each render, so `selected` becomes undefined by itself once
  // that layer is removed.
  const [selectedId, select] = useState<string>();
  const latest = useRef(overlays);
  latest.current = overlays;

  function replace(next: PhotoOverlay[]) {
    // Two changes may come before the next render.
    latest.current = next;
    // The first stored width wins: with 320 stored and a card 400 wide, 320 is written again.
    onChange({ overlays: next, overlayCanvasWidth: photo.overlayCanvasWidth ?? cardWidth });
  }

  return {
    overlays,
    selected: overlays.find(({ id }) => id === selectedId),
    select,
    add(overlay: PhotoOverlay) {
      replace([...latest.current, overlay]);
    },
    update(id: string, changes: Partial<PhotoOverlay>) {
      replace(
        latest.current.map((overlay) =>
          overlay.id === id ? ({ ...overlay, ...changes } as PhotoOverlay) : overlay,
        ),
      );
    },
    remove(id: string) {
      replace(latest.current.filter((overlay) => overlay.id !== id));
    },
    step(id: string, direction: 'forward' | 'backward') {
      // A step without a result causes no `onChange`.
      const next = stepOverlay(latest.current, id, direction);
      if (next) replace(next);
    },
  };
}

export type Layers = ReturnType<typeof useLayers>;

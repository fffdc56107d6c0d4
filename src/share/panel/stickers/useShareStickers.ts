/*
 * Wraps a sticker list that the owner holds in the edits that the panel needs, and keeps only the
 * selected id itself. Edits start from the newest list, held in a ref, and report a whole new list
 * through `onStickersChange`. An effect empties the list when the share becomes another one.
 */
import { useEffect, useEffectEvent, useState } from 'react';
import { patchOverlay } from '../../../overlays/layerStack.ts';
import type { PhotoOverlay } from '../../../state/photoOverlay.ts';
import { useLatest } from '../../../ui/useLatest.ts';
import type { SharePanelProps } from '../sharePanelProps.ts';
import { newShareSticker } from './shareStickers.ts';

export type ShareStickers = ReturnType<typeof useShareStickers>;

/** Edits the owner's list of share-only stickers, and holds which one is selected. */
export function useShareStickers({ stickers, onStickersChange, photos, action }: SharePanelProps) {
  // Only the id is held, and `selected` is looked up in the list on each render. A removed sticker
  // thus stops being selected, although its id stays here.
  const [selectedId, select] = useState<string>();
  const latest = useLatest(stickers);

  // The ref is set at once, without waiting for the owner to render. Otherwise two edits in a row
  // would both start from the old list, and the second would drop the first.
  function setList(list: PhotoOverlay[]) {
    latest.current = list;
    onStickersChange(list);
  }

  // Stickers belong to one share. Shuffling or sorting the same photos keeps them.
  const share = [action, ...photos.map(({ id }) => id).sort()].join();
  // As an effect event it reads the current `stickers` without making them a dependency. If they
  // were one, adding a sticker would run the effect and clear it again.
  const clear = useEffectEvent((_share: string) => {
    if (stickers.length > 0) setList([]);
  });
  // This also runs after the first render, so a list that already holds stickers at mount is
  // emptied.
  useEffect(() => clear(share), [share]);

  return {
    list: stickers,
    selected: stickers.find(({ id }) => id === selectedId),
    select,
    add(stickerId: string) {
      if (photos.length === 0) return;
      const sticker = newShareSticker(stickerId, latest.current);
      setList([...latest.current, sticker]);
      select(sticker.id);
    },
    update: (id: string, patch: Partial<PhotoOverlay>) =>
      setList(patchOverlay(latest.current, id, patch)),
    // Without an argument it removes the selected sticker; with none selected, the list keeps all
    // its stickers.
    remove: (id = selectedId) => setList(latest.current.filter((sticker) => sticker.id !== id)),
  };
}

import type { RefObject } from 'react';
import { PhotoOverlayLayer } from '../../../overlays/editing/PhotoOverlayLayer.tsx';
import type { Size } from '../../../platform/geometry.ts';
import type { ShareStickers } from './useShareStickers.ts';

/** The share-only stickers over the live card, in the same canvas units as in the exported file. */
export function ShareStickerLayer({
  stickers,
  canvas,
  shownWidth,
  editable,
  handlesRoot,
}: {
  stickers: ShareStickers;
  canvas: Size;
  /** In CSS pixels. */
  shownWidth: number;
  editable: boolean;
  /** As in `PhotoOverlayLayer`. */
  handlesRoot: RefObject<HTMLElement | null>;
}) {
  if (stickers.list.length === 0) return null;
  return (
    <PhotoOverlayLayer
      overlays={stickers.list}
      containerWidth={canvas.width}
      containerHeight={canvas.height}
      interactionScale={shownWidth / canvas.width}
      editable={editable}
      handlesRoot={handlesRoot}
      deferGestureUpdates
      selectedOverlayId={stickers.selected?.id}
      onSelectOverlay={stickers.select}
      onClearSelection={() => stickers.select(undefined)}
      onUpdateOverlay={stickers.update}
      onDeleteOverlay={stickers.remove}
    />
  );
}

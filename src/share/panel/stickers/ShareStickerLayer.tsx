import { PhotoOverlayLayer } from '../../../overlays/editing/PhotoOverlayLayer.tsx';
import type { Size } from '../../../platform/geometry.ts';
import type { ShareStickers } from './useShareStickers.ts';

/** The share-only stickers over the live card, in the same canvas units as in the exported file. */
export function ShareStickerLayer({
  stickers,
  canvas,
  shownWidth,
  editable,
}: {
  stickers: ShareStickers;
  canvas: Size;
  /** In CSS pixels. */
  shownWidth: number;
  editable: boolean;
}) {
  if (stickers.list.length === 0) return null;
  return (
    <PhotoOverlayLayer
      overlays={stickers.list}
      containerWidth={canvas.width}
      containerHeight={canvas.height}
      interactionScale={shownWidth / canvas.width}
      editable={editable}
      deferGestureUpdates
      selectedOverlayId={stickers.selected?.id}
      onSelectOverlay={stickers.select}
      onClearSelection={() => stickers.select(undefined)}
      onUpdateOverlay={stickers.update}
      onDeleteOverlay={stickers.remove}
    />
  );
}

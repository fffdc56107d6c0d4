import type { Group } from '../drawing/drawing.ts';
import type { PhotoOverlay } from '../state/photoOverlay.ts';
import { type LayerGround, layerContent } from './layerContent.ts';

/** The layers of a card as nodes, the lowest first, for files, thumbnails and cards that nobody edits. */
export const overlayNodes = (overlays: readonly PhotoOverlay[] = [], ground: LayerGround) =>
  drawnOverlays(overlays).map((overlay) => layerNode(overlay, ground));

/** What there is to see, the lowest first. */
export const drawnOverlays = (overlays: readonly PhotoOverlay[]): PhotoOverlay[] =>
  overlays
    .filter(({ hidden }) => !hidden)
    .filter((overlay) => overlay.type !== 'text' || overlay.text.trim() !== '')
    .sort((a, b) => a.zIndex - b.zIndex);

export const layerNode = (overlay: PhotoOverlay, ground: LayerGround): Group => ({
  kind: 'group',
  ...layerPose(overlay, ground),
  opacity: overlay.opacity,
  children: layerContent(overlay, ground),
});

/** Where a layer lies, without what it shows. */
function layerPose(
  overlay: PhotoOverlay,
  { width, height, layerScale = 1 }: LayerGround,
): Pick<Group, 'x' | 'y' | 'rotation' | 'scale'> {
  // Handwriting is measured in parts of the card and grows with it by itself.
  const scale = overlay.scale * (overlay.type === 'handwrite' ? 1 : layerScale);
  return {
    x: overlay.x * width,
    y: overlay.y * height,
    rotation: overlay.rotation,
    scale: [overlay.flipX ? -scale : scale, overlay.flipY ? -scale : scale],
  };
}

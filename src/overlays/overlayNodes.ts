import type { Group } from '../drawing/drawing.ts';
import type { HandwriteOverlay, PhotoOverlay } from '../state/photoOverlay.ts';
import { compactHandwriteOverlay } from './compactHandwriteOverlay.ts';
import { type LayerSurface, layerContent } from './layerContent.ts';

/** Returns a card's layers as nodes, lowest first, for files, thumbnails and read-only cards. */
export const overlayNodes = (
  overlays: readonly PhotoOverlay[] = [],
  surface: LayerSurface,
): Group[] =>
  drawnOverlays(overlays, surface).map((overlay) => ({
    kind: 'group',
    ...layerPose(overlay, surface),
    children: layerContent(overlay, surface),
  }));

/** Returns the visible layers, lowest first, with handwriting boxes shrunk to their strokes. */
export const drawnOverlays = (
  overlays: readonly PhotoOverlay[],
  surface: LayerSurface,
): PhotoOverlay[] =>
  overlays
    .filter(({ hidden }) => !hidden)
    .filter((overlay) => overlay.type !== 'text' || overlay.text.trim() !== '')
    .map((overlay) => (overlay.type === 'handwrite' ? compacted(overlay, surface) : overlay))
    .sort((a, b) => a.zIndex - b.zIndex);

const known = new WeakMap<HandwriteOverlay, { shape: number; compact: HandwriteOverlay }>();

/** Cached for each layer object, so that an unchanged layer is not repainted. */
function compacted(overlay: HandwriteOverlay, { width, height }: LayerSurface): HandwriteOverlay {
  const shape = width / height;
  const before = known.get(overlay);
  if (before?.shape === shape) return before.compact;
  const compact = compactHandwriteOverlay(overlay, width, height);
  known.set(overlay, { shape, compact });
  return compact;
}

/** Returns a layer's transform, without its content. */
export function layerPose(
  overlay: PhotoOverlay,
  { width, height, layerScale = 1 }: LayerSurface,
): Required<Pick<Group, 'x' | 'y' | 'rotation' | 'opacity'>> & { scale: [number, number] } {
  // Handwriting is measured in fractions of the card, so it already scales with the card.
  const scale = overlay.scale * (overlay.type === 'handwrite' ? 1 : layerScale);
  return {
    x: overlay.x * width,
    y: overlay.y * height,
    rotation: overlay.rotation,
    scale: [overlay.flipX ? -scale : scale, overlay.flipY ? -scale : scale],
    opacity: overlay.opacity,
  };
}

import type { Group } from '../drawing/drawing.ts';
import type { HandwriteOverlay, PhotoOverlay } from '../state/photoOverlay.ts';
import { compactHandwriteOverlay } from './compactHandwriteOverlay.ts';
import { type LayerGround, layerContent } from './layerContent.ts';

/** The layers of a card as nodes, the lowest first, for files, thumbnails and cards that nobody edits. */
export const overlayNodes = (
  overlays: readonly PhotoOverlay[] = [],
  ground: LayerGround,
): Group[] =>
  drawnOverlays(overlays, ground).map((overlay) => ({
    kind: 'group',
    ...layerPose(overlay, ground),
    children: layerContent(overlay, ground),
  }));

/** What there is to see, the lowest first, in boxes as small as possible. */
export const drawnOverlays = (
  overlays: readonly PhotoOverlay[],
  ground: LayerGround,
): PhotoOverlay[] =>
  overlays
    .filter(({ hidden }) => !hidden)
    .filter((overlay) => overlay.type !== 'text' || overlay.text.trim() !== '')
    .map((overlay) => (overlay.type === 'handwrite' ? compacted(overlay, ground) : overlay))
    .sort((a, b) => a.zIndex - b.zIndex);

const known = new WeakMap<HandwriteOverlay, { shape: number; compact: HandwriteOverlay }>();

/** The same object as long as the layer is the same: what is drawn of it can stay. */
function compacted(overlay: HandwriteOverlay, { width, height }: LayerGround): HandwriteOverlay {
  const shape = width / height;
  const before = known.get(overlay);
  if (before?.shape === shape) return before.compact;
  const compact = compactHandwriteOverlay(overlay, width, height);
  known.set(overlay, { shape, compact });
  return compact;
}

/** Where a layer lies, without what it shows. */
export function layerPose(
  overlay: PhotoOverlay,
  { width, height, layerScale = 1 }: LayerGround,
): Required<Pick<Group, 'x' | 'y' | 'rotation' | 'opacity'>> & { scale: [number, number] } {
  // Handwriting is measured in parts of the card and grows with it by itself.
  const scale = overlay.scale * (overlay.type === 'handwrite' ? 1 : layerScale);
  return {
    x: overlay.x * width,
    y: overlay.y * height,
    rotation: overlay.rotation,
    scale: [overlay.flipX ? -scale : scale, overlay.flipY ? -scale : scale],
    opacity: overlay.opacity,
  };
}

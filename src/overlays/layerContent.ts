import type { DrawingNode } from '../drawing/drawing.ts';
import type { HandwriteOverlay, PhotoOverlay, TextOverlay } from '../state/photoOverlay.ts';
import type { LayerGround } from './overlayNodes.ts';
import { stickerNode } from './stickers/stickerNode.ts';

/** Points, before scale. */
const STICKER_HEIGHT = 28;
const FONT_SIZE = 28;
/** Between the letters and the edge of a text's own background. */
const PADDING = [8, 4] as const;

/** What a layer shows, its middle at 0, 0, before it is scaled, turned and flipped. */
export function layerContent(overlay: PhotoOverlay, ground: LayerGround): DrawingNode[] {
  if (overlay.type === 'text') return [textNode(overlay, ground)];
  if (overlay.type === 'handwrite') return [handwriting(overlay, ground)];
  return [stickerNode(overlay.stickerId, overlay.tintColor ?? '#fffaf4', STICKER_HEIGHT)];
}

function textNode(overlay: TextOverlay, { width, layerScale = 1 }: LayerGround): DrawingNode {
  const room = width / layerScale - 4 * PADDING[0];
  return {
    kind: 'text',
    text: overlay.text,
    x: -room / 2,
    y: 0,
    width: room,
    height: 0,
    place: 'middle',
    align: 'center',
    font: {
      family: overlay.fontFamily ?? 'system',
      size: overlay.fontSize ?? FONT_SIZE,
      weight: Number(overlay.fontWeight ?? 600),
      letterSpacing: 0.2,
    },
    color: overlay.color,
  };
}

function handwriting(overlay: HandwriteOverlay, { width, height }: LayerGround): DrawingNode {
  const box = { width: overlay.width * width, height: overlay.height * height };
  const at = ({ x, y }: { x: number; y: number }) =>
    `${((x - 0.5) * box.width).toFixed(2)} ${((y - 0.5) * box.height).toFixed(2)}`;
  return {
    kind: 'path',
    d: overlay.strokes
      .filter((stroke) => stroke.length > 1)
      .map((stroke) => `M${stroke.map(at).join('L')}`)
      .join(''),
    stroke: {
      paint: overlay.strokeColor,
      width: overlay.strokeWidth * Math.min(width, height),
      cap: 'round',
      join: 'round',
    },
  };
}

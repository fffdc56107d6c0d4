/*
 * Makes a handwriting layer out of one stroke: the layer first spans the whole card, then
 * compactHandwriteOverlay receives it with the card's size.
 */
import type { Point } from '../platform/geometry.ts';
import type { HandwriteOverlay, PhotoOverlay } from '../state/photoOverlay.ts';
import { compactHandwriteOverlay } from './compactHandwriteOverlay.ts';
import type { LayerSurface } from './layerContent.ts';
import { newLayerId, zIndexAbove } from './layerStack.ts';

/** Creates a topmost layer from a stroke. Its points are fractions of the card. */
export function newDrawing(
  stroke: Point[],
  pen: Pick<HandwriteOverlay, 'strokeColor' | 'strokeWidth'>,
  others: readonly PhotoOverlay[],
  { width, height }: LayerSurface,
): HandwriteOverlay {
  // A box of 1 by 1 centred on 0.5, 0.5 at scale 1 covers the card exactly, so the stroke's card
  // fractions serve as box fractions without conversion.
  const drawing: HandwriteOverlay = {
    id: newLayerId('handwrite', others),
    type: 'handwrite',
    kind: 'drawing',
    strokes: [stroke],
    ...pen,
    width: 1,
    height: 1,
    x: 0.5,
    y: 0.5,
    scale: 1,
    rotation: 0,
    opacity: 1,
    zIndex: zIndexAbove(others),
  };
  return compactHandwriteOverlay(drawing, width, height);
}

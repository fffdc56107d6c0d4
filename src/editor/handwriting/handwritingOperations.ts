// Changes to the handwriting layers of an edit. Each is one undo step.
import { newLayerId, zIndexAbove } from '../../overlays/layerStack.ts';
import type { Size } from '../../platform/geometry.ts';
import type { HandwriteOverlay, PhotoOverlay } from '../../state/photoOverlay.ts';
import type { EditSession } from '../session/editSession.ts';
import { deleteLayer, layersOf, putLayer, selectedLayer } from '../session/layerOperations.ts';
import { mergeHandwriteOverlay, trimLastHandwriteStroke } from './drawingStrokes.ts';
import type { SignatureInk } from './signature.ts';

/** Whether the layer was drawn on the card, so that further strokes join it. Signatures take none. */
export const isDrawing = (layer: PhotoOverlay | undefined): layer is HandwriteOverlay =>
  layer?.type === 'handwrite' && layer.kind !== 'signature';

/** Adds a stroke to the selected drawing, or else makes it a new layer and selects that. */
export function commitStroke(session: EditSession, stroke: HandwriteOverlay, card: Size) {
  const selected = selectedLayer(session);
  putLayer(session, isDrawing(selected) ? mergeHandwriteOverlay(selected, stroke, card) : stroke);
}

/** Removes the last stroke of the selected handwriting, or else the last handwriting layer. */
export function undoActiveOrLastHandwrite(session: EditSession, card: Size) {
  const selected = selectedLayer(session);
  const active = selected?.type === 'handwrite' ? selected : undefined;
  const trimmed = active && trimLastHandwriteStroke(active, card);
  const layer = active ?? layersOf(session).findLast(({ type }) => type === 'handwrite');
  if (trimmed) putLayer(session, trimmed);
  else if (layer) deleteLayer(session, layer.id);
}

/** Gives the signature `redrawn` new strokes, or adds a signature in the middle, above all layers. */
export function putSignature(session: EditSession, ink: SignatureInk, redrawn?: HandwriteOverlay) {
  const layers = layersOf(session);
  const place = redrawn ?? {
    id: newLayerId('handwrite', layers),
    zIndex: zIndexAbove(layers),
    x: 0.5,
    y: 0.5,
    scale: 1,
    rotation: 0,
    opacity: 1,
  };
  putLayer(session, { ...place, ...ink, type: 'handwrite', kind: 'signature' });
}

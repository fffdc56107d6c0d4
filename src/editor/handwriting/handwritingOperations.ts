// Changes to the handwriting layers of an edit. Each is one undo step.
import { newLayerId, zIndexAbove } from '../../overlays/layerStack.ts';
import type { Pen } from '../../overlays/tools/pen.ts';
import type { Size } from '../../platform/geometry.ts';
import type { HandwriteOverlay, PhotoOverlay } from '../../state/photoOverlay.ts';
import type { EditSession } from '../session/editSession.ts';
import { layersOf, putLayer, selectedLayer } from '../session/layerOperations.ts';
import { mergeHandwriteOverlay, trimLastHandwriteStroke } from './drawingStrokes.ts';
import type { SignatureInk } from './signature.ts';

/** Returns the layer if the next stroke of `pen` joins it: a drawing with the same ink. Signatures take none. */
export const drawingOf = (pen: Pen, layer: PhotoOverlay | undefined) =>
  layer?.type === 'handwrite' &&
  layer.kind !== 'signature' &&
  layer.strokeColor === pen.color &&
  layer.strokeWidth === pen.width
    ? layer
    : undefined;

/** Adds a stroke of `pen` to the selected drawing, or else makes it a new layer and selects that. */
export function commitStroke(session: EditSession, pen: Pen, stroke: HandwriteOverlay, card: Size) {
  const drawing = drawingOf(pen, selectedLayer(session));
  putLayer(session, drawing ? mergeHandwriteOverlay(drawing, stroke, card) : stroke);
}

/** Takes back the last stroke of the selected handwriting, or else of the last one on the card. */
export function undoStroke(session: EditSession, card: Size) {
  const layers = layersOf(session);
  const writings = layers.filter((layer) => layer.type === 'handwrite');
  const selectedId = selectedLayer(session)?.id;
  const writing = writings.find(({ id }) => id === selectedId) ?? writings.at(-1);
  if (!writing) return;
  const trimmed = trimLastHandwriteStroke(writing, card);
  if (trimmed) return putLayer(session, trimmed);
  // The next call goes on with the writing before it.
  const before = writings[writings.indexOf(writing) - 1];
  session.replaceOverlays(
    layers.filter((layer) => layer !== writing),
    before?.id,
  );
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

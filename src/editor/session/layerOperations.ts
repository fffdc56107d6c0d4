// Changes to the layers of an edit. Each is one undo step, and does nothing without a layer to act on.
import {
  duplicateOverlay,
  type FlipAxis,
  flipPatch,
  type StackDirection,
  stepOverlay,
} from '../../overlays/layerStack.ts';
import { newSticker } from '../../overlays/newLayers.ts';
import { getBuiltinSticker } from '../../overlays/stickers/builtinStickers.ts';
import type { PhotoOverlay, TextOverlay } from '../../state/photoOverlay.ts';
import type { EditSession } from './editSession.ts';

/** Replaces a blank text, which could not be found on the card. */
const FALLBACK_TEXT = 'Vesklume';

export const layersOf = (session: EditSession) => session.get().editablePhoto.overlays ?? [];

export const selectedLayer = (session: EditSession) =>
  layersOf(session).find(({ id }) => id === session.get().selectedOverlayId);

/** Puts a layer in the place of the one with its id, or else at the end of the list, and selects it. */
export function putLayer(session: EditSession, layer: PhotoOverlay) {
  const layers = layersOf(session);
  const index = layers.findIndex(({ id }) => id === layer.id);
  session.replaceOverlays(index < 0 ? [...layers, layer] : layers.with(index, layer), layer.id);
}

/** Removes a layer. The first remaining one becomes the selection. */
export const deleteLayer = (session: EditSession, layerId: string) =>
  session.replaceOverlays(layersOf(session).filter(({ id }) => id !== layerId));

export const putText = (session: EditSession, draft: TextOverlay) =>
  putLayer(session, draft.text.trim() ? draft : { ...draft, text: FALLBACK_TEXT });

/** Changes the selected sticker layer into this sticker, or adds a layer when none is selected. */
export function pickSticker(session: EditSession, stickerId: string) {
  const selected = selectedLayer(session);
  if (selected?.type !== 'sticker') putLayer(session, newSticker(stickerId, layersOf(session)));
  else updateSelected(session, { stickerId, flipX: getBuiltinSticker(stickerId)?.defaultFlipX });
}

export function updateSelected(session: EditSession, patch: Partial<PhotoOverlay>) {
  const selected = selectedLayer(session);
  if (selected) session.updateOverlay(selected.id, patch);
}

export function stepSelected(session: EditSession, direction: StackDirection) {
  const selected = selectedLayer(session);
  const stack = selected && stepOverlay(layersOf(session), selected.id, direction);
  if (stack) session.replaceOverlays(stack, selected.id);
}

export function flipSelected(session: EditSession, axis: FlipAxis) {
  const selected = selectedLayer(session);
  if (selected) updateSelected(session, flipPatch(selected, axis));
}

export function duplicateSelected(session: EditSession) {
  const selected = selectedLayer(session);
  if (selected) putLayer(session, duplicateOverlay(selected, layersOf(session)));
}

export const toggleSelectedLock = (session: EditSession) =>
  updateSelected(session, { locked: !selectedLayer(session)?.locked });

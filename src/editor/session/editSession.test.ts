/*
 * Checks the undo history, selection and saving of an edit session through the layer and
 * handwriting operations that the editor uses. Most tests open a session on two stickers, change
 * it and compare the published state, so they also cover how the operations group their changes
 * into steps. The save tests pass in their own `store` function, which decides whether saving
 * fails and which record becomes the baseline.
 */
import { expect, test } from 'vitest';
import { newDrawing } from '../../overlays/newDrawing.ts';
import { newSticker, newText } from '../../overlays/newLayers.ts';
import type { PhotoOverlay } from '../../state/photoOverlay.ts';
import { photo } from '../../state/testing.ts';
import { commitStroke, putSignature, undoStroke } from '../handwriting/handwritingOperations.ts';
import { createEditSession, type EditSession } from './editSession.ts';
import {
  deleteLayer,
  duplicateSelected,
  flipSelected,
  layersOf,
  pickSticker,
  putText,
  selectedLayer,
  stepSelected,
} from './layerOperations.ts';
import { hasSomethingToSave } from './saveRules.ts';

const CARD = { width: 360, height: 520 };
const star = (id: string, zIndex: number) => ({ ...newSticker('star', []), id, zIndex });
/**
 * Layer `a` comes first in the list and is therefore selected on opening. The gap between 1 and 9
 * shows whether a new place is counted from the highest `zIndex` or from the number of layers.
 */
const open = (overlays: PhotoOverlay[] = [star('a', 1), star('b', 9)]) =>
  createEditSession(photo('1', { overlays }));

const SIGNATURE = {
  strokes: [[{ x: 0, y: 0 }], [{ x: 1, y: 1 }]],
  strokeColor: '#000',
  strokeWidth: 0.01,
  width: 0.2,
  height: 0.1,
};

/** Draws as the card does it: the stroke is committed inside a gesture. */
function draw(session: EditSession, y: number, pen = { color: '#000', width: 0.012 }) {
  const stroke = [0.2, 0.6].map((x) => ({ x, y }));
  const ink = { strokeColor: pen.color, strokeWidth: pen.width };
  // A commit closes the running gesture first. Nothing has changed since it began, so that adds no
  // step, and the closing call below finds no gesture left. The stroke is thus one step instead of
  // two.
  session.beginOverlayGesture();
  commitStroke(session, pen, newDrawing(stroke, ink, layersOf(session), CARD), CARD);
  session.endOverlayGesture();
}

function drag(session: EditSession, ...places: number[]) {
  session.beginOverlayGesture();
  // Each place is published at once, but only the state before the first one can become an undo
  // step.
  for (const x of places) session.updateOverlayDuringGesture('a', { x });
  session.endOverlayGesture();
}

test.each<[string, (session: EditSession) => void]>([
  ['a text', (session) => putText(session, newText([]))],
  ['another sticker', (session) => pickSticker(session, 'heart')],
  ['a flip', (session) => flipSelected(session, 'vertical')],
  ['a copy', duplicateSelected],
  ['a step forward', (session) => stepSelected(session, 'forward')],
  ['a deletion', (session) => deleteLayer(session, 'a')],
  ['a drag', (session) => drag(session, 0.1, 0.2, 0.3)],
  ['a stroke', (session) => draw(session, 0.5)],
  ['a signature', (session) => putSignature(session, SIGNATURE)],
  ['a crop', (session) => session.applyPhotoUpdate({ cropScale: 2 })],
])('%s is one step, which undo and redo restore with its selection', (_, change) => {
  const session = open();
  const before = session.get();
  change(session);
  const after = session.get();
  expect(after.hasUnsavedEdits).toBe(true);
  session.undo();
  // The whole state is compared, so the selection, the baseline and `canUndo` must return as well.
  // Only `canRedo` differs, because the undone state now lies on the redo stack.
  expect(session.get()).toEqual({ ...before, canRedo: true });
  session.redo();
  expect(session.get()).toEqual(after);
});

// The sticker starts at x 0.5, so the first drag ends with a new layer object that has the old
// values. It counts as unchanged because layers that are not identical are compared as JSON. Layer
// `a` already has the lowest place, so there is no new stack to commit.
test.each<[string, (session: EditSession) => void]>([
  ['a drag that ends where it began', (session) => drag(session, 0.1, 0.5)],
  ['a step back from the lowest place', (session) => stepSelected(session, 'backward')],
  ['taking back handwriting that is not there', (one) => undoStroke(one, CARD)],
])('%s is no step', (_, change) => {
  const session = open();
  change(session);
  expect(session.get()).toMatchObject({ canUndo: false, hasUnsavedEdits: false });
});

test('a new change empties the redo stack, and an undo ends a running gesture', () => {
  const session = open();
  drag(session, 0.1);
  session.beginOverlayGesture();
  session.undo();
  // The undo has dropped the gesture, so this update is ignored. Otherwise x would become 0.9, and
  // ending the gesture would add a step and empty the redo stack.
  session.updateOverlayDuringGesture('a', { x: 0.9 });
  session.endOverlayGesture();
  expect(session.get()).toMatchObject({ hasUnsavedEdits: false, canRedo: true });
  drag(session, 0.2);
  expect(session.get().canRedo).toBe(false);
});

test('every new layer lies on top, and a blank text gets words', () => {
  const session = open();
  // With a sticker selected, `pickSticker` would change that one instead of adding a layer.
  session.setSelectedOverlayId(undefined);
  pickSticker(session, 'heart');
  putSignature(session, SIGNATURE);
  putText(session, { ...newText(layersOf(session)), text: ' \n' });
  expect(layersOf(session).map(({ zIndex }) => zIndex)).toEqual([1, 9, 10, 11, 12]);
  expect(selectedLayer(session)).toMatchObject({ text: 'Vesklume' });
});

test('strokes gather in the selected drawing, never in a signature, and go one by one', () => {
  const session = open([]);
  // Gives the number of strokes for a handwriting layer and `false` for any other.
  const strokeCounts = () =>
    layersOf(session).map((layer) => layer.type === 'handwrite' && layer.strokes.length);
  putSignature(session, SIGNATURE);
  // The signature is selected at this point, yet the stroke must start a drawing of its own. The
  // second stroke then joins that drawing: [2, 1] becomes [2, 2].
  draw(session, 0.2);
  draw(session, 0.4);
  expect(strokeCounts()).toEqual([2, 2]);
  undoStroke(session, CARD);
  expect(strokeCounts()).toEqual([2, 1]);
  undoStroke(session, CARD);
  expect(strokeCounts()).toEqual([2]);
  // Without a selection the last stroke of the remaining handwriting goes, even though it belongs
  // to a signature: 2 becomes 1.
  session.setSelectedOverlayId(undefined);
  undoStroke(session, CARD);
  expect(strokeCounts()).toEqual([1]);
});

test('another colour or width starts a new drawing, and the strokes go one by one, newest first', () => {
  const session = open();
  const inks = () =>
    layersOf(session).flatMap((layer) =>
      layer.type === 'handwrite'
        ? layer.strokes.map(() => `${layer.strokeColor} ${layer.strokeWidth}`)
        : [],
    );
  // Five strokes in three inks make three drawings, which with the two stickers gives the five
  // layers expected below. The list then shrinks along with the session, as the expected rest
  // after each undo.
  const drawn = ['#000 0.012', '#000 0.012', '#f00 0.012', '#f00 0.018', '#f00 0.018'];
  for (const [index, ink] of drawn.entries()) {
    const [color = '', width] = ink.split(' ');
    draw(session, index / 10, { color, width: Number(width) });
  }
  expect(inks()).toEqual(drawn);
  expect(layersOf(session)).toHaveLength(5);
  while (drawn.length > 0) {
    drawn.pop();
    undoStroke(session, CARD);
    expect(inks()).toEqual(drawn);
  }
});

test('nothing changes during a save; a failed one keeps the edit, a good one ends the history', async () => {
  const session = open();
  drag(session, 0.1);
  const edited = session.get();
  // Not awaited on purpose: `save` sets its flag before its first pause, so the three changes
  // below arrive while saving is in progress and must be ignored.
  const failing = session.save(() => Promise.reject(new Error('Disk full')));
  deleteLayer(session, 'a');
  drag(session, 0.3);
  session.undo();
  await expect(failing).rejects.toThrow('Disk full');
  expect(session.get()).toEqual(edited);

  await session.save(async () => ({ ...edited.editablePhoto, id: 'work' }));
  expect(session.get()).toMatchObject({ canUndo: false, hasUnsavedEdits: false });
  expect(session.get().editablePhoto.id).toBe('work');
});

test.each([
  ['a new draft', '2', [true, false]],
  ['the edited draft', '1', [false, true]],
])('after printing has stored %s, unsaved edits are still known', async (_, id, expected) => {
  // A result with id 2 is another record, so the baseline stays: the edit is still unsaved, and
  // undoing it leads back to the baseline. A result with id 1 replaces the baseline, so the edit
  // counts as saved and undoing it is the unsaved change.
  const session = open();
  drag(session, 0.1);
  await session.saveKeepingHistory(async () => ({ ...session.get().editablePhoto, id }));
  const beforeUndo = session.get().hasUnsavedEdits;
  session.undo();
  expect([beforeUndo, session.get().hasUnsavedEdits]).toEqual(expected);
});

test('the width that scales the layers is set only when it is missing', () => {
  const widthOf = (overlayCanvasWidth?: number) =>
    createEditSession(photo('1', { overlayCanvasWidth })).get().editablePhoto.overlayCanvasWidth;
  expect([widthOf(), widthOf(500)]).toEqual([360, 500]);
});

test('a paper that was chosen for sharing can be saved', () => {
  // The work has a card image and a revision, so that the paper is the only difference between the
  // two calls below.
  const work = photo('1', {
    assetRole: 'work',
    cardRenderedPath: 'card.png',
    savedCardRevision: 0,
  });
  expect(hasSomethingToSave(work, work, 'finish')).toBe(false);
  expect(hasSomethingToSave({ ...work, frameTextureKey: 'LINEN' }, work, 'finish')).toBe(true);
});

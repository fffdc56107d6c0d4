/*
 * Builds the edits for one page's layers, all as functions from one composer state to the next.
 * Edits to layers pass through step, which stores the previous list in the page's history before
 * writing the new one. Selecting and undoing record nothing. An edit that cannot apply returns the
 * state object it was given, so it leaves no empty step to undo.
 */
import {
  duplicateOverlay,
  type FlipAxis,
  flipPatch,
  newLayerId,
  patchOverlay,
  type StackDirection,
  stepOverlay,
  zIndexAbove,
} from '../../overlays/layerStack.ts';
import { signTintOnPaper } from '../../overlays/newLayers.ts';
import type { PhotoOverlay } from '../../state/photoOverlay.ts';
import type { Change, ComposerState, Layers } from './composerState.ts';

/**
 * Counted for each page on its own. Beyond it the oldest entry is dropped.
 */
const UNDO_STEPS = 30;

/** The changes to the stickers and handwriting of the page with this key. */
export function decorationChanges(pageKey: string) {
  // A page without decorations has no entry in the book, which counts as an empty list.
  const layersOf = ({ book }: ComposerState): Layers => book.pageDecorations[pageKey] ?? [];
  const historyOf = ({ history }: ComposerState) => history[pageKey] ?? [];

  const withLayers = (state: ComposerState, layers: Layers): ComposerState => ({
    ...state,
    book: { ...state.book, pageDecorations: { ...state.book.pageDecorations, [pageKey]: layers } },
  });
  const withHistory = (state: ComposerState, entries: readonly Layers[]): ComposerState => ({
    ...state,
    history: { ...state.history, [pageKey]: entries },
  });

  /** Replaces the page's layers as one step that can be undone. */
  const step = (state: ComposerState, layers: Layers) =>
    withLayers(
      withHistory(state, [...historyOf(state), layersOf(state)].slice(-UNDO_STEPS)),
      layers,
    );

  // The new layer becomes the selection, so the next edit applies to it. While the pen is active
  // nothing is selected, and writing goes on.
  const add = (state: ComposerState, layer: PhotoOverlay): ComposerState => ({
    ...step(state, [...layersOf(state), layer]),
    selectedLayerId: state.isDrawing ? undefined : layer.id,
  });

  /** Changes nothing if the layer has gone, as in the middle of a gesture. */
  const patch = (state: ComposerState, id: string, fields: Partial<PhotoOverlay>) =>
    layersOf(state).some((layer) => layer.id === id)
      ? step(state, patchOverlay(layersOf(state), id, fields))
      : state;

  // Looks up the selected layer when the change runs. With no selection, or one that is not on
  // this page, the state comes back untouched.
  const onSelected =
    (change: (state: ComposerState, selected: PhotoOverlay) => ComposerState): Change =>
    (state) => {
      const selected = layersOf(state).find(({ id }) => id === state.selectedLayerId);
      return selected ? change(state, selected) : state;
    };

  return {
    select:
      (selectedLayerId: string): Change =>
      (state) => ({ ...state, selectedLayerId }),

    addStroke:
      (stroke: PhotoOverlay): Change =>
      (state) =>
        add(state, stroke),

    addSticker:
      (stickerId: string): Change =>
      (state) =>
        add(state, {
          id: newLayerId('sticker', layersOf(state)),
          type: 'sticker',
          stickerId,
          source: 'builtin',
          tintColor: signTintOnPaper(stickerId),
          x: 0.5,
          y: 0.5,
          scale: 4,
          rotation: 0,
          opacity: 1,
          zIndex: zIndexAbove(layersOf(state)),
        }),

    /** Takes the result of a whole gesture, which is therefore one step. */
    update:
      (id: string, fields: Partial<PhotoOverlay>): Change =>
      (state) =>
        patch(state, id, fields),

    duplicate: onSelected((state, layer) =>
      add(state, { ...duplicateOverlay(layer, layersOf(state)), locked: false }),
    ),

    flip: (axis: FlipAxis) =>
      onSelected((state, layer) => patch(state, layer.id, flipPatch(layer, axis))),

    toggleLock: onSelected((state, { id, locked }) => patch(state, id, { locked: !locked })),

    move: (direction: StackDirection) =>
      onSelected((state, { id, locked }) => {
        // A locked layer is treated like one that cannot move further. Otherwise the list is in
        // its new order, and numbering it from 0 makes each zIndex match its position.
        const stack = locked ? undefined : stepOverlay(layersOf(state), id, direction);
        if (!stack) return state;
        return step(
          state,
          stack.map((layer, zIndex) => ({ ...layer, zIndex })),
        );
      }),

    deleteSelected: onSelected((state, layer) => {
      // Leaving before step keeps the history as it was.
      if (layer.locked) return state;
      // Comparing by identity works because the selected layer was taken from this same list.
      const others = layersOf(state).filter((other) => other !== layer);
      return { ...step(state, others), selectedLayerId: undefined };
    }),

    // Restores the newest entry and removes it, so there is no way to redo. The selection is
    // cleared even with an empty history, since the selected layer may be missing from the
    // restored list.
    undo(state: ComposerState): ComposerState {
      const entries = historyOf(state);
      const last = entries.at(-1);
      const undone = last ? withLayers(withHistory(state, entries.slice(0, -1)), last) : state;
      return { ...undone, selectedLayerId: undefined };
    },
  };
}

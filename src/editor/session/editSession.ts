import { CARD_WIDTH } from '../../film/cardWidth.ts';
import { patchOverlay } from '../../overlays/layerStack.ts';
import { pause } from '../../platform/pauses.ts';
import type { PhotoOverlay } from '../../state/photoOverlay.ts';
import type { StoredPhoto } from '../../state/storedPhoto.ts';
import { editedFields, hasEdits } from './editedFields.ts';

/** One entry of the undo or redo stack. Records are never changed in place, so it needs no copy. */
interface EditHistorySnapshot {
  editablePhoto: StoredPhoto;
  selectedOverlayId: string | undefined;
}

export interface EditWorkspaceState extends EditHistorySnapshot {
  /** The record as it was opened or last saved. */
  baseline: StoredPhoto;
  hasUnsavedEdits: boolean;
  canUndo: boolean;
  canRedo: boolean;
  /** While true, every change is ignored: the save would throw it away. */
  isSavingEdits: boolean;
}

export type EditSession = ReturnType<typeof createEditSession>;

/**
 * The working copy of one photo, with undo and redo. `restored` is a working copy that an earlier page
 * left unsaved; it becomes the first undo step.
 */
export function createEditSession(photo: StoredPhoto, restored?: StoredPhoto) {
  let baseline = photo;
  let current = firstSelected(workingCopy(photo));
  let undoStack: EditHistorySnapshot[] = [];
  let redoStack: EditHistorySnapshot[] = [];
  /** The state before the gesture that is running. */
  let beforeGesture: EditHistorySnapshot | undefined;
  let isSavingEdits = false;
  const listeners = new Set<() => void>();

  if (restored && hasEdits(restored, photo)) {
    undoStack = [current];
    current = firstSelected(workingCopy({ ...photo, ...editedFields(restored) }));
  }

  const describe = (): EditWorkspaceState => ({
    ...current,
    baseline,
    hasUnsavedEdits: hasEdits(current.editablePhoto, baseline),
    canUndo: undoStack.length > 0,
    canRedo: redoStack.length > 0,
    isSavingEdits,
  });
  let state = describe();

  function publish() {
    state = describe();
    for (const listener of listeners) listener();
  }

  function addStep(before: EditHistorySnapshot) {
    undoStack.push(before);
    redoStack = [];
  }

  function endOverlayGesture() {
    const before = beforeGesture;
    beforeGesture = undefined;
    if (!before || !hasEdits(current.editablePhoto, before.editablePhoto)) return;
    addStep(before);
    publish();
  }

  function commit(patch: Partial<StoredPhoto>, selectedOverlayId: string | undefined) {
    if (isSavingEdits) return;
    // A pen stroke is committed inside its gesture, and must not become two steps.
    endOverlayGesture();
    addStep(current);
    current = { editablePhoto: { ...current.editablePhoto, ...patch }, selectedOverlayId };
    publish();
  }

  /**
   * Restores the latest snapshot of one stack, and puts the current state on the other.
   * Returns false if there is no snapshot.
   */
  function restore(from: EditHistorySnapshot[], to: EditHistorySnapshot[]) {
    const snapshot = isSavingEdits ? undefined : from.pop();
    if (!snapshot) return false;
    to.push(current);
    current = snapshot;
    beforeGesture = undefined;
    publish();
    return true;
  }

  /** Blocks every change until `work` has ended. */
  async function whileSaving<Result>(work: () => Promise<Result>): Promise<Result> {
    endOverlayGesture();
    isSavingEdits = true;
    publish();
    try {
      // The page shows that the save has begun, before the work holds it up.
      await pause();
      return await work();
    } finally {
      isSavingEdits = false;
      publish();
    }
  }

  const layersWith = (id: string, patch: Partial<PhotoOverlay>) =>
    patchOverlay(current.editablePhoto.overlays ?? [], id, patch);

  return {
    get: () => state,
    /** Returns the unsubscribe function. */
    subscribe(listener: () => void) {
      listeners.add(listener);
      return () => void listeners.delete(listener);
    },

    /** Changes the selection, which is no undo step. */
    setSelectedOverlayId(selectedOverlayId: string | undefined) {
      if (selectedOverlayId === current.selectedOverlayId) return;
      current = { ...current, selectedOverlayId };
      publish();
    },

    /** Each of these three is one undo step. */
    applyPhotoUpdate(patch: Partial<StoredPhoto>) {
      commit(patch, current.selectedOverlayId);
    },
    replaceOverlays(overlays: PhotoOverlay[], idToSelect = overlays[0]?.id) {
      commit({ overlays }, idToSelect);
    },
    updateOverlay(id: string, patch: Partial<PhotoOverlay>) {
      commit({ overlays: layersWith(id, patch) }, current.selectedOverlayId);
    },

    /** All updates from here to `endOverlayGesture` are one undo step, if they change anything. */
    beginOverlayGesture() {
      if (!isSavingEdits) beforeGesture ??= current;
    },
    updateOverlayDuringGesture(id: string, patch: Partial<PhotoOverlay>) {
      if (!beforeGesture) return;
      const editablePhoto = { ...current.editablePhoto, overlays: layersWith(id, patch) };
      current = { ...current, editablePhoto };
      publish();
    },
    endOverlayGesture,

    undo: () => restore(undoStack, redoStack),
    redo: () => restore(redoStack, undoStack),

    /**
     * Runs `store` without touching the working copy or the history. If it overwrites the record that is
     * being edited, the result becomes the baseline, so that undoing afterwards is an unsaved edit.
     */
    saveKeepingHistory: (store: () => Promise<StoredPhoto>) =>
      whileSaving(async () => {
        const stored = await store();
        if (stored.id === baseline.id) baseline = stored;
        return stored;
      }),
    /**
     * Makes the result of `store` the new baseline, with an empty history. If it rejects, everything
     * stays as it was and the error is passed on.
     */
    save: (store: () => Promise<StoredPhoto>) =>
      whileSaving(async () => {
        baseline = await store();
        current = { ...current, editablePhoto: baseline };
        undoStack = [];
        redoStack = [];
        return baseline;
      }),
  };
}

const workingCopy = (photo: StoredPhoto): StoredPhoto => ({
  ...photo,
  // Every save stores this mode, so the editor shows the card in it from the start.
  renderingMode: 'editable-recipe',
  // An existing width must stay, or the layers would change their size.
  overlayCanvasWidth: photo.overlayCanvasWidth ?? CARD_WIDTH,
});

const firstSelected = (editablePhoto: StoredPhoto): EditHistorySnapshot => ({
  editablePhoto,
  selectedOverlayId: editablePhoto.overlays?.[0]?.id,
});

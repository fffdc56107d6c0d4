import { useEffect, useState } from 'react';
import { dropKeptEdit, getKeptEdit, type KeptEdit, keepEdit } from '../../state/keptEdit.ts';
import { photoLibrary } from '../../state/photoLibrary.ts';
import type { TextOverlay } from '../../state/photoOverlay.ts';
import { isKept, type StoredPhoto } from '../../state/storedPhoto.ts';
import type { EditWorkspaceState } from './editSession.ts';
import { saveEdit } from './saveEdit.ts';

/**
 * Keeps the working copy for the next page while it holds something that no index has, and has the
 * browser ask before the page closes over unsaved edits. Whoever leaves the editor drops the copy.
 */
export function useKeptEdit(state: EditWorkspaceState, typedText: TextOverlay | undefined) {
  const { editablePhoto, baseline } = state;
  const typed = typedText?.text.trim() ? typedText : undefined;
  const isUnsaved = state.hasUnsavedEdits || !!typed;

  const [openedId] = useState(baseline.id);
  useEffect(() => {
    const kept = getKeptEdit();
    if (kept && kept.edited.id !== openedId) void storeAsDraft(kept);
  }, [openedId]);

  useEffect(() => {
    const edited = withText(editablePhoto, typed);
    const temporary = isKept(baseline) ? undefined : baseline;
    if (isUnsaved || temporary) keepEdit({ edited, temporary });
    else dropKeptEdit(baseline.id);
  }, [editablePhoto, typed, baseline, isUnsaved]);

  useEffect(() => {
    if (!isUnsaved) return;
    const ask = (event: BeforeUnloadEvent) => event.preventDefault();
    addEventListener('beforeunload', ask);
    return () => removeEventListener('beforeunload', ask);
  }, [isUnsaved]);
}

/**
 * Only one edit is kept. If the page was closed over unsaved edits and the user then edits another photo,
 * the earlier edits become a draft. Never rejects.
 */
async function storeAsDraft({ edited, temporary }: KeptEdit) {
  const { sessionPhotos, draftPhotos } = photoLibrary.get();
  const isStored = [...sessionPhotos, ...draftPhotos].some(({ id }) => id === edited.id);
  try {
    // Nothing is left to edit of a photo that was deleted meanwhile.
    if (isStored || temporary) await saveEdit({ edited, intent: 'full', mode: 'draft' });
    dropKeptEdit(edited.id);
  } catch (error) {
    console.warn('Failed to store an interrupted edit:', error);
  }
}

/** Returns the photo with the text that is being typed in the place of its layer. */
function withText(photo: StoredPhoto, text: TextOverlay | undefined): StoredPhoto {
  if (!text) return photo;
  const others = (photo.overlays ?? []).filter(({ id }) => id !== text.id);
  return { ...photo, overlays: [...others, text] };
}

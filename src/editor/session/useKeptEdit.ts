import { useEffect } from 'react';
import { dropKeptEdit, keepEdit } from '../../state/keptEdit.ts';
import type { TextOverlay } from '../../state/photoOverlay.ts';
import { isKept, type StoredPhoto } from '../../state/storedPhoto.ts';
import type { EditWorkspaceState } from './editSession.ts';

/**
 * Keeps the working copy for the next page while it holds something that no index has, and has the
 * browser ask before the page closes over unsaved edits. Whoever leaves the editor drops the copy.
 */
export function useKeptEdit(state: EditWorkspaceState, typedText: TextOverlay | undefined) {
  const { editablePhoto, baseline } = state;
  const typed = typedText?.text.trim() ? typedText : undefined;
  const isUnsaved = state.hasUnsavedEdits || !!typed;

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

/** Returns the photo with the text that is being typed in the place of its layer. */
function withText(photo: StoredPhoto, text: TextOverlay | undefined): StoredPhoto {
  if (!text) return photo;
  const others = (photo.overlays ?? []).filter(({ id }) => id !== text.id);
  return { ...photo, overlays: [...others, text] };
}

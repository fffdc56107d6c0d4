import { useEffect } from 'react';
import { dropKeptEdit, keepEdit } from '../../state/keptEdit.ts';
import { isKept, type StoredPhoto } from '../../state/storedPhoto.ts';

/**
 * Keeps the working copy for the next page while it holds something that no index has, and has the
 * browser ask before the page closes over unsaved edits. Whoever leaves the editor drops the copy.
 */
export function useKeptEdit(edited: StoredPhoto, baseline: StoredPhoto, isUnsaved: boolean) {
  useEffect(() => {
    const temporary = isKept(baseline) ? undefined : baseline;
    if (isUnsaved || temporary) keepEdit({ edited, temporary });
    else dropKeptEdit(baseline.id);
  }, [edited, baseline, isUnsaved]);

  useEffect(() => {
    if (!isUnsaved) return;
    const ask = (event: BeforeUnloadEvent) => event.preventDefault();
    addEventListener('beforeunload', ask);
    return () => removeEventListener('beforeunload', ask);
  }, [isUnsaved]);
}

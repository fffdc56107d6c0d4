import { useState, useSyncExternalStore } from 'react';
import { getKeptEdit } from '../../state/keptEdit.ts';
import type { StoredPhoto } from '../../state/storedPhoto.ts';
import { createEditSession } from './editSession.ts';

/** Starts a session on `photo` when the editor mounts, with the edits that a reload interrupted. */
export function useEditSession(photo: StoredPhoto) {
  const [session] = useState(() => {
    const kept = getKeptEdit()?.edited;
    return createEditSession(photo, kept?.id === photo.id ? kept : undefined);
  });
  return [session, useSyncExternalStore(session.subscribe, session.get)] as const;
}

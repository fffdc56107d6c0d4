// The editor's working copy, kept across a reload. A page can't always ask before it closes.
import { keepUnsaved } from '../platform/unsaved.ts';
import { readStoredPhoto } from './records/readStoredPhoto.ts';
import type { StoredPhoto } from './storedPhoto.ts';

export interface KeptEdit {
  /** The photo with its unsaved edits. */
  edited: StoredPhoto;
  /** Only for a temporary photo, which no index holds: the photo as the editor received it. */
  temporary?: StoredPhoto;
}

let kept: KeptEdit | undefined;
let isRead = false;

const unsaved = keepUnsaved('edit', () => kept && JSON.stringify(kept));

/** Returns the edit that this page or an earlier one left unsaved. There is at most one. */
export function getKeptEdit(): KeptEdit | undefined {
  if (!isRead) {
    isRead = true;
    kept = parse(unsaved.recover());
  }
  return kept;
}

function parse(text: string | undefined): KeptEdit | undefined {
  try {
    const stored = text ? JSON.parse(text) : {};
    const edited = readStoredPhoto(stored.edited);
    return edited && { edited, temporary: readStoredPhoto(stored.temporary) };
  } catch (error) {
    console.warn('Failed to read the kept edit:', error);
    return undefined;
  }
}

/** Replaces the kept edit. It is written when the page closes or goes to the background. */
export function keepEdit(edit: KeptEdit | undefined) {
  getKeptEdit();
  kept = edit;
  unsaved.update();
}

/** Forgets the kept edit, if it belongs to this photo. */
export function dropKeptEdit(photoId: string) {
  if (getKeptEdit()?.edited.id === photoId) keepEdit(undefined);
}

import { files, removeIfPresent, tryToRemove } from '../../platform/files/files.ts';
import { keepUnsaved } from '../../platform/unsaved.ts';
import { BOOK_DRAFT_FILE } from '../storage/paths.ts';
import { migratePhotoBookDraft, type PhotoBookDraft, withNewPhotoIds } from './bookDraft.ts';

/** The newest draft, as JSON, until it is in the file. It stays after a failed write. */
let pending: string | undefined;
let lastWrite: Promise<unknown> = Promise.resolve();
const unsaved = keepUnsaved('photo book draft', () => pending);
let hasRecovered = false;

type PhotoReplaced = (formerId: string, id: string) => void;
const listeners = new Set<PhotoReplaced>();

/** Queues a write. One that a newer draft has overtaken is skipped, so typing builds no backlog. */
function write(json: string): Promise<boolean> {
  pending = json;
  unsaved.update();
  const written = lastWrite.then(async () => {
    if (pending !== json) return true;
    try {
      await files.write(BOOK_DRAFT_FILE, json);
      if (pending === json) pending = undefined;
      return true;
    } catch (error) {
      console.warn('Failed to save photo book draft:', error);
      unsaved.keep();
      return false;
    } finally {
      unsaved.update();
    }
  });
  lastWrite = written;
  return written;
}

/** Writes the change that the previous page could not finish before it closed, unless it is damaged. */
function recoverUnsaved() {
  if (hasRecovered) return;
  hasRecovered = true;
  const recovered = unsaved.recover();
  if (recovered === undefined) return;
  try {
    const draft = migratePhotoBookDraft(JSON.parse(recovered));
    if (draft) return void write(JSON.stringify(draft));
  } catch (error) {
    console.warn('Failed to read the unsaved photo book draft:', error);
  }
  unsaved.update();
}

/** Resolves with false when the draft could not be written. Never rejects. */
export async function savePhotoBookDraft(draft: PhotoBookDraft): Promise<boolean> {
  const normalized = migratePhotoBookDraft(draft);
  if (!normalized) return false;
  recoverUnsaved();
  return write(JSON.stringify(normalized));
}

/** Resolves with null when there is no readable draft. One of another version is deleted. */
export async function loadPhotoBookDraft(): Promise<PhotoBookDraft | null> {
  try {
    recoverUnsaved();
    await lastWrite;
    if (!(await files.exists(BOOK_DRAFT_FILE))) return null;
    const draft = migratePhotoBookDraft(JSON.parse(await files.readText(BOOK_DRAFT_FILE)));
    if (!draft) await tryToRemove(BOOK_DRAFT_FILE);
    return draft;
  } catch (error) {
    console.warn('Failed to load photo book draft:', error);
    return null;
  }
}

/** For a composer that is open below another screen. Returns the function that ends it. */
export function onPhotoReplaced(listener: PhotoReplaced) {
  listeners.add(listener);
  return () => void listeners.delete(listener);
}

/** Keeps a photo in the draft when a record with another id has replaced its own. Never rejects. */
export async function replacePhotoInDraft(formerId: string, id: string) {
  for (const listener of listeners) listener(formerId, id);
  const stored = await loadPhotoBookDraft();
  // After a failed write, the file holds an older draft.
  const draft: PhotoBookDraft | null = pending === undefined ? stored : JSON.parse(pending);
  if (draft?.photoIds.includes(formerId))
    await savePhotoBookDraft(withNewPhotoIds(draft, new Map([[formerId, id]])));
}

/** Deletes the draft. Resolves with false when that fails. A draft that is saved afterwards stays. */
export function deletePhotoBookDraft(): Promise<boolean> {
  recoverUnsaved();
  const discarded = pending;
  const deleted = lastWrite.then(async () => {
    try {
      await removeIfPresent(BOOK_DRAFT_FILE);
      if (pending === discarded) pending = undefined;
      unsaved.update();
      return true;
    } catch (error) {
      console.warn('Failed to delete photo book draft:', error);
      return false;
    }
  });
  lastWrite = deleted;
  return deleted;
}

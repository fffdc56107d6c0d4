import { askForPersistentStorage } from '../platform/persistentStorage.ts';
import { applyPhotoUpdates } from './contentRevision.ts';
import { type CleanUp, deletionOf, endCleanUps, noteCleanUp } from './storage/cleanUpNote.ts';
import { deleteUnnamedFiles } from './storage/photoFiles.ts';
import {
  readDraftEntry,
  readPhotoEntry,
  saveDraftPhotosToStorage,
  writePhotoIndex,
} from './storage/photoIndexes.ts';
import { createSavedList } from './storage/savedList.ts';
import { reportSave } from './storage/storageTrouble.ts';
import type { GalleryCollection, PhotoList, StoredPhoto } from './storedPhoto.ts';

/** The debounce delay of writes, in ms. */
const SAVE_DELAY = 500;

type ListUpdate = PhotoList | ((current: PhotoList) => PhotoList);

interface PhotoLibraryState {
  /** Originals and finished works, newest first. */
  sessionPhotos: PhotoList;
  /** Newest first. */
  draftPhotos: PhotoList;
  /** The open tab of the gallery. */
  galleryCollection: GalleryCollection;
}

type Field = keyof PhotoLibraryState;

const resolve = (update: ListUpdate, current: PhotoList) =>
  typeof update === 'function' ? update(current) : update;

function takeOut(list: PhotoList, ids: readonly string[]) {
  const wanted = new Set(ids);
  const gone: StoredPhoto[] = [];
  const rest: StoredPhoto[] = [];
  for (const photo of list) (wanted.has(photo.id) ? gone : rest).push(photo);
  return { gone, rest };
}

const withUpdates = (list: PhotoList, photoId: string, updates: Partial<StoredPhoto>) =>
  list.some(({ id }) => id === photoId)
    ? list.map((photo) => (photo.id === photoId ? applyPhotoUpdates(photo, updates) : photo))
    : list;

/** The user's photos, in memory and on disk. Screens change them through `operations` only. */
export function createPhotoLibrary() {
  let state: PhotoLibraryState = {
    sessionPhotos: [],
    draftPhotos: [],
    galleryCollection: 'originals',
  };
  const listeners = new Set<() => void>();
  const savedPhotos = createSavedList('photos', writePhotoIndex, readPhotoEntry);
  const savedDrafts = createSavedList('drafts', saveDraftPhotosToStorage, readDraftEntry);
  let isLoaded = false;
  let timer: ReturnType<typeof setTimeout> | undefined;

  function set(change: Partial<PhotoLibraryState>) {
    const before = state;
    if ((Object.keys(change) as Field[]).every((key) => change[key] === before[key])) return;
    state = { ...before, ...change };
    if (state.sessionPhotos !== before.sessionPhotos) savedPhotos.set(state.sessionPhotos);
    if (state.draftPhotos !== before.draftPhotos) savedDrafts.set(state.draftPhotos);
    for (const listener of listeners) listener();
    clearTimeout(timer);
    timer = setTimeout(save, SAVE_DELAY);
  }

  /**
   * Photos are written first, so that a draft leaves its index only after its work has been stored.
   */
  async function write() {
    clearTimeout(timer);
    await savedPhotos.save();
    await savedDrafts.save();
  }

  /** Resolves with false when that fails, which is reported to the user. Never rejects. */
  async function save(): Promise<boolean> {
    try {
      await write();
      reportSave();
      return true;
    } catch (error) {
      console.warn('Failed to persist photos:', error);
      reportSave(error);
      return false;
    }
  }

  const operations = {
    /**
     * Replaces the list. New photos are written immediately, and other changes after `SAVE_DELAY`.
     */
    setSessionPhotos(update: ListUpdate) {
      const before = state.sessionPhotos;
      set({ sessionPhotos: resolve(update, before) });
      if (state.sessionPhotos.length <= before.length) return;
      void save();
      void askForPersistentStorage();
    },
    setDraftPhotos(update: ListUpdate) {
      set({ draftPhotos: resolve(update, state.draftPhotos) });
    },
    addDraftPhoto(photo: StoredPhoto) {
      set({ draftPhotos: [{ ...photo, assetRole: 'draft' }, ...state.draftPhotos] });
      void save();
    },
    updateDraftPhoto(id: string, updates: Partial<StoredPhoto>) {
      set({ draftPhotos: withUpdates(state.draftPhotos, id, { ...updates, assetRole: 'draft' }) });
      void save();
    },
    /** Replaces a draft with a work, which takes over the draft's files. */
    promoteDraftToWork(draftId: string, work: StoredPhoto) {
      set({
        sessionPhotos: [{ ...work, assetRole: 'work' }, ...state.sessionPhotos],
        draftPhotos: takeOut(state.draftPhotos, [draftId]).rest,
      });
      void save();
    },
    /** Deleting also removes the picture files, except those that another record uses. */
    deleteDraftPhoto: (draft: StoredPhoto) => operations.deleteDraftPhotos([draft.id]),
    deleteDraftPhotos: (ids: readonly string[]) => deleteFrom('draftPhotos', ids),
    deletePhoto: (photo: StoredPhoto) => operations.deletePhotos([photo.id]),
    deletePhotos: (ids: readonly string[]) => deleteFrom('sessionPhotos', ids),
    updatePhoto(id: string, updates: Partial<StoredPhoto>) {
      set({ sessionPhotos: withUpdates(state.sessionPhotos, id, updates) });
    },
    /** Adds one photo, such as a new shot. It survives a crash even before the index is written. */
    addPhoto(photo: StoredPhoto) {
      const added = { ...photo, assetRole: photo.assetRole ?? 'original' };
      operations.setSessionPhotos((current) => [added, ...current]);
      savedPhotos.keep();
    },
    setGalleryCollection(galleryCollection: GalleryCollection) {
      set({ galleryCollection });
    },
  };

  async function deleteFrom(list: 'sessionPhotos' | 'draftPhotos', ids: readonly string[]) {
    const { gone, rest } = takeOut(state[list], ids);
    const cleanUp = deletionOf(gone);
    // The next start finishes the deletion if this page cannot.
    noteCleanUp(cleanUp);
    set({ [list]: rest });
    await finishCleanUps(cleanUp);
  }

  /** Deletes the files of clean-ups whose records are off the lists, except those that another record names. */
  async function finishCleanUps(...cleanUps: readonly CleanUp[]) {
    // Write the records first, because a record without its picture would show as an empty card. On
    // a full disk this fails, and the new list fits only after the pictures are deleted.
    await write().catch(() => {});
    await deleteUnnamedFiles(
      cleanUps.flatMap(({ files }) => files),
      () => [state.sessionPhotos, state.draftPhotos],
    );
    // Until the list is written, the next start would find a record without its picture.
    if (await save()) endCleanUps(...cleanUps);
  }

  return {
    get: () => state,
    subscribe(listener: () => void) {
      listeners.add(listener);
      return () => void listeners.delete(listener);
    },
    /** Fills the library with what was read from disk. Until then, saving a change fails. */
    load(photos: PhotoList, drafts: PhotoList) {
      set({ sessionPhotos: savedPhotos.load(photos), draftPhotos: savedDrafts.load(drafts) });
      isLoaded = true;
    },
    /** False after a failed start: the lists are then empty, whatever the disk holds. */
    isLoaded: () => isLoaded,
    /** Writes pending changes now. */
    save,
    /** Like `save`, but rejects on failure, for callers that handle it themselves. */
    write,
    finishCleanUps,
    operations,
  };
}

export type PhotoLibrary = ReturnType<typeof createPhotoLibrary>;

/** The one library of the app. */
export const photoLibrary = createPhotoLibrary();
export type PhotosContextValue = PhotoLibraryState & typeof photoLibrary.operations;

import { applyPhotoUpdates } from './contentRevision.ts';
import type { GalleryCollection, StoredPhoto } from './storedPhoto.ts';

export type PhotoList = readonly StoredPhoto[];
type ListUpdate = PhotoList | ((current: PhotoList) => PhotoList);

interface PhotoLibraryState {
  /** Originals and finished works, newest first. */
  sessionPhotos: PhotoList;
  /** Newest first. */
  draftPhotos: PhotoList;
  /** The open tab of the gallery. */
  galleryCollection: GalleryCollection;
}

/** The user's photos in memory. Screens change them through these operations only. */
export function createPhotoLibrary() {
  let state: PhotoLibraryState = {
    sessionPhotos: [],
    draftPhotos: [],
    galleryCollection: 'originals',
  };
  const listeners = new Set<() => void>();

  function set(change: Partial<PhotoLibraryState>) {
    state = { ...state, ...change };
    for (const listener of listeners) listener();
  }

  const without = (list: PhotoList, ids: readonly string[]) =>
    list.filter(({ id }) => !ids.includes(id));

  const changed = (list: PhotoList, photoId: string, updates: Partial<StoredPhoto>) =>
    list.map((photo) => (photo.id === photoId ? applyPhotoUpdates(photo, updates) : photo));

  const operations = {
    /** Replaces the whole list. */
    setSessionPhotos(update: ListUpdate) {
      set({ sessionPhotos: typeof update === 'function' ? update(state.sessionPhotos) : update });
    },
    setDraftPhotos(update: ListUpdate) {
      set({ draftPhotos: typeof update === 'function' ? update(state.draftPhotos) : update });
    },
    addDraftPhoto(photo: StoredPhoto) {
      set({ draftPhotos: [{ ...photo, assetRole: 'draft' }, ...state.draftPhotos] });
    },
    updateDraftPhoto(id: string, updates: Partial<StoredPhoto>) {
      set({ draftPhotos: changed(state.draftPhotos, id, { ...updates, assetRole: 'draft' }) });
    },
    /** The work takes the draft's place and its files. */
    promoteDraftToWork(draftId: string, work: StoredPhoto) {
      set({
        sessionPhotos: [{ ...work, assetRole: 'work' }, ...state.sessionPhotos],
        draftPhotos: without(state.draftPhotos, [draftId]),
      });
    },
    async deleteDraftPhoto(draft: StoredPhoto) {
      await operations.deleteDraftPhotos([draft.id]);
    },
    async deleteDraftPhotos(ids: readonly string[]) {
      set({ draftPhotos: without(state.draftPhotos, ids) });
    },
    /** Also deletes the photo's files, but for those that another record names. */
    async deletePhoto(photo: StoredPhoto) {
      await operations.deletePhotos([photo.id]);
    },
    async deletePhotos(ids: readonly string[]) {
      set({ sessionPhotos: without(state.sessionPhotos, ids) });
    },
    updatePhoto(id: string, updates: Partial<StoredPhoto>) {
      set({ sessionPhotos: changed(state.sessionPhotos, id, updates) });
    },
    addPhoto(photo: StoredPhoto) {
      const added = { ...photo, assetRole: photo.assetRole ?? 'original' };
      set({ sessionPhotos: [added, ...state.sessionPhotos] });
    },
    setGalleryCollection(galleryCollection: GalleryCollection) {
      set({ galleryCollection });
    },
  };

  return {
    get: () => state,
    subscribe(listener: () => void) {
      listeners.add(listener);
      return () => void listeners.delete(listener);
    },
    operations,
  };
}

export type PhotoLibrary = ReturnType<typeof createPhotoLibrary>;
export type PhotosContextValue = PhotoLibraryState & PhotoLibrary['operations'];

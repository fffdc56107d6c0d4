import { useEffect, useMemo, useState } from 'react';
import { resolvePhotoBookDraftPhotos, withNewPhotoIds } from '../../state/book/bookDraft.ts';
import { onPhotoReplaced, savePhotoBookDraft } from '../../state/book/draftFile.ts';
import { photoBookDecorationKey } from '../../state/book/pageDecorations.ts';
import { useAppearanceContext } from '../../state/contexts/appearance.tsx';
import { usePhotosContext } from '../../state/contexts/photos.tsx';
import { useDialog } from '../../ui/modals/DialogProvider.tsx';
import { useLatest } from '../../ui/useLatest.ts';
import type { Book } from '../model/book.ts';
import { buildPhotoBookPages, getPhotoBookContentPageNumber } from '../model/pages.ts';
import { bookDesign } from '../pages/bookDesign.ts';
import { type Change, type Layers, openedState, turnTo } from './composerState.ts';
import { decorationChanges } from './decorationChanges.ts';

const NO_LAYERS: Layers = [];

export const layersOnPage = (book: Book, pageNumber: number) =>
  book.pageDecorations[photoBookDecorationKey(pageNumber)] ?? NO_LAYERS;

/** Holds the composer's state, derives the pages from it, and saves the book as the draft at each change. */
export function useComposer(openedBook: Book) {
  const [state, setState] = useState(() => openedState(openedBook));
  const change: (next: Change) => void = setState;
  const { book: changedBook, pageIndex } = state;
  // A draft of this book can be finished in another screen, which covers the composer meanwhile.
  const [newIds, setNewIds] = useState<ReadonlyMap<string, string>>(new Map());
  const book = useMemo(() => withNewPhotoIds(changedBook, newIds), [changedBook, newIds]);
  const { sessionPhotos, draftPhotos } = usePhotosContext();
  const { watermarkPreferences } = useAppearanceContext();
  const { showDialog } = useDialog();

  const { photoIds, layout, pageLayouts, includeCover, coverPhotoId } = book;
  const { photos } = useMemo(
    () => resolvePhotoBookDraftPhotos({ photoIds }, [...sessionPhotos, ...draftPhotos]),
    [photoIds, sessionPhotos, draftPhotos],
  );
  const pages = useMemo(
    () => buildPhotoBookPages(photos, { layout, pageLayouts, includeCover, coverPhotoId }),
    [photos, layout, pageLayouts, includeCover, coverPhotoId],
  );
  const design = useMemo(
    () => bookDesign(book, photos, watermarkPreferences),
    [book, photos, watermarkPreferences],
  );

  const lastIndex = Math.max(0, pages.length - 1);
  if (pageIndex > lastIndex) change((old) => ({ ...turnTo(lastIndex)(old), sheet: old.sheet }));

  useEffect(
    () => onPhotoReplaced((formerId, id) => setNewIds((ids) => new Map(ids).set(formerId, id))),
    [],
  );
  // New ids alone are no reason to save: the draft has them already, and may be newer than this book.
  const latestIds = useLatest(newIds);
  useEffect(() => {
    const draft = withNewPhotoIds(changedBook, latestIds.current);
    void savePhotoBookDraft({ ...draft, updatedAt: Date.now() });
  }, [changedBook]);

  const pageNumber = getPhotoBookContentPageNumber(pages, pageIndex);
  // Adding the cover can put it where a content page was being written on.
  if (state.isDrawing && pageNumber === 0) change((old) => ({ ...old, isDrawing: false }));
  const pageKey = photoBookDecorationKey(pageNumber);
  const layers = layersOnPage(book, pageNumber);
  const selectedLayer = layers.find(({ id }) => id === state.selectedLayerId);
  const decorate = decorationChanges(pageKey);

  function requestLayerDelete() {
    if (!selectedLayer || selectedLayer.locked) return;
    showDialog('Delete layer?', 'Remove this layer from the current page?', [
      { text: 'Cancel', style: 'cancel' },
      { text: 'Delete', style: 'destructive', onPress: () => change(decorate.deleteSelected) },
    ]);
  }

  return {
    ...state,
    book,
    change,
    photos,
    pages,
    design,
    /** The printed number of the current page; 0 on the covers. */
    pageNumber,
    layers,
    selectedLayer,
    canUndo: !!state.history[pageKey]?.length,
    /** The changes to the current page's layers. */
    decorate,
    requestLayerDelete,
  };
}

export type Composer = ReturnType<typeof useComposer>;

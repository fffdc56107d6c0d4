/*
 * Ties one collection's photos to filtering, selection, import, deletion and the outputs made from
 * a selection. Photos pass through the film filter first, and the grid, the photo count and the
 * selection work on what is left. Presses and keys on a tile open the photo, change the selection
 * or ask to delete, and the footer hands the selected photos to the editor, print screen,
 * composer, photo book or deletion. The filter is held here, while the photos belong to the caller
 * and are changed through its callbacks.
 */
import {
  type KeyboardEvent,
  lazy,
  type MouseEvent,
  useCallback,
  useEffect,
  useEffectEvent,
  useMemo,
  useRef,
  useState,
} from 'react';
import { count, tp } from '../localization/translate.ts';
import { withDownloadWarning } from '../state/backupDownload.ts';
import type { GalleryCollection, PhotoList, StoredPhoto } from '../state/storedPhoto.ts';
import { Page } from '../ui/controls/Page.tsx';
import { useAppWindowDimensions } from '../ui/layout/AdaptiveSurface.tsx';
import { galleryColumns } from '../ui/layout/layoutMetrics.ts';
import { announce } from '../ui/modals/announce.ts';
import { useDialog } from '../ui/modals/DialogProvider.tsx';
import { LazySheet } from '../ui/modals/LazySheet.tsx';
import { useIsFocused } from '../ui/navigation/Screens.tsx';
import { useEscape } from '../ui/navigation/useEscape.ts';
import { useKeptFocus } from '../ui/useKeptFocus.ts';
import { useLatest } from '../ui/useLatest.ts';
import type { GalleryCollectionTab } from './collections.ts';
import { ALL_FILMS, filmsOf, withFilm } from './filmFilter.ts';
import { GalleryEmptyState } from './GalleryEmptyState.tsx';
import { GalleryFilterBar } from './GalleryFilterBar.tsx';
import { GalleryFloatingActions } from './GalleryFloatingActions.tsx';
import { GalleryGrid } from './GalleryGrid.tsx';
import { countPhotos, GalleryHeader } from './GalleryHeader.tsx';
import { GalleryPhotoCard } from './GalleryPhotoCard.tsx';
import css from './GalleryScreen.module.css';
import { GallerySelectionFooter } from './GallerySelectionFooter.tsx';
import { useGalleryComposer } from './outputs/useGalleryComposer.ts';
import { useGallerySelection } from './useGallerySelection.ts';
import { usePhotoBookEntry } from './usePhotoBookEntry.tsx';

/**
 * `lazy` needs a module with a default export, so the named export is wrapped in one.
 */
const SelectionOutputs = lazy(async () => ({
  default: (await import('./outputs/SelectionOutputs.tsx')).SelectionOutputs,
}));

/** From this inset on, the right edge has room for a column of buttons. */
const SIDE_RAIL_INSET = 58;

interface GalleryScreenProps {
  /** The photos of the collection, newest first. */
  photos: PhotoList;
  /** Defaults to "Gallery". */
  title?: string;
  collectionTabs?: readonly GalleryCollectionTab[];
  activeCollectionKey: GalleryCollection;
  onSelectCollection?: (key: GalleryCollection) => void;
  onBackPress: () => void;
  /** Called by the main button of an empty collection. */
  onEmptyPrimaryPress: () => void;
  onPhotoPress: (photo: StoredPhoto) => void;
  onOpenEdit?: (photo: StoredPhoto) => void;
  onOpenPrintSetup?: (photo: StoredPhoto, queuePhotoIds?: string[]) => void;
  onUpdatePhoto?: (id: string, updates: Partial<StoredPhoto>) => void;
  onBatchDelete: (ids: readonly string[]) => void;
  /** Resolves with the imported photos. */
  onImportFromPhotos?: () => Promise<PhotoList>;
  /** Set while an import runs. */
  importProgress?: { done: number; total: number };
  initialSelectedPhotoIds?: readonly string[];
  onSelectionEnd?: () => void;
  /** When this turns true, a selection of several photos opens in the composer for sharing. */
  openQuickCard?: boolean;
}

/** The photos of one collection: to look through, filter, open, select and delete. */
export function GalleryScreen({
  photos,
  title,
  collectionTabs,
  activeCollectionKey,
  onSelectCollection,
  onBackPress,
  onEmptyPrimaryPress,
  onPhotoPress,
  onOpenEdit,
  onOpenPrintSetup,
  onUpdatePhoto,
  onBatchDelete,
  onImportFromPhotos,
  importProgress,
  initialSelectedPhotoIds = [],
  onSelectionEnd,
  openQuickCard,
}: GalleryScreenProps) {
  const { width, height, insets } = useAppWindowDimensions();
  const { showDialog, isDialogVisible } = useDialog();
  const [filmId, setFilmId] = useState(ALL_FILMS);
  const [revealPhotoId, setRevealPhotoId] = useState<string>();

  // Taken from all photos, not the filtered ones, so the other films stay on offer while one is
  // chosen.
  const films = useMemo(() => filmsOf(photos), [photos]);
  const visiblePhotos = useMemo(() => withFilm(photos, filmId), [photos, filmId]);
  // Works on the filtered photos, so a change of filter also changes what can be selected. That is
  // why edits to a selected photo's film must go through `updateComposedPhoto`.
  const selection = useGallerySelection(visiblePhotos, initialSelectedPhotoIds);
  const { selectionMode, selectedPhotoIds, selectedPhotos, selectedPhotoIdSet } = selection;
  const { clearSelection, toggleSelectionMode, togglePhotoSelection, selectPhotosUpTo } = selection;

  const composer = useGalleryComposer(selectedPhotos.length);
  const [outputActivity, setOutputActivity] = useState<'sharing' | 'saving'>();
  // The outputs load with the first selected photo, and then stay, so that they keep their style.
  const [hasSelected, setHasSelected] = useState(false);
  // Setting state while rendering is allowed here because the condition turns false at once:
  // `hasSelected` never goes back to false.
  if (selectedPhotos.length > 0 && !hasSelected) setHasSelected(true);

  // biome-ignore lint/correctness/useExhaustiveDependencies: it runs once for each request.
  useEffect(() => {
    // One photo, or none, leaves the composer closed. The effect depends on the request alone, so
    // later changes of the selection don't open the composer again.
    if (openQuickCard && selectedPhotos.length > 1) composer.openComposer('share');
  }, [openQuickCard]);

  // The import's button goes with the first photo, and the dock with the selection. Then the photo
  // that is the grid's tab stop takes the focus, or the first button of an empty gallery.
  const page = useRef<HTMLDivElement>(null);
  const keepFocus = useKeptFocus(() =>
    page.current?.querySelector<HTMLElement>('main button:not([tabindex="-1"])'),
  );
  // Read when a deletion is confirmed, which may be long after the dialog was opened, so the count
  // must not be the one from that earlier render.
  const photosLeft = useLatest(visiblePhotos.length);

  // An effect event sees the current `onSelectionEnd` without being a dependency, so a new
  // callback from the caller doesn't count as another end of selection.
  const endSelection = useEffectEvent(() => onSelectionEnd?.());
  // Also runs on mounting, so a screen that starts outside selection mode calls `onSelectionEnd`
  // once straight away.
  useEffect(() => {
    if (!selectionMode) endSelection();
  }, [selectionMode]);

  /** One photo opens in the editor or the print screen at once; several go through the composer. */
  const openOneOrCompose = (mode: 'edit' | 'print', open?: (photo: StoredPhoto) => void) =>
    open &&
    (() => {
      // Without `open` the result is undefined rather than a function, and the footer leaves the
      // action out. With one photo `second` is undefined and the photo opens; with two or more the
      // composer does.
      const [first, second] = selectedPhotos;
      if (first && !second) open(first);
      else composer.openComposer(mode);
    });

  function updateComposedPhoto(id: string, updates: Partial<StoredPhoto>) {
    // Otherwise the filter would hide the photo, and take it out of the selection.
    if (updates.preset && updates.preset.id !== filmId) setFilmId(ALL_FILMS);
    onUpdatePhoto?.(id, updates);
  }
  const photoBook = usePhotoBookEntry(selectedPhotoIds);

  const [shownCollection, setShownCollection] = useState(activeCollectionKey);
  // Resetting during the render, not in an effect, makes React render again before it shows the
  // new collection with the old filter or selection. Storing the new key first is what ends the
  // repetition.
  if (shownCollection !== activeCollectionKey) {
    setShownCollection(activeCollectionKey);
    setFilmId(ALL_FILMS);
    clearSelection();
  }

  const hasPhotos = photos.length > 0;
  const unlessJustEmptied = useGuardAfterEmptying(hasPhotos);
  // A lone photo fills a single column in an upright or square window. In a wide one the usual
  // number of columns applies, as a full-width tile would be taller than the view.
  const isSinglePhoto = visiblePhotos.length === 1 && width <= height;
  const usableWidth = width - insets.left - insets.right;
  const columnCount = isSinglePhoto ? 1 : galleryColumns(usableWidth, height);
  // Only a window wider than it is high can qualify: 844 by 390 with a right inset of 59 does, and
  // the same inset in an upright window doesn't. The header then gives up its own selection
  // button.
  const selectionInSideRail = width > height && insets.right >= SIDE_RAIL_INSET;

  // Names what the grid is showing. It serves as the grid's key and tells a finished import
  // whether the user is still at the same list.
  const listKey = `${activeCollectionKey} ${filmId}`;
  const isOccupied = !useIsFocused() || isDialogVisible || selectionMode;
  // Undefined while another screen, a dialog or a selection has the user's attention, so it can't
  // equal any list key and the import leaves the view alone.
  const watchedList = useLatest(isOccupied ? undefined : listKey);

  async function importPhotos() {
    // No handler and an empty import both end up as an empty array, which leaves `first`
    // undefined. `listKey` below is the one from the moment of the press, while
    // `watchedList.current` is read after the wait.
    const [first] = (await onImportFromPhotos?.()) ?? [];
    // Only for someone who still looks at the same list: an import can take minutes.
    if (!first || watchedList.current !== listKey) return;
    // The new photo may have another film than the chosen one, and the grid can only reveal a
    // photo that is in its list.
    setFilmId(ALL_FILMS);
    setRevealPhotoId(first.id);
  }
  const onImportPress = onImportFromPhotos && importPhotos;
  const importing =
    importProgress &&
    tp('Importing {current} of {count}', {
      // All are done while the last photos are being written.
      current: Math.min(importProgress.done + 1, importProgress.total),
      count: importProgress.total,
    });

  // Shared by the footer and the keyboard, so every deletion on this screen asks first. Cancelling
  // leaves both photos and selection as they were.
  const confirmDelete = useCallback(
    (ids: readonly string[]) =>
      showDialog(
        'Delete Photos?',
        withDownloadWarning(
          count(
            '{count} photo will be permanently deleted. This action cannot be undone.',
            ids.length,
            {
              other: '{count} photos will be permanently deleted. This action cannot be undone.',
            },
          ),
        ),
        [
          { text: 'Cancel', style: 'cancel' },
          {
            text: 'Delete',
            style: 'destructive',
            onPress() {
              onBatchDelete(ids);
              // The subtraction expects a count from before the deletion, as no render has
              // happened since `onBatchDelete`: of 5 visible photos with 2 deleted, it announces
              // 3.
              announce(countPhotos(photosLeft.current - ids.length));
              clearSelection();
            },
          },
        ],
      ),
    [showDialog, onBatchDelete, clearSelection],
  );

  const select = useCallback(
    (photo: StoredPhoto, upTo: boolean) => {
      // The first selecting press or key also switches selection mode on, so tiles can be selected
      // without using the header's button.
      if (!selectionMode) toggleSelectionMode();
      if (upTo) selectPhotosUpTo(photo.id);
      else togglePhotoSelection(photo.id);
    },
    [selectionMode, toggleSelectionMode, selectPhotosUpTo, togglePhotoSelection],
  );

  const pressPhoto = useCallback(
    (photo: StoredPhoto, { shiftKey, ctrlKey, metaKey }: MouseEvent) => {
      // Shift extends the selection up to this photo, while Ctrl or Meta toggles it alone. In
      // selection mode a plain press toggles as well, so nothing opens by accident.
      if (selectionMode || shiftKey || ctrlKey || metaKey) select(photo, shiftKey);
      else onPhotoPress(photo);
    },
    [selectionMode, select, onPhotoPress],
  );

  useEscape(selectionMode, clearSelection);

  const pressKey = useCallback(
    (photo: StoredPhoto, event: KeyboardEvent) => {
      // Enter isn't handled here, so it reaches `pressPhoto` as the button's ordinary click.
      // Delete and Backspace take the whole selection if there is one, even when the focused tile
      // isn't part of it, and otherwise the focused photo.
      if (event.key === ' ') select(photo, event.shiftKey);
      else if (event.key === 'Delete' || event.key === 'Backspace')
        confirmDelete(selectedPhotoIds.length > 0 ? selectedPhotoIds : [photo.id]);
      else return;
      // By default Space also clicks a focused button, which would run `pressPhoto` on top of the
      // selection made here. Unhandled keys return earlier and keep their defaults.
      event.preventDefault();
    },
    [select, confirmDelete, selectedPhotoIds],
  );

  // The handlers receive the photo as an argument, so one pair serves every tile.
  const renderPhotoCard = useCallback(
    (photo: StoredPhoto, tabIndex: number) => (
      <GalleryPhotoCard
        photo={photo}
        collection={activeCollectionKey}
        isSelected={selectedPhotoIdSet.has(photo.id)}
        isSelectionMode={selectionMode}
        tabIndex={tabIndex}
        onPress={pressPhoto}
        onKeyDown={pressKey}
      />
    ),
    [activeCollectionKey, selectedPhotoIdSet, selectionMode, pressPhoto, pressKey],
  );

  return (
    <Page ref={page} {...keepFocus}>
      <div className={css.top}>
        <GalleryHeader
          title={title}
          hasPhotos={hasPhotos}
          photoCount={visiblePhotos.length}
          selectionMode={selectionMode}
          selectedCount={selectedPhotoIds.length}
          showSelectionAction={!selectionInSideRail}
          collectionTabs={collectionTabs}
          activeCollectionKey={activeCollectionKey}
          onSelectCollection={onSelectCollection}
          onBackPress={onBackPress}
          importing={importing}
          onToggleSelectionMode={toggleSelectionMode}
        />
        {hasPhotos && (
          <GalleryFilterBar
            selectedPresetId={filmId}
            presetOptions={films}
            onSelectPreset={setFilmId}
          />
        )}
      </div>
      {visiblePhotos.length > 0 ? (
        <GalleryGrid
          // A new collection or filter starts scrolled to the top.
          key={listKey}
          photos={visiblePhotos}
          columnCount={columnCount}
          showsCards={activeCollectionKey === 'works'}
          selectionMode={selectionMode}
          selectedPhotoIdSet={selectedPhotoIdSet}
          revealPhotoId={revealPhotoId}
          renderPhotoCard={renderPhotoCard}
        />
      ) : (
        <main className={css.empty}>
          <GalleryEmptyState
            collection={activeCollectionKey}
            isFiltered={hasPhotos}
            importing={importing}
            onPrimaryPress={unlessJustEmptied(onEmptyPrimaryPress)}
            onImportPress={onImportPress && unlessJustEmptied(onImportPress)}
            onClearFilters={() => setFilmId(ALL_FILMS)}
          />
        </main>
      )}
      {hasPhotos && (
        <GalleryFloatingActions
          selectionInSideRail={selectionInSideRail}
          selectionMode={selectionMode}
          isImporting={!!importing}
          onToggleSelectionMode={toggleSelectionMode}
          onImportPress={onImportPress}
        />
      )}
      {selectionMode && (
        <GallerySelectionFooter
          selectedCount={selectedPhotoIds.length}
          isDisabled={!!outputActivity}
          isSharing={outputActivity === 'sharing'}
          handlers={{
            // Sharing and saving go through the composer even for a single photo, unlike editing
            // and printing.
            share: () => composer.openComposer('share'),
            edit: openOneOrCompose('edit', onOpenEdit),
            save: () => composer.openComposer('save'),
            print: openOneOrCompose('print', onOpenPrintSetup),
            book: photoBook.openPhotoBook,
            delete: () => confirmDelete(selectedPhotoIds),
          }}
        />
      )}
      {hasSelected && (
        <LazySheet onClose={composer.closeComposer}>
          <SelectionOutputs
            photos={selectedPhotos}
            collection={activeCollectionKey}
            mode={composer.mode}
            isComposerVisible={composer.isVisible}
            onCloseComposer={composer.closeComposer}
            onOrderChange={selection.replaceSelectedPhotoOrder}
            onShuffleLayout={selection.rotateSelectedPhotoOrder}
            onUpdatePhoto={updateComposedPhoto}
            onOpenEdit={onOpenEdit}
            onOpenPrintSetup={onOpenPrintSetup}
            onActivityChange={setOutputActivity}
          />
        </LazySheet>
      )}
      {photoBook.composer}
    </Page>
  );
}

const GUARD_MS = 500;

/** Ignores presses just after the last photo is deleted, because new buttons appear where "Delete" was. */
function useGuardAfterEmptying(hasPhotos: boolean) {
  const hadPhotos = useRef(hasPhotos);
  // Minus infinity makes the elapsed time infinite, so a gallery that was empty from the start
  // reacts at once.
  const emptiedAt = useRef(Number.NEGATIVE_INFINITY);
  // Must run before `hadPhotos` is updated below, or the change from some photos to none would
  // never be seen.
  if (hadPhotos.current && !hasPhotos) emptiedAt.current = performance.now();
  hadPhotos.current = hasPhotos;
  return (press: () => void) => () => {
    // The time is checked at the press, not at the render. If the gallery emptied at 10000, a
    // press at 10300 is dropped and one at 10600 goes through.
    if (performance.now() - emptiedAt.current > GUARD_MS) press();
  };
}

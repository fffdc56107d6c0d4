/*
 * Connects the gallery with the photo library, the navigation and the running import. Photos from
 * the context are sorted into collections, and the active one decides which photos are shown and
 * which handlers go to `GalleryScreen`: drafts and other photos have separate functions for
 * updating and deleting. Route parameters carry a selection handed over from outside, and the
 * screen writes to the same parameters to record that such a selection has ended or that its card
 * was opened.
 */
import { useEffect, useLayoutEffect, useMemo } from 'react';
import { usePhotosContext } from '../state/contexts/photos.tsx';
import { useStartupReadinessContext } from '../state/contexts/startupReadiness.tsx';
import { appNavigationRef } from '../state/navigation.ts';
import type { StoredPhoto } from '../state/storedPhoto.ts';
import { useRouteParams } from '../state/useRouteParams.ts';
import { useScreen } from '../ui/navigation/Screens.tsx';
import { collectionTabs, photosByCollection } from './collections.ts';
import { GalleryScreen } from './GalleryScreen.tsx';
import { openEdit, openPreview, openPrintSetup } from './openPhoto.ts';
import { useImportFromPhotos } from './useImportFromPhotos.ts';

const goBack = () => void appNavigationRef.pop();

export function GalleryShellScreen() {
  const { key, focused } = useScreen();
  const { externalSelectionIds, hasEndedSelection, openQuickCard } = useRouteParams<'Gallery'>();
  const { sessionPhotos, draftPhotos, deletePhotos, deleteDraftPhotos, ...library } =
    usePhotosContext();
  const { galleryCollection, setGalleryCollection } = library;
  const { setHasInitialGalleryReady } = useStartupReadinessContext();
  const { running, importFromPhotos } = useImportFromPhotos();
  // Undefined when no import runs. The memo below then filters nothing out, so all imported photos
  // show up together at the end.
  const arrived = running?.arrived;
  const collections = useMemo(() => {
    // Photos that come in one by one would push the others from under the finger.
    const settled = arrived ? sessionPhotos.filter(({ id }) => !arrived.has(id)) : sessionPhotos;
    return photosByCollection(settled, draftPhotos);
  }, [sessionPhotos, draftPhotos, arrived]);

  useLayoutEffect(() => {
    // The camera prepares this screen out of sight.
    if (!focused) return;
    // Readiness is reported one frame after the focused layout is committed. Losing focus before
    // that frame cancels the report.
    const frame = requestAnimationFrame(() => setHasInitialGalleryReady(true));
    return () => cancelAnimationFrame(frame);
  }, [focused, setHasInitialGalleryReady]);

  const isDrafts = galleryCollection === 'drafts';
  // A pressed draft goes straight to the editor, any other photo to the preview.
  const pressPhoto = isDrafts ? openEdit : openPreview;

  // The parameter is cleared, so that neither the way back nor a reload opens the card again.
  useEffect(() => {
    // The effect has no dependency list and runs after every render, so this check must come
    // first: without it, each render would set the parameter again.
    if (!openQuickCard) return;
    appNavigationRef.setParams(key, { openQuickCard: false });
    // Ids outside the active collection are dropped here. With two or more matches, or none, no
    // photo is opened and the gallery stays in front.
    const handed = collections[galleryCollection].filter(({ id }) =>
      externalSelectionIds?.includes(id),
    );
    if (handed.length === 1) pressPhoto(handed[0] as StoredPhoto);
  });

  const isOriginals = galleryCollection === 'originals';
  return (
    <GalleryScreen
      // The gallery may be mounted already, and must start again with the photos that a share has selected.
      key={externalSelectionIds?.join()}
      photos={collections[galleryCollection]}
      collectionTabs={collectionTabs(collections)}
      activeCollectionKey={galleryCollection}
      onSelectCollection={setGalleryCollection}
      onBackPress={goBack}
      onEmptyPrimaryPress={isOriginals ? goBack : () => setGalleryCollection('originals')}
      onPhotoPress={pressPhoto}
      onOpenEdit={openEdit}
      onOpenPrintSetup={openPrintSetup}
      onUpdatePhoto={isDrafts ? library.updateDraftPhoto : library.updatePhoto}
      onBatchDelete={isDrafts ? deleteDraftPhotos : deletePhotos}
      onImportFromPhotos={isOriginals ? importFromPhotos : undefined}
      importProgress={running}
      initialSelectedPhotoIds={hasEndedSelection ? undefined : externalSelectionIds}
      onSelectionEnd={() =>
        externalSelectionIds && appNavigationRef.setParams(key, { hasEndedSelection: true })
      }
      openQuickCard={openQuickCard}
    />
  );
}

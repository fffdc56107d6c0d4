import { useLayoutEffect, useMemo } from 'react';
import { usePhotosContext } from '../state/contexts/photos.tsx';
import { useStartupReadinessContext } from '../state/contexts/startupReadiness.tsx';
import { appNavigationRef } from '../state/navigation.ts';
import { useRouteParams } from '../state/useRouteParams.ts';
import { collectionTabs, photosByCollection } from './collections.ts';
import { GalleryScreen } from './GalleryScreen.tsx';
import { useImportFromPhotos } from './import/useImportFromPhotos.ts';
import { openDraft, openPreview } from './openPhoto.ts';

const goBack = () => void appNavigationRef.pop();

export function GalleryShellScreen() {
  const { externalSelectionIds } = useRouteParams<'Gallery'>();
  const { sessionPhotos, draftPhotos, deletePhotos, deleteDraftPhotos, ...library } =
    usePhotosContext();
  const { galleryCollection, setGalleryCollection } = library;
  const { setHasInitialGalleryReady } = useStartupReadinessContext();
  const { running, importFromPhotos } = useImportFromPhotos();
  const arrived = running?.arrived;
  const collections = useMemo(() => {
    // Photos that come in one by one would push the others from under the finger.
    const settled = arrived ? sessionPhotos.filter(({ id }) => !arrived.has(id)) : sessionPhotos;
    return photosByCollection(settled, draftPhotos);
  }, [sessionPhotos, draftPhotos, arrived]);

  useLayoutEffect(() => {
    const frame = requestAnimationFrame(() => setHasInitialGalleryReady(true));
    return () => cancelAnimationFrame(frame);
  }, [setHasInitialGalleryReady]);

  const isOriginals = galleryCollection === 'originals';
  const isDrafts = galleryCollection === 'drafts';
  return (
    <GalleryScreen
      photos={collections[galleryCollection]}
      collectionTabs={collectionTabs(collections)}
      activeCollectionKey={galleryCollection}
      onSelectCollection={setGalleryCollection}
      onBackPress={goBack}
      onEmptyPrimaryPress={isOriginals ? goBack : () => setGalleryCollection('originals')}
      onPhotoPress={isDrafts ? openDraft : openPreview}
      onBatchDelete={isDrafts ? deleteDraftPhotos : deletePhotos}
      onImportFromPhotos={isOriginals ? importFromPhotos : undefined}
      importProgress={running}
      initialSelectedPhotoIds={externalSelectionIds}
    />
  );
}

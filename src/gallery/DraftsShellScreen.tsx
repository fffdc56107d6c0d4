/*
 * Shows the kept drafts in the gallery screen, where a press opens the editor. No collection tabs
 * or import handler are passed, so the title is plain text and nothing can be imported here.
 */
import { useMemo } from 'react';
import { t } from '../localization/translate.ts';
import { usePhotosContext } from '../state/contexts/photos.tsx';
import { appNavigationRef } from '../state/navigation.ts';
import { isKept } from '../state/storedPhoto.ts';
import { GalleryScreen } from './GalleryScreen.tsx';
import { openEdit } from './openPhoto.ts';

const goBack = () => void appNavigationRef.pop();

/** The drafts alone, on a page of their own. */
export function DraftsShellScreen() {
  const { draftPhotos, deleteDraftPhotos } = usePhotosContext();
  // Memoized because the gallery screen derives its film list and visible photos from this array's
  // identity.
  const drafts = useMemo(() => draftPhotos.filter(isKept), [draftPhotos]);
  return (
    <GalleryScreen
      title={t('Drafts')}
      photos={drafts}
      activeCollectionKey="drafts"
      onBackPress={goBack}
      onEmptyPrimaryPress={goBack}
      onPhotoPress={openEdit}
      onBatchDelete={deleteDraftPhotos}
    />
  );
}

import { t } from '../localization/translate.ts';
import { usePhotosContext } from '../state/contexts/photos.tsx';
import { appNavigationRef } from '../state/navigation.ts';
import { GalleryScreen } from './GalleryScreen.tsx';
import { openDraft } from './openPhoto.ts';

const goBack = () => void appNavigationRef.pop();

/** The drafts alone, on a page of their own. */
export function DraftsShellScreen() {
  const { draftPhotos, deleteDraftPhotos } = usePhotosContext();
  return (
    <GalleryScreen
      title={t('Drafts')}
      photos={draftPhotos}
      activeCollectionKey="drafts"
      onBackPress={goBack}
      onEmptyPrimaryPress={goBack}
      onPhotoPress={openDraft}
      onBatchDelete={deleteDraftPhotos}
    />
  );
}

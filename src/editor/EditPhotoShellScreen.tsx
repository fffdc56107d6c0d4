import { useEffect } from 'react';
import { usePhotosContext } from '../state/contexts/photos.tsx';
import { appNavigationRef } from '../state/navigation.ts';
import { useRouteParams } from '../state/useRouteParams.ts';
import { Page } from '../ui/controls/Page.tsx';
import { useScreen } from '../ui/navigation/Screens.tsx';
import { EditScreen } from './EditScreen.tsx';

export function EditPhotoShellScreen() {
  const { focused } = useScreen();
  const { photoId, isDraft } = useRouteParams<'Edit'>();
  const { sessionPhotos, draftPhotos, updatePhoto, updateDraftPhoto } = usePhotosContext();
  const photo = (isDraft ? draftPhotos : sessionPhotos).find(({ id }) => id === photoId);

  useEffect(() => {
    if (focused && !photo) appNavigationRef.pop();
  }, [focused, photo]);

  if (!photo) return <Page>{null}</Page>;
  const update = isDraft ? updateDraftPhoto : updatePhoto;
  return <EditScreen photo={photo} onChange={(changes) => update(photo.id, changes)} />;
}

import { usePhotosContext } from '../state/contexts/photos.tsx';
import { useRouteParams } from '../state/useRouteParams.ts';
import { PhotoPage } from '../workspace/index.ts';

export function EditPhotoShellScreen() {
  const { photoId, isDraft } = useRouteParams<'Edit'>();
  const { sessionPhotos, draftPhotos } = usePhotosContext();
  const photos = isDraft ? draftPhotos : sessionPhotos;
  return <PhotoPage photo={photos.find(({ id }) => id === photoId)} />;
}

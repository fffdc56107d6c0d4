import { usePhotosContext } from '../state/contexts/photos.tsx';
import { useRouteParams } from '../state/useRouteParams.ts';
import { PhotoPage } from './PhotoPage.tsx';

export function PreviewShellScreen() {
  const { photoId } = useRouteParams<'Preview'>();
  const { sessionPhotos } = usePhotosContext();
  return <PhotoPage photo={sessionPhotos.find(({ id }) => id === photoId) ?? sessionPhotos[0]} />;
}

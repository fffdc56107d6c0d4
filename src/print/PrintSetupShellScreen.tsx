import { usePhotosContext } from '../state/contexts/photos.tsx';
import { useRouteParams } from '../state/useRouteParams.ts';
import { PhotoPage } from '../workspace/PhotoPage.tsx';

export function PrintSetupShellScreen() {
  const { photoId } = useRouteParams<'Print'>();
  const { sessionPhotos, draftPhotos } = usePhotosContext();
  return <PhotoPage photo={[...sessionPhotos, ...draftPhotos].find(({ id }) => id === photoId)} />;
}

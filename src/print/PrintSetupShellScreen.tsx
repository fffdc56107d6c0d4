import { useEffect, useMemo } from 'react';
import { usePhotosContext } from '../state/contexts/photos.tsx';
import { appNavigationRef } from '../state/navigation.ts';
import type { StoredPhoto } from '../state/storedPhoto.ts';
import { useRouteParams } from '../state/useRouteParams.ts';
import { Page } from '../ui/controls/Page.tsx';
import { useIsFocused } from '../ui/navigation/Screens.tsx';
import { PrintSetupScreen } from './PrintSetupScreen.tsx';

const showPhoto = ({ id }: StoredPhoto) => appNavigationRef.setParams({ photoId: id });

/** Turns the route's ids into a print queue. It leaves when none of them names a photo. */
export function PrintSetupShellScreen() {
  const { photoId, queuePhotoIds } = useRouteParams<'Print'>();
  const { sessionPhotos, draftPhotos } = usePhotosContext();
  const isFocused = useIsFocused();
  const onlyId = queuePhotoIds ? undefined : photoId;
  const queue = useMemo(() => {
    const byId = new Map([...draftPhotos, ...sessionPhotos].map((photo) => [photo.id, photo]));
    return (queuePhotoIds ?? [onlyId ?? '']).flatMap((id) => byId.get(id) ?? []);
  }, [sessionPhotos, draftPhotos, queuePhotoIds, onlyId]);
  const photo = queue.find(({ id }) => id === photoId) ?? queue[0];

  useEffect(() => {
    if (isFocused && !photo) appNavigationRef.pop();
  }, [isFocused, photo]);

  if (!photo) return <Page>{null}</Page>;
  return <PrintSetupScreen photo={photo} queue={queue} onSelectQueuePhoto={showPhoto} />;
}

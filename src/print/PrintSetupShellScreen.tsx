/*
 * Resolves the ids of the route to photos and passes them to the setup screen. The route holds the
 * selection: choosing a photo writes its id to photoId, which comes back through the parameters
 * and picks another photo from the same queue.
 */
import { useCallback, useEffect, useMemo } from 'react';
import { usePhotosContext } from '../state/contexts/photos.tsx';
import { appNavigationRef } from '../state/navigation.ts';
import type { StoredPhoto } from '../state/storedPhoto.ts';
import { useRouteParams } from '../state/useRouteParams.ts';
import { Page } from '../ui/controls/Page.tsx';
import { useScreen } from '../ui/navigation/Screens.tsx';
import { PrintSetupScreen } from './PrintSetupScreen.tsx';

/** Turns the route's ids into a print queue. It leaves when none of them names a photo. */
export function PrintSetupShellScreen() {
  const { photoId, queuePhotoIds } = useRouteParams<'Print'>();
  const { sessionPhotos, draftPhotos } = usePhotosContext();
  const { key, focused: isFocused } = useScreen();
  const showPhoto = useCallback(
    ({ id }: StoredPhoto) => appNavigationRef.setParams(key, { photoId: id }),
    [key],
  );
  // Stays undefined for a queue, so that stepping through it changes photoId without rebuilding
  // the queue's array.
  const onlyId = queuePhotoIds ? undefined : photoId;
  const queueKey = queuePhotoIds?.join() ?? photoId;
  const queue = useMemo(() => {
    // Session photos come last, so they win over a draft with the same id.
    const byId = new Map([...draftPhotos, ...sessionPhotos].map((photo) => [photo.id, photo]));
    // Ids without a photo drop out, and the rest keep the order of the route.
    return (queuePhotoIds ?? [onlyId ?? '']).flatMap((id) => byId.get(id) ?? []);
  }, [sessionPhotos, draftPhotos, queuePhotoIds, onlyId]);
  const photo = queue.find(({ id }) => id === photoId) ?? queue[0];

  // The pop names no screen, so it is called only while this one has the focus.
  useEffect(() => {
    if (isFocused && !photo) appNavigationRef.pop();
  }, [isFocused, photo]);

  if (!photo) return <Page>{null}</Page>;
  // Another queue in the same screen starts with its own choices.
  return (
    <PrintSetupScreen key={queueKey} photo={photo} queue={queue} onSelectQueuePhoto={showPhoto} />
  );
}

/*
 * Connects the preview route to the stored photos. The route's `photoId` decides which photo is
 * shown: paging, deleting and the fallback to another photo go through `select`, which only
 * rewrites the route parameters, and the next render looks the photo up again. The role of that
 * photo then determines the queue handed to `PreviewScreen`.
 */
import { useCallback, useEffect, useMemo, useState } from 'react';
import { t } from '../localization/translate.ts';
import { withDownloadWarning } from '../state/backupDownload.ts';
import { usePhotosContext } from '../state/contexts/photos.tsx';
import { appNavigationRef } from '../state/navigation.ts';
import { getPhotoAssetRole } from '../state/photoDisplay.ts';
import { isKept, type StoredPhoto } from '../state/storedPhoto.ts';
import { useRouteParams } from '../state/useRouteParams.ts';
import { Page } from '../ui/controls/Page.tsx';
import { useDialog } from '../ui/modals/DialogProvider.tsx';
import { useScreen } from '../ui/navigation/Screens.tsx';
import { PreviewScreen } from './PreviewScreen.tsx';
import { afterDeletion, previewQueue } from './previewQueue.ts';

/** The "Preview" route. It shows the photo that the address names, or else the newest one. */
export function PreviewShellScreen() {
  const { key, focused } = useScreen();
  const { photoId, autoShare } = useRouteParams<'Preview'>();
  const { sessionPhotos, deletePhoto } = usePhotosContext();
  const { showDialog } = useDialog();

  // While the screen is covered or fading out it keeps its list, so no other photo flashes up.
  const [photos, setPhotos] = useState(sessionPhotos);
  // Setting state while rendering makes React render again at once, before anything is painted.
  // The comparison ends the loop after one extra pass.
  if (focused && photos !== sessionPhotos) setPhotos(sessionPhotos);

  const named = photos.find((other) => other.id === photoId && isKept(other));
  const photo = named ?? photos.find(isKept);
  // The fallback role only serves an empty list, since the hooks below must run before the early
  // return.
  const role = photo ? getPhotoAssetRole(photo) : 'original';
  const queue = useMemo(() => previewQueue(photos, role), [photos, role]);
  // Clearing `autoShare` keeps the share request from carrying over to the next photo.
  const select = useCallback(
    ({ id }: StoredPhoto) => appNavigationRef.setParams(key, { photoId: id, autoShare: undefined }),
    [key],
  );

  useEffect(() => {
    if (!focused || named) return;
    if (photo) select(photo);
    else void appNavigationRef.pop();
  }, [focused, named, photo, select]);

  if (!photo) return <Page>{null}</Page>;

  async function handleDelete(doomed: StoredPhoto) {
    // The landing photo is found while `doomed` is still in the queue, and the move precedes the
    // deletion. Deleting first would leave `photoId` without a match, and the effect above would
    // jump to the newest kept photo.
    const landing = afterDeletion(queue, doomed);
    if (landing) select(landing);
    else await appNavigationRef.pop();
    await deletePhoto(doomed);
  }

  const confirmDelete = () =>
    showDialog(
      'Delete Photo',
      withDownloadWarning(
        t('Are you sure you want to delete this photo? This action cannot be undone.'),
      ),
      [
        { text: 'Cancel', style: 'cancel' },
        { text: 'Delete', style: 'destructive', onPress: () => handleDelete(photo) },
      ],
    );

  return (
    <PreviewScreen
      photo={photo}
      queuePhotos={queue}
      // A photo that stands in for an unknown one must not be offered for sharing.
      initialShare={!!autoShare && !!named}
      onSelectQueuePhoto={select}
      onEditPress={() =>
        appNavigationRef.navigate('Edit', { photoId: photo.id, origin: 'preview', intent: 'full' })
      }
      onPrintPress={() =>
        appNavigationRef.navigate('Print', { photoId: photo.id, origin: 'preview' })
      }
      onDeletePress={confirmDelete}
    />
  );
}

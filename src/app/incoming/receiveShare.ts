import { describeImportTrouble } from '../../card/import/describeImportTrouble.ts';
import { thumbnailFolder } from '../../card/thumbnails/thumbnailPath.ts';
import { count, t } from '../../localization/translate.ts';
import { tryToRemove } from '../../platform/files/files.ts';
import { type ExternalPhotoShare, removeFromInbox } from '../../platform/inbox.ts';
import { getKeptEdit } from '../../state/keptEdit.ts';
import { appNavigationRef } from '../../state/navigation.ts';
import { photoLibrary } from '../../state/photoLibrary.ts';
import { deleteStoredPhotoAssets } from '../../state/storage/photoFiles.ts';
import type { PhotoList } from '../../state/storedPhoto.ts';
import type { DialogButton } from '../../ui/modals/DialogOverlay.tsx';
import type { ShowDialog } from '../../ui/modals/DialogProvider.tsx';
import { storeSharedPictures } from './storeSharedPictures.ts';

interface Messages {
  queueDialog: ShowDialog;
  setToastMessage: (message: string) => void;
}

type Answer = 'gallery' | 'quick-card' | 'discard';

/**
 * Adds the pictures of a share to the library and offers what to do with them. Rejects when the index
 * cannot be written; the share then stays in the inbox.
 */
export async function receiveShare(
  share: ExternalPhotoShare,
  { queueDialog, setToastMessage }: Messages,
) {
  if (share.needsApproval) reopenInterruptedEdit();
  const result = await storeSharedPictures(share, photoLibrary.get().sessionPhotos);
  const { photos } = result;
  const trouble = describeImportTrouble(result);
  if (photos.length === 0) {
    if (trouble) queueDialog('Import failed', trouble);
    return removeFromInbox(share);
  }

  async function keep() {
    await addToLibrary(photos);
    await removeFromInbox(share);
    if (share.truncated) setToastMessage('Only the first 9 photos were imported');
  }

  if (!share.needsApproval) await keep();
  const ready = count('{count} photo is ready in Vesklume.', photos.length, {
    other: '{count} photos are ready in Vesklume.',
  });
  const answer = await ask(
    queueDialog,
    trouble ? `${ready}\n${trouble}` : ready,
    share.needsApproval,
  );
  if (answer === 'discard') {
    for (const { id } of photos) await tryToRemove(thumbnailFolder(id));
    await deleteStoredPhotoAssets(photos);
    // Last, because without the share no later start would find these files.
    return removeFromInbox(share);
  }
  if (share.needsApproval) await keep();
  await showPhotos(photos, answer === 'quick-card');
}

/**
 * The share target replaces the page with a new one that starts at the camera. If that interrupted an edit,
 * its editor opens again, so that the user is asked about the unsaved changes.
 */
function reopenInterruptedEdit() {
  const photoId = getKeptEdit()?.edited.id;
  const isOpen = (route: string) =>
    appNavigationRef.getRootState().some(({ name }) => name === route);
  if (!photoId || isOpen('Edit')) return;
  if (!isOpen('Gallery')) appNavigationRef.push('Gallery');
  appNavigationRef.push('Edit', { photoId });
}

async function addToLibrary(photos: PhotoList) {
  const { setSessionPhotos, setGalleryCollection } = photoLibrary.operations;
  setSessionPhotos((current) => [...photos, ...current]);
  try {
    await photoLibrary.write();
  } catch (error) {
    // Not `deletePhotos`: its clean-up could be finished by a later start, which has stored the same files
    // again, because the share stays in the inbox.
    setSessionPhotos((current) => current.filter((photo) => !photos.includes(photo)));
    await photoLibrary.save();
    await deleteStoredPhotoAssets(photos);
    throw error;
  }
  setGalleryCollection('originals');
}

const ask = (queueDialog: ShowDialog, message: string, canDiscard: boolean) =>
  new Promise<Answer>((resolve) => {
    const buttons: DialogButton[] = [
      { text: t('Import to Gallery'), onPress: () => resolve('gallery') },
      { text: t('Make Quick Card'), onPress: () => resolve('quick-card') },
    ];
    if (canDiscard)
      buttons.push({ text: t('Cancel'), style: 'cancel', onPress: () => resolve('discard') });
    // When another dialog takes this one's place, the question comes back after it.
    const show = () =>
      queueDialog('Photos received', message, buttons, { cancelable: false, onReplace: show });
    show();
  });

async function showPhotos(photos: PhotoList, asQuickCard: boolean) {
  // Going back to an open gallery lets an editor above it ask about its unsaved changes.
  const stack = appNavigationRef.getRootState();
  const gallery = stack.findLastIndex(({ name }) => name === 'Gallery');
  const above = gallery < 0 ? 0 : stack.length - 1 - gallery;
  if (above > 0 && !(await appNavigationRef.pop(above))) return;

  const ids = photos.map(({ id }) => id);
  const [photoId] = ids;
  if (asQuickCard && photoId && ids.length === 1)
    appNavigationRef.push('Preview', { photoId, autoShare: true });
  else
    appNavigationRef.navigate('Gallery', { externalSelectionIds: ids, openQuickCard: asQuickCard });
}

/*
 * Connects the photo editor to the app's navigation and the photo library. The route's parameters
 * are resolved to a record once, and that record seeds the editor for as long as the screen lives.
 * Later saves only rewrite the parameters, while Print pushes another route and Delete asks first,
 * then removes the record and leaves. A ref shared by the delete step and the leave guard lets a
 * deleted photo go without a question.
 */
import { useCallback, useEffect, useRef, useState } from 'react';
import { t } from '../localization/translate.ts';
import { withDownloadWarning } from '../state/backupDownload.ts';
import { useToastActionsContext } from '../state/contexts/toast.tsx';
import { dropKeptEdit, getKeptEdit } from '../state/keptEdit.ts';
import { type AppRouteParams, appNavigationRef } from '../state/navigation.ts';
import { photoLibrary } from '../state/photoLibrary.ts';
import type { StoredPhoto } from '../state/storedPhoto.ts';
import { Page } from '../ui/controls/Page.tsx';
import { useDialog } from '../ui/modals/DialogProvider.tsx';
import { useScreen } from '../ui/navigation/Screens.tsx';
import { EditPhotoScreen, type LeaveGuard } from './EditPhotoScreen.tsx';
import { getEditSavedToastKey } from './session/saveRules.ts';

type EditParams = AppRouteParams['Edit'];

/** The "Edit" route. It follows the record that a save creates, and handles Print and Delete. */
export function EditPhotoShellScreen() {
  const { key, focused, params } = useScreen<EditParams>();
  const { intent = 'full', origin = 'gallery' } = params;
  const { setToastMessage } = useToastActionsContext();
  const { showDialog } = useDialog();
  // Looked up once: a save replaces the record while the editor stays.
  const [photo] = useState(() => findPhoto(params));
  // A ref, not state: the guard reads it at the moment of leaving, and no render has to happen in
  // between.
  const isDeleted = useRef(false);

  // An address can name a photo that is not found. The screen then renders an empty page and goes
  // back, but only once it has focus, so that the pop does not hit a screen on top of it.
  useEffect(() => {
    if (focused && !photo) void appNavigationRef.pop();
  }, [focused, photo]);

  // Stable while `key` is, as the editor's effect depends on it and would register its guard anew
  // whenever the function changed.
  const beforeLeave = useCallback(
    (guard: LeaveGuard) => appNavigationRef.beforeLeave(key, () => isDeleted.current || guard()),
    [key],
  );

  async function deleteAndLeave(doomed: StoredPhoto) {
    const { deleteDraftPhoto, deletePhoto } = photoLibrary.operations;
    // Set before the pop below, which would otherwise ask about unsaved edits of a photo that is
    // being deleted.
    isDeleted.current = true;
    dropKeptEdit(doomed.id);
    // Drafts have their own delete operation. The role is dependable here because `findPhoto` sets
    // it on drafts and a save reports it with the record.
    const deleting = doomed.assetRole === 'draft' ? deleteDraftPhoto(doomed) : deletePhoto(doomed);
    await Promise.all([deleting, appNavigationRef.pop()]);
  }

  if (!photo) return <Page>{null}</Page>;
  return (
    <EditPhotoScreen
      photo={photo}
      intent={intent}
      beforeLeave={beforeLeave}
      onBackPress={() => appNavigationRef.pop()}
      onSaved={({ id, assetRole }, mode) => {
        // A save may store the photo under a new id or turn a draft into a finished photo. With
        // the parameters updated, a later lookup finds the saved record.
        appNavigationRef.setParams(key, { photoId: id, isDraft: assetRole === 'draft' });
        setToastMessage(getEditSavedToastKey(intent, mode));
      }}
      onPrintPress={({ id }) =>
        appNavigationRef.push('Print', { photoId: id, origin, queuePhotoIds: [id] })
      }
      onDeletePress={(doomed) =>
        showDialog(
          'Delete Photo',
          withDownloadWarning(
            t('Are you sure you want to delete this photo? This action cannot be undone.'),
          ),
          [
            { text: 'Cancel', style: 'cancel' },
            { text: 'Delete', style: 'destructive', onPress: () => deleteAndLeave(doomed) },
          ],
        )
      }
    />
  );
}

function findPhoto({ photoId, isDraft }: EditParams): StoredPhoto | undefined {
  const { sessionPhotos, draftPhotos } = photoLibrary.get();
  // With `isDraft` set the finished photos are skipped, so a draft wins even if one of them has
  // the same id. Without it they come first and the drafts second.
  const photo = isDraft ? undefined : sessionPhotos.find(({ id }) => id === photoId);
  if (photo) return photo;
  // An address does not say whether its photo is a draft.
  const draft = draftPhotos.find(({ id }) => id === photoId);
  // The role is set on a copy, leaving the library's record as it is. Deleting depends on it
  // later.
  if (draft) return { ...draft, assetRole: 'draft' };
  // After a reload, a temporary collage exists only in the kept edit.
  const temporary = getKeptEdit()?.temporary;
  return temporary?.id === photoId ? temporary : undefined;
}

/*
 * Shows a card for the saved draft, with a button that reopens it in the gallery and one that
 * deletes it once the user confirms. The record comes from `useBookRecord`, which loads it again
 * when `revision` changes or the screen regains focus. A successful deletion clears the record
 * held here, so the card disappears without another load.
 */
import { t } from '../../localization/translate.ts';
import { deletePhotoBookDraft, loadPhotoBookDraft } from '../../state/book/draftFile.ts';
import { useToastActionsContext } from '../../state/contexts/toast.tsx';
import { appNavigationRef } from '../../state/navigation.ts';
import { useDialog } from '../../ui/modals/DialogProvider.tsx';
import { BookCard, useBookRecord } from './BookCard.tsx';

/** Offers the saved photo book draft, if there is one with enough photos for a book. */
export function BookDraftCard({ revision }: { revision: number }) {
  const { record: draft, forget } = useBookRecord(loadPhotoBookDraft, revision);
  const { showDialog } = useDialog();
  const { setToastMessage } = useToastActionsContext();
  // A draft of one photo is hidden just like a missing one. The return stands below the hooks
  // because React needs them called in the same order on each render.
  if (!draft || draft.photoIds.length < 2) return null;

  async function deleteDraft() {
    if (!(await deletePhotoBookDraft()))
      return showDialog('Error', 'Failed to delete photo book draft.');
    // Reached only after a successful deletion; otherwise the card stays and the user can try
    // again.
    forget();
    setToastMessage('Photo book draft deleted');
  }

  const askToDelete = () =>
    showDialog(
      'Delete Photo Book Draft?',
      'This removes the saved draft only. Exported photo book files will not be deleted.',
      [
        { text: 'Cancel', style: 'cancel' },
        { text: 'Delete Draft', style: 'destructive', onPress: deleteDraft },
      ],
    );

  return (
    <BookCard
      title={t('Photo Book Draft')}
      actions={[
        {
          label: t('Continue Draft'),
          onPress: () => appNavigationRef.navigate('Gallery', { openPhotoBookDraft: true }),
        },
        { label: t('Delete Draft'), destructive: true, onPress: askToDelete },
      ]}
    >
      <p>{t('Saved automatically while you edit')}</p>
    </BookCard>
  );
}

import { loadDictionary } from '../localization/dictionaries.ts';
import { count, t } from '../localization/translate.ts';
import { resolvePhotoBookDraftPhotos } from '../state/book/bookDraft.ts';
import { deletePhotoBookDraft, loadPhotoBookDraft } from '../state/book/draftFile.ts';
import type { PhotoList } from '../state/storedPhoto.ts';
import type { DialogButton } from '../ui/modals/DialogOverlay.tsx';
import { type Book, newBook, resumedBook } from './model/book.ts';

const MIN_PHOTOS = 2;
const MAX_PHOTOS = 24;

export interface PhotoBookEntry {
  /** Every photo, work and draft, whichever tab or filter the gallery shows. */
  library: PhotoList;
  /** The id of the app theme, which chooses a new book's cover. */
  paletteId: string;
  /** False once another screen or modal has opened. */
  isInFront(): boolean;
  showDialog(title: string, message: string, buttons?: DialogButton[]): void;
  showToast(message: string): void;
  openComposer(book: Book): void;
}

/**
 * Decides which book the composer opens: a new one of the selected photos, or the saved draft. With fewer
 * than two photos selected it resumes the draft. A draft is never replaced without asking.
 */
export async function openPhotoBook(selectedIds: readonly string[], entry: PhotoBookEntry) {
  const { showDialog, showToast, openComposer } = entry;
  const draft = await loadPhotoBookDraft();
  // Needed to recognise a title that the app gave in Chinese, before the language was changed.
  if (draft && /\p{Script=Han}/u.test(draft.title)) await loadDictionary('zh-CN').catch(() => {});
  // Loading may have taken so long that the person went on to something else.
  if (!entry.isInFront()) return;
  if (selectedIds.length > MAX_PHOTOS)
    return showDialog('Selection Limit', 'You can select up to 24 photos for a photo book.');

  const { photos, missingCount } = resolvePhotoBookDraftPhotos(draft, entry.library);
  const canResume = photos.length >= MIN_PHOTOS;
  const createNew = () => openComposer(newBook(selectedIds, entry.paletteId));

  function resume() {
    if (!draft) return;
    const ids = photos.map(({ id }) => id);
    openComposer(resumedBook(draft, ids));
    if (missingCount > 0)
      showToast(
        count('1 missing photo was removed from the photo book draft.', missingCount, {
          other: '{count} missing photos were removed from the photo book draft.',
        }),
      );
  }

  if (selectedIds.length < MIN_PHOTOS) {
    if (canResume) return resume();
    return showDialog('Photo Book', 'Select at least 2 photos to create a photo book.');
  }
  if (!draft) return createNew();

  const cancel: DialogButton = { text: 'Cancel', style: 'cancel' };
  const replace: DialogButton = { text: t('Create New'), style: 'destructive', onPress: createNew };
  if (!canResume)
    return showDialog(
      'Photo Book Draft',
      'The photos of your saved draft are no longer in the library. Creating a new book replaces the current draft.',
      [cancel, replace],
    );
  showDialog(
    'Photo Book Draft',
    'Continue your saved draft, or create a new photo book from the selected photos. Creating a new book replaces the current draft.',
    [
      cancel,
      { text: 'Continue Draft', onPress: resume },
      replace,
      { text: 'Delete Draft', style: 'destructive', onPress: () => confirmDraftDeletion(entry) },
    ],
  );
}

function confirmDraftDeletion({ showDialog, showToast }: PhotoBookEntry) {
  async function deleteDraft() {
    if (await deletePhotoBookDraft()) showToast(t('Photo book draft deleted'));
    else showDialog('Error', 'Failed to delete photo book draft.');
  }
  showDialog(
    'Delete Photo Book Draft?',
    'This removes the saved draft only. Exported photo book files will not be deleted.',
    [
      { text: 'Cancel', style: 'cancel' },
      { text: 'Delete Draft', style: 'destructive', onPress: deleteDraft },
    ],
  );
}

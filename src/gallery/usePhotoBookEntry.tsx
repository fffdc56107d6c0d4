import { type ReactNode, useEffect, useState } from 'react';
import { useAppearanceContext } from '../state/contexts/appearance.tsx';
import { useToastActionsContext } from '../state/contexts/toast.tsx';
import { appNavigationRef } from '../state/navigation.ts';
import { photoLibrary } from '../state/photoLibrary.ts';
import { useRouteParams } from '../state/useRouteParams.ts';
import { useDialog } from '../ui/modals/DialogProvider.tsx';
import { topModal } from '../ui/modals/modalStack.ts';
import { useScreen } from '../ui/navigation/Screens.tsx';

const loadPhotoBook = () => import('../photobook/index.ts');

/**
 * Opens the photo book composer: for the selected photos, or for the saved
 * draft when the route asks for it. The screen renders `composer`.
 */
export function usePhotoBookEntry(selectedIds: readonly string[]) {
  const { key } = useScreen();
  const { openPhotoBookDraft } = useRouteParams<'Gallery'>();
  const { themePalette } = useAppearanceContext();
  const { setToastMessage } = useToastActionsContext();
  const { showDialog } = useDialog();
  const [composer, setComposer] = useState<ReactNode>();

  // The code loads as soon as the book's button appears. If that fails, a press tries again.
  const isOffered = selectedIds.length >= 2;
  useEffect(() => {
    if (isOffered) loadPhotoBook().catch(() => {});
  }, [isOffered]);

  async function open(photoIds: readonly string[]) {
    const { openPhotoBook, PhotoBookComposer } = await loadPhotoBook();
    const { sessionPhotos, draftPhotos } = photoLibrary.get();
    await openPhotoBook(photoIds, {
      library: [...sessionPhotos, ...draftPhotos],
      paletteId: themePalette.id,
      isInFront: () => appNavigationRef.getCurrentRoute()?.key === key && !topModal(),
      showDialog,
      showToast: setToastMessage,
      openComposer: (book) =>
        setComposer(
          (shown) => shown ?? <PhotoBookComposer book={book} onClosed={() => setComposer(null)} />,
        ),
    });
  }

  const tryToOpen = (photoIds: readonly string[]) =>
    open(photoIds).catch((error) => {
      console.warn('Failed to open the photo book:', error);
      showDialog('Error', 'Failed to open the photo book.');
    });

  // The parameter is cleared, so that neither the way back nor a reload opens the draft again.
  useEffect(() => {
    if (!openPhotoBookDraft) return;
    appNavigationRef.setParams(key, { openPhotoBookDraft: false });
    void tryToOpen([]);
  });

  return { openPhotoBook: () => tryToOpen(selectedIds), composer };
}

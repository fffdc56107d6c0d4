import { useState } from 'react';
import { useDialog } from '../../ui/modals/DialogProvider.tsx';

/** What the selection composer was opened for. */
export type ComposerMode = 'share' | 'save' | 'print' | 'edit';

/** The most photos that fit on one card. */
const MAX_PHOTOS = 9;

/** Whether the selection composer is open, and for what. It closes when the selection empties. */
export function useGalleryComposer(selectedCount: number) {
  const { showDialog } = useDialog();
  // The mode outlasts a close, so that the sheet keeps its title and buttons while it slides away.
  const [{ mode, isVisible }, setState] = useState({
    mode: 'share' as ComposerMode,
    isVisible: false,
  });
  const closeComposer = () => setState((old) => ({ ...old, isVisible: false }));
  if (isVisible && selectedCount === 0) closeComposer();

  function openComposer(next: ComposerMode) {
    if (selectedCount > MAX_PHOTOS)
      showDialog(
        'Selection Limit',
        'Collage actions support up to 9 photos. Use Photo Book for larger selections.',
      );
    else if (selectedCount > 0) setState({ mode: next, isVisible: true });
  }

  return { mode, isVisible, openComposer, closeComposer };
}

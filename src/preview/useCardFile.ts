/*
 * Asks for a format, paints the card at full width in that format and starts the download. The
 * dialog's buttons call `save`, which reports its outcome by a toast or a second dialog, and the
 * caller gets the busy state and the function that asks.
 */
import { useState } from 'react';
import { photoCardDrawing } from '../card/photoCard.ts';
import { renderDrawing } from '../drawing/renderDrawing.ts';
import { photoSignature } from '../film/frameStyle.ts';
import { downloadFile } from '../platform/output/downloadFile.ts';
import { useAppearanceContext } from '../state/contexts/appearance.tsx';
import { useToastActionsContext } from '../state/contexts/toast.tsx';
import type { StoredPhoto } from '../state/storedPhoto.ts';
import { useDialog } from '../ui/modals/DialogProvider.tsx';

/** Pixels. */
const WIDTH = 2160;

/** Offers a card as a file. */
export function useCardFile(photo: StoredPhoto) {
  const { themePalette, watermarkPreferences } = useAppearanceContext();
  const { setToastMessage } = useToastActionsContext();
  const { showDialog } = useDialog();
  const [isBusy, setBusy] = useState(false);

  // Handles its own failures, which is why the buttons can drop the promise with `void`.
  async function save(format: 'jpeg' | 'png') {
    setBusy(true);
    try {
      const signature = photoSignature(photo, themePalette, watermarkPreferences);
      const drawing = photoCardDrawing(photo, { signature });
      const file = await renderDrawing(drawing, { width: WIDTH, format, quality: 0.92 });
      downloadFile(file, `Vesklume-${photo.id}.${format === 'png' ? 'png' : 'jpg'}`);
      setToastMessage('Download started');
    } catch (error) {
      console.warn('Failed to make the file of a card:', error);
      showDialog('Save Failed', 'Something on this card could not be loaded. Please try again.');
    }
    // Reached after success and failure alike, because the catch block does not throw again.
    setBusy(false);
  }

  // Opening the dialog does not make the hook busy; that begins once a format is chosen.
  const askForFormat = () =>
    showDialog('Download Card', 'PNG keeps every detail, JPG is smaller.', [
      { text: 'Cancel', style: 'cancel' },
      { text: 'JPG', onPress: () => void save('jpeg') },
      { text: 'PNG', onPress: () => void save('png') },
    ]);

  return { isBusy, askForFormat };
}

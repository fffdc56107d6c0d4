/*
 * Takes pictures from the device's picker through the shared `photoImport` store and reports the
 * outcome, as a toast or, if there is trouble to describe, a dialog.
 */
import { useCallback, useSyncExternalStore } from 'react';
import { describeImportTrouble } from '../card/import/describeImportTrouble.ts';
import { photoImport } from '../card/import/photoImport.ts';
import { count, t } from '../localization/translate.ts';
import { pickPhotos } from '../platform/photoLibraryImport.ts';
import { useToastActionsContext } from '../state/contexts/toast.tsx';
import type { PhotoList } from '../state/storedPhoto.ts';
import { useDialog } from '../ui/modals/DialogProvider.tsx';

/** Lets the user pick pictures from the device, adds them and says how it went. */
export function useImportFromPhotos() {
  const { setToastMessage } = useToastActionsContext();
  const { queueDialog } = useDialog();
  const running = useSyncExternalStore(photoImport.subscribe, photoImport.get);

  /** Resolves to the imported photos. */
  const importFromPhotos = useCallback(async (): Promise<PhotoList> => {
    const pictures = await pickPhotos();
    // Asks the store itself, after the wait, because `running` from an earlier render could be out
    // of date. During another import the new picks are dropped without a message.
    if (pictures.length === 0 || photoImport.get()) return [];
    const result = await photoImport.run(pictures);
    const arrived = result.photos.length;
    const title = arrived
      ? count('Imported {count} photo', arrived, { other: 'Imported {count} photos' })
      : t('Import failed');
    const trouble = describeImportTrouble(result);
    // The title still counts what arrived, so an import with trouble can report both in one
    // dialog.
    if (trouble) queueDialog(title, trouble);
    else setToastMessage(title);
    return result.photos;
  }, [queueDialog, setToastMessage]);

  return { running, importFromPhotos };
}

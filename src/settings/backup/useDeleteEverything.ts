/*
 * Asks for confirmation, deletes the local data, and then puts the running app back to the default
 * preferences. The question is built from what is known at that moment: the photo counts, a
 * possible damaged list and the download warning. Deletion runs as a data task, so it does not
 * start while a backup or restore is running.
 */
import { t, tp } from '../../localization/translate.ts';
import { withDownloadWarning } from '../../state/backupDownload.ts';
import { useToastActionsContext } from '../../state/contexts/toast.tsx';
import { photoLibrary } from '../../state/photoLibrary.ts';
import { hasUnreadableList } from '../../state/storage/indexFile.ts';
import { isKept } from '../../state/storedPhoto.ts';
import { DEFAULT_WORKSPACE_PREFERENCES } from '../../state/workspacePreferences.ts';
import { useDialog } from '../../ui/modals/DialogProvider.tsx';
import { countedRecords } from './countedRecords.ts';
import { deleteEverything } from './deleteEverything.ts';
import { useApplyPreferences } from './useApplyPreferences.ts';
import type { DataTasks } from './useDataTasks.ts';

/** Returns the function that asks, and then deletes all of the user's data. */
export function useDeleteEverything(tasks: DataTasks, onDeleted: () => void) {
  const { showDialog, queueDialog } = useDialog();
  const { setToastMessage } = useToastActionsContext();
  const applyPreferences = useApplyPreferences();

  async function run() {
    // A failure becomes a flag instead of an exception, because some data may be gone already: the
    // preferences must still be reset and onDeleted still called before the user hears of it.
    const hasFailed = await deleteEverything().then(
      () => false,
      (error) => {
        console.error('Failed to clear local app data:', error);
        return true;
      },
    );
    await applyPreferences(DEFAULT_WORKSPACE_PREFERENCES);
    onDeleted();
    if (hasFailed) queueDialog('Delete Failed', 'Some local files could not be removed.');
    else setToastMessage('Local app data deleted');
  }

  return async () => {
    const lines = [describePhotos()];
    // If this check itself fails, the extra line is left out and the question is still asked.
    if (await hasUnreadableList().catch(() => false))
      lines.push(t('The pictures of your damaged photo list are deleted too.'));
    const question = withDownloadWarning(lines.join('\n\n'));
    showDialog('Delete Local App Data?', question, [
      { text: 'Cancel', style: 'cancel' },
      {
        text: 'Delete Everything',
        style: 'destructive',
        onPress: () => tasks.run('delete', t('Deleting...'), run),
      },
    ]);
  };
}

/** After a failed start, nobody knows how many photos there are. */
function describePhotos() {
  // Without a loaded library the lists cannot be counted, so the text names no numbers.
  if (!photoLibrary.isLoaded())
    return t('This permanently deletes all photos and drafts that Vesklume has on this device.');
  const { sessionPhotos, draftPhotos } = photoLibrary.get();
  return tp(
    'This permanently deletes {photos} and {drafts} stored by Vesklume. Create a backup first if you may want to restore them later.',
    countedRecords(sessionPhotos.filter(isKept).length, draftPhotos.filter(isKept).length),
  );
}

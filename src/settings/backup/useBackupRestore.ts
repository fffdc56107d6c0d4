/*
 * Restores a backup in two separate tasks with a question between them. The first reads and checks
 * the picked file, the second runs once the user confirms, and it works on the result that the
 * first prepared. While the dialog is open no task of this hook is running. Cancelling the check
 * is silent, while cancelling the restore is confirmed with a toast.
 */
import { getResolvedAppLanguage } from '../../localization/languages.ts';
import { count, t, tp } from '../../localization/translate.ts';
import { isStorageFull } from '../../platform/files/files.ts';
import { pickFiles } from '../../platform/pickFiles.ts';
import { useToastActionsContext } from '../../state/contexts/toast.tsx';
import { useDialog } from '../../ui/modals/DialogProvider.tsx';
import { countedRecords } from './countedRecords.ts';
import type { PreparedWorkspaceBackup } from './prepareWorkspaceBackup.ts';
import { restorePreparedWorkspaceBackup } from './restoreBackup.ts';
import { useApplyPreferences } from './useApplyPreferences.ts';
import type { DataTask, DataTasks } from './useDataTasks.ts';

/** Returns the function that lets the user pick a backup, asks, and restores it. */
export function useBackupRestore(tasks: DataTasks, onRestored: () => void) {
  const { queueDialog } = useDialog();
  const { setToastMessage } = useToastActionsContext();
  const applyPreferences = useApplyPreferences();

  async function inspect(file: File, { signal }: DataTask) {
    try {
      // The zip library is large, so it is loaded only now.
      const { prepareWorkspaceBackup } = await import('./prepareWorkspaceBackup.ts');
      const prepared = await prepareWorkspaceBackup(file, signal);
      // Catches a cancel that came while the file was still being prepared, so that no question
      // appears for a check the user gave up.
      signal.throwIfAborted();
      return prepared;
    } catch (error) {
      // Undefined stands for both a cancel and a failure; the caller stops on either, and a
      // failure has had its dialog by then.
      if (signal.aborted) return undefined;
      console.error('Failed to inspect backup:', error);
      queueDialog(
        'Restore Failed',
        'Vesklume could not open this backup. Please choose a valid .vesklumebackup file.',
      );
    }
  }

  async function restore(prepared: PreparedWorkspaceBackup, { signal, report }: DataTask) {
    try {
      const onProgress = (done: number, total: number) =>
        report(t('Restoring backup...'), done, total);
      // The toast uses the counts returned here, whereas the question before it uses the lengths
      // of the lists in the manifest.
      const { photoCount, draftCount, damaged, preferences } = await restorePreparedWorkspaceBackup(
        prepared,
        { signal, onProgress },
      );
      await applyPreferences(preferences);
      onRestored();
      setToastMessage(
        tp('Backup restored · {photos} · {drafts}', countedRecords(photoCount, draftCount)),
      );
      if (damaged > 0)
        queueDialog(
          'Some Items Skipped',
          count('{count} damaged item in the backup could not be restored.', damaged, {
            other: '{count} damaged items in the backup could not be restored.',
          }),
        );
    } catch (error) {
      // This comes before the dialogs because an abort also arrives as an error and would
      // otherwise be shown as a broken backup.
      if (signal.aborted) return setToastMessage('Restore cancelled');
      console.error('Failed to restore backup:', error);
      queueDialog(
        'Restore Failed',
        isStorageFull(error)
          ? t('There is not enough room on this device for the backup. Nothing was changed.')
          : t('Vesklume could not restore this backup. The file may be incomplete or unsupported.'),
      );
    }
  }

  return async () => {
    // No filter: some systems would grey out a file whose ending they do not know.
    const [file] = await pickFiles();
    const prepared =
      file && (await tasks.run('restore', t('Checking backup...'), (task) => inspect(file, task)));
    // Reached with nothing when no file was picked, when another task was running, or when the
    // check failed or was cancelled.
    if (!prepared) return;
    const { createdAt, photos, drafts } = prepared.manifest;
    // Compared with undefined, not tested for truth, so a time of 0 is still shown as a date.
    const date =
      createdAt === undefined
        ? t('an unknown date')
        : new Date(createdAt).toLocaleString(getResolvedAppLanguage());
    queueDialog(
      'Restore Vesklume Backup?',
      tp(
        'This backup contains {photos} and {drafts} from {date}. Existing items will be kept, and matching items will not be duplicated.',
        { ...countedRecords(photos.length, drafts.length), date },
      ),
      [
        { text: 'Cancel', style: 'cancel' },
        {
          text: 'Restore Backup',
          // Starts a new task with its own signal, as the one that checked the file has ended.
          onPress: () =>
            tasks.run('restore', t('Restoring backup...'), (task) => restore(prepared, task)),
        },
      ],
      { cancelable: false },
    );
  };
}

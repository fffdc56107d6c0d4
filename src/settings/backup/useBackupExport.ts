/*
 * Collects the photos, drafts and other backup content, splits them into archives, zips these on
 * demand and hands them to the delivery. One data task spans the whole path and supplies the abort
 * signal and the progress card. Errors are sorted by phase: failures while collecting or zipping
 * get one dialog, failures while saving another, and a cancelled task ends without the first.
 */
import { useDelivery } from '../../export/useDelivery.ts';
import { formatPhotoDateTime } from '../../localization/photoDate.ts';
import { count, t, tp } from '../../localization/translate.ts';
import { largestFileBytes } from '../../platform/output/createDelivery.ts';
import type { OutgoingFile } from '../../platform/output/delivery.ts';
import { zipFiles } from '../../platform/output/zipFiles.ts';
import { backupDownload } from '../../state/backupDownload.ts';
import { photoLibrary } from '../../state/photoLibrary.ts';
import type { PhotoList } from '../../state/storedPhoto.ts';
import { useDialog } from '../../ui/modals/DialogProvider.tsx';
import { type BackupArchive, backupArchives } from './backupArchives.ts';
import { BACKUP_LIMITS } from './backupFormat.ts';
import { collectBackupContent } from './collectBackupContent.ts';
import type { DataTask, DataTasks } from './useDataTasks.ts';

const MAX_LISTED_PHOTOS = 8;

/** Returns the function that makes a backup and saves it outside the app. */
export function useBackupExport(tasks: DataTasks) {
  const { queueDialog } = useDialog();
  const delivery = useDelivery();

  function failToPrepare(error: unknown) {
    console.error('Failed to prepare backup:', error);
    queueDialog(
      'Backup Failed',
      'Vesklume could not prepare the local backup. Check available storage and try again.',
    );
  }

  function failToSave(error: unknown) {
    console.error('Failed to save backup:', error);
    queueDialog(
      'Backup Save Failed',
      'Vesklume created the backup but could not save it. Please choose another location and try again.',
    );
  }

  async function deliver(archives: BackupArchive[], task: DataTask) {
    const total = archives.reduce((sum, { entries }) => sum + entries.length, 0);
    // Not reset between archives, so the count runs on: with archives of 3 and 2 entries, total is
    // 5 and the second archive goes on from 3.
    let packed = 0;
    let packingError: unknown;
    const files = archives.map(
      ({ name, entries }): OutgoingFile => ({
        name,
        type: 'application/octet-stream',
        async make(signal) {
          task.report(t('Preparing backup...'));
          const onProgress = () => task.report(t('Preparing backup...'), ++packed, total);
          // The error is remembered before it is rethrown, because the delivery sees just a failed
          // file and onError could not tell zipping from saving.
          const zip = await zipFiles(entries, { signal, onProgress }).catch((error) => {
            packingError = error;
            throw error;
          });
          task.report(t('Saving backup...'));
          return zip;
        },
      }),
    );
    const onError = (error: unknown) =>
      packingError ? failToPrepare(packingError) : failToSave(error);

    // An abort that came earlier would not fire this listener. The check right before deliver is
    // called covers that, as nothing is awaited in between.
    task.signal.addEventListener('abort', delivery.cancel);
    const delivered = await delivery.send('backup', files, {
      onError,
      // With several archives the card may say it is ready only at the last one, since the earlier
      // ones still have files to follow.
      onSheetOpen: (isLast) => isLast && task.reportDone(t('Backup ready')),
      partialText: (done, total) =>
        tp('Only {done} of {total} backup files were saved', { done, total }),
    });
    if (delivered?.method === 'download') backupDownload.set(true);
    if (delivered?.failed) onError(new Error(`${delivered.failed} of the backup's files failed`));
    // False when the delivery returns nothing or saved too few files, which keeps the caller from
    // adding the notice about left out photos.
    return delivered?.done === archives.length;
  }

  return () =>
    tasks.run('export', t('Preparing backup...'), async (task) => {
      try {
        // An empty backup that reports success would be worse than none.
        if (!photoLibrary.isLoaded()) throw new Error('The library was not loaded');
        const { sessionPhotos: photos, draftPhotos: drafts } = photoLibrary.get();
        const content = await collectBackupContent({ photos, drafts }, task.signal, (done, total) =>
          task.report(t('Reading photos...'), done, total),
        );
        // The smaller of the format's limit and what this platform can hand over. It stands after
        // the spread below, so it replaces the format's own value.
        const bytes = Math.min(BACKUP_LIMITS.bytes, largestFileBytes());
        const archives = backupArchives(content, { ...BACKUP_LIMITS, bytes });
        task.signal.throwIfAborted();
        if ((await deliver(archives, task)) && content.leftOut.length > 0)
          queueDialog('Some Photos Left Out', describeLeftOut(content.leftOut));
      } catch (error) {
        // After a cancel, the error is just the abort coming through, so no dialog is shown.
        if (!task.signal.aborted) failToPrepare(error);
      }
    });
}

/** Photos have no names, so they are listed by their dates. */
function describeLeftOut(photos: PhotoList) {
  const dates = photos
    .slice(0, MAX_LISTED_PHOTOS)
    .map(({ createdAt }) => formatPhotoDateTime(createdAt));
  const sentence = count(
    '{count} photo is not in the backup, because its picture is missing:',
    photos.length,
    {
      other: '{count} photos are not in the backup, because their pictures are missing:',
    },
  );
  // Ten photos give eight dates and a closing "…"; exactly eight give eight dates and no "…".
  return [sentence, ...dates, ...(photos.length > dates.length ? ['…'] : [])].join('\n');
}

import { t } from '../localization/translate.ts';
import { storedFlag } from '../platform/storedFlag.ts';

/** A page cannot see when a download ends. After this time it is assumed to have ended. */
const DOWNLOAD_MS = 30 * 60 * 1000;

/**
 * Set when a backup starts to download. The download reads the stored files themselves, so deleting or
 * replacing them would break it, even from a later page.
 */
export const backupDownload = storedFlag('backup-download-started', DOWNLOAD_MS);

/** Adds a warning to the question before a deletion, while a backup may still be downloading. */
export const withDownloadWarning = (question: string) =>
  backupDownload.get()
    ? `${question}\n\n${t('Wait until your backup has finished downloading. Deleting earlier would break it.')}`
    : question;

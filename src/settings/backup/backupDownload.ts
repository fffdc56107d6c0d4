import { storedFlag } from '../../platform/storedFlag.ts';

/** A page cannot see when a download ends. After this time it is assumed to have ended. */
const DOWNLOAD_MS = 30 * 60 * 1000;

/**
 * Set when a backup starts to download. The download reads the stored pictures themselves, so deleting
 * them would break it, even from a later page.
 */
export const backupDownload = storedFlag('backup-download-started', DOWNLOAD_MS);

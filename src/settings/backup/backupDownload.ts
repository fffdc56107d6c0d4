// A download reads the stored pictures themselves, so deleting them would break it. It also outlives
// the page, which is why its start is stored.

const KEY = 'backup-download-started';

/** A page cannot see when a download ends. After this time it is assumed to have ended. */
const DOWNLOAD_MS = 30 * 60 * 1000;

export function noteBackupDownload() {
  try {
    localStorage.setItem(KEY, String(Date.now()));
  } catch (error) {
    console.warn('Failed to note the download of a backup:', error);
  }
}

export const mayBeDownloadingBackup = () =>
  Date.now() - Number(localStorage.getItem(KEY)) < DOWNLOAD_MS;

import type { PhotoBookDraft } from '../../state/book/bookDraft.ts';
import type { LatestPhotoBookArtifact } from '../../state/book/latestBook.ts';
import type { StoredPhoto } from '../../state/storedPhoto.ts';
import type { WorkspacePreferences } from '../../state/workspacePreferences.ts';

export const BACKUP_ENDING = '.vesklumebackup';
export const MANIFEST_NAME = 'vesklume-backup.json';

export interface BackupLimits {
  entries: number;
  /** Of all entries together, unpacked. */
  bytes: number;
  manifestBytes: number;
}

/** The reader refuses a larger archive, so the writer splits a larger library. */
export const BACKUP_LIMITS: BackupLimits = {
  entries: 5000,
  bytes: 2 ** 32,
  manifestBytes: 64 * 2 ** 20,
};

/** The content of the manifest. Its paths name entries, relative to the folder that holds it. */
export interface WorkspaceBackupManifest {
  formatVersion: 2;
  app: 'Vesklume';
  /** ISO 8601, in UTC. */
  createdAt: string;
  photos: StoredPhoto[];
  drafts: StoredPhoto[];
  preferences: WorkspacePreferences;
  photoBookDraft: PhotoBookDraft | null;
  latestPhotoBook: LatestPhotoBookArtifact | null;
}

import { BACKUP_ENDING } from './backupFormat.ts';
import { type Archive, openArchive } from './openArchive.ts';
import { type CheckedManifest, readManifest } from './readManifest.ts';

export interface PreparedWorkspaceBackup {
  archive: Archive;
  manifest: CheckedManifest;
}

/** Checks a picked file far enough to tell the user what it holds. Nothing is written. */
export async function prepareWorkspaceBackup(
  file: File,
  signal: AbortSignal,
): Promise<PreparedWorkspaceBackup> {
  if (!file.name.toLowerCase().endsWith(BACKUP_ENDING))
    throw new Error('Please select a Vesklume backup file');
  const archive = await openArchive(file, signal);
  return { archive, manifest: readManifest(archive.manifestText) };
}

import { files } from '../../platform/files/files.ts';
import type { PhotoBookDraft } from '../../state/book/bookDraft.ts';
import { loadPhotoBookDraft } from '../../state/book/draftFile.ts';
import {
  type LatestPhotoBookArtifact,
  loadLatestPhotoBookArtifact,
} from '../../state/book/latestBook.ts';
import { getStoredPhotoAssetPaths } from '../../state/storage/photoFiles.ts';
import { isKept, type PhotoList, type StoredPhoto } from '../../state/storedPhoto.ts';
import {
  loadWorkspacePreferences,
  type WorkspacePreferences,
} from '../../state/workspacePreferences.ts';

export interface BackupItem {
  record: StoredPhoto;
  list: 'photos' | 'drafts';
  /** The record's files that exist, by stored path. They refer to the disk and take no memory. */
  assets: ReadonlyMap<string, Blob>;
  /** An upper bound for the record's size in the manifest. */
  manifestBytes: number;
}

export interface BackupContent {
  items: BackupItem[];
  /** The photos whose picture is gone. */
  leftOut: StoredPhoto[];
  preferences: WorkspacePreferences;
  bookDraft: PhotoBookDraft | null;
  latestBook?: { record: LatestPhotoBookArtifact; pdf: Blob };
}

/** Neither UTF-8 nor the deeper indentation in the manifest makes a text more than three times as long. */
export const manifestBytesOf = (value: unknown) => 3 * JSON.stringify(value, null, 2).length;

/** Any failure other than a missing file fails the backup: it must not be incomplete by accident. */
const openIfPresent = (path: string) =>
  files.read(path).catch((error) => {
    if (['NotFoundError', 'TypeMismatchError'].includes(error?.name)) return undefined;
    throw error;
  });

/** Opens everything that a backup holds. Working copies are not part of it. */
export async function collectBackupContent(
  lists: Record<BackupItem['list'], PhotoList>,
  signal: AbortSignal,
): Promise<BackupContent> {
  const items: BackupItem[] = [];
  const leftOut: StoredPhoto[] = [];
  for (const list of ['photos', 'drafts'] as const)
    for (const record of lists[list].filter(isKept)) {
      signal.throwIfAborted();
      const assets = new Map<string, Blob>();
      for (const path of getStoredPhotoAssetPaths(record)) {
        const file = await openIfPresent(path);
        // An empty file counts as missing, so that the user hears of it now and not at the restore.
        if (file?.size) assets.set(path, file);
      }
      if (assets.has(record.path))
        items.push({ record, list, assets, manifestBytes: manifestBytesOf(record) });
      else leftOut.push(record);
    }

  const [preferences, bookDraft, record] = await Promise.all([
    loadWorkspacePreferences(),
    loadPhotoBookDraft(),
    loadLatestPhotoBookArtifact(),
  ]);
  const latestBook = record ? { record, pdf: await files.read(record.path) } : undefined;
  return { items, leftOut, preferences, bookDraft, latestBook };
}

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

/** Opening the files of one record after the other would take five times as long. */
const OPENED_AT_ONCE = 40;

/** Any failure other than a missing file fails the backup: it must not be incomplete by accident. */
const openIfPresent = (path: string) =>
  files.read(path).catch((error) => {
    if (['NotFoundError', 'TypeMismatchError'].includes(error?.name)) return undefined;
    throw error;
  });

async function openItem({
  record,
  list,
}: Pick<BackupItem, 'record' | 'list'>): Promise<BackupItem> {
  const assets = new Map<string, Blob>();
  for (const path of getStoredPhotoAssetPaths(record)) {
    const file = await openIfPresent(path);
    // An empty file counts as missing, so that the user hears of it now and not at the restore.
    if (file?.size) assets.set(path, file);
  }
  return { record, list, assets, manifestBytes: manifestBytesOf(record) };
}

/** Opens everything that a backup holds. Working copies are not part of it. */
export async function collectBackupContent(
  lists: Record<BackupItem['list'], PhotoList>,
  signal: AbortSignal,
  onProgress?: (done: number, total: number) => void,
): Promise<BackupContent> {
  const records = (['photos', 'drafts'] as const).flatMap((list) =>
    lists[list].filter(isKept).map((record) => ({ record, list })),
  );
  const opened: BackupItem[] = [];
  while (opened.length < records.length) {
    signal.throwIfAborted();
    const next = records.slice(opened.length, opened.length + OPENED_AT_ONCE);
    opened.push(...(await Promise.all(next.map(openItem))));
    onProgress?.(opened.length, records.length);
  }

  const [preferences, bookDraft, record] = await Promise.all([
    loadWorkspacePreferences(),
    loadPhotoBookDraft(),
    loadLatestPhotoBookArtifact(),
  ]);
  const latestBook = record ? { record, pdf: await files.read(record.path) } : undefined;
  const hasPicture = ({ record, assets }: BackupItem) => assets.has(record.path);
  return {
    items: opened.filter(hasPicture),
    leftOut: opened.filter((item) => !hasPicture(item)).map(({ record }) => record),
    preferences,
    bookDraft,
    latestBook,
  };
}

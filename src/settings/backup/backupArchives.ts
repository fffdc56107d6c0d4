/*
 * Turns collected workspace content into named lists of zip entries, each led by a manifest. The
 * content is split by the limits, then each part gets its own entry names and a manifest whose
 * paths use them. No zip is written here; the entries carry the files as they are.
 */
import type { ZipEntry } from '../../platform/output/zipParts.ts';
import { PICTURE_FIELDS, type StoredPhoto } from '../../state/storedPhoto.ts';
import {
  BACKUP_ENDING,
  BACKUP_LIMITS,
  MANIFEST_NAME,
  type WorkspaceBackupManifest,
} from './backupFormat.ts';
import type { BackupContent, BackupItem } from './collectBackupContent.ts';
import { splitBackup } from './splitBackup.ts';

export interface BackupArchive {
  name: string;
  entries: ZipEntry[];
}

/**
 * Example: "100% 猫.jpg" becomes "100___.jpg". Cutting from the front keeps the file ending.
 */
const safeFileName = (name: string) => name.replace(/[^\w.-]/g, '_').slice(-120) || 'asset';
const safeNameOf = (path: string) => safeFileName(path.slice(path.lastIndexOf('/') + 1));

/** Lays the content out as one archive, or as several that are each a complete backup of their own records. */
export function backupArchives(content: BackupContent, limits = BACKUP_LIMITS): BackupArchive[] {
  const createdAt = new Date().toISOString();
  const stem = `Vesklume-Backup-${createdAt.replace(/[:.]/g, '-')}`;
  const parts = splitBackup(content, limits);
  // Only the first archive carries the book draft and the latest book, while the preferences go
  // into each.
  const withoutBook = { ...content, bookDraft: null, latestBook: undefined };
  return parts.map((items, index) => ({
    name: stem + (parts.length > 1 ? ` ${index + 1} of ${parts.length}` : '') + BACKUP_ENDING,
    entries: archiveEntries({ ...(index === 0 ? content : withoutBook), items }, createdAt),
  }));
}

function archiveEntries(
  { items, preferences, bookDraft, latestBook }: BackupContent,
  createdAt: string,
): ZipEntry[] {
  /** By stored path, so that a file which several records name is packed once. */
  const entries = new Map<string, ZipEntry>();

  // Fills `entries` as it renames, so it must run before the list is returned. The running number
  // keeps equal file names apart.
  function withEntryNames({ record, assets }: BackupItem): StoredPhoto {
    for (const [path, file] of assets)
      if (!entries.has(path))
        entries.set(path, [
          `assets/${entries.size}-${safeFileName(record.id)}-${safeNameOf(path)}`,
          file,
        ]);
    // A picture that was not packed gets undefined, which JSON leaves out, so the manifest names
    // no missing entry.
    const names = PICTURE_FIELDS.map((field) => [field, entries.get(record[field] ?? '')?.[0]]);
    return { ...record, ...Object.fromEntries(names), originalImportUri: undefined };
  }

  const recordsOf = (list: BackupItem['list']) =>
    items.filter((item) => item.list === list).map(withEntryNames);
  const manifest: WorkspaceBackupManifest = {
    formatVersion: 2,
    app: 'Vesklume',
    createdAt,
    photos: recordsOf('photos'),
    drafts: recordsOf('drafts'),
    preferences,
    photoBookDraft: bookDraft,
    latestPhotoBook: null,
  };
  if (latestBook) {
    const { record, pdf } = latestBook;
    const path = `photo-books/${safeNameOf(record.path)}`;
    manifest.latestPhotoBook = { ...record, path };
    entries.set(record.path, [path, pdf]);
  }
  return [[MANIFEST_NAME, new Blob([JSON.stringify(manifest, null, 2)])], ...entries.values()];
}

import type { BackupLimits } from './backupFormat.ts';
import { type BackupContent, type BackupItem, manifestBytesOf } from './collectBackupContent.ts';

/** Room for an entry's name in the manifest, and for its headers in the zip. */
const BYTES_PER_ENTRY = 2000;

/**
 * Divides the items among as many backups as the limits require, keeping their order. The first one
 * carries the photo book, and always all of the book's photos.
 */
export function splitBackup(
  { items, preferences, bookDraft, latestBook }: BackupContent,
  limits: BackupLimits,
): BackupItem[][] {
  const newPart = (hasBook: boolean) => {
    const pdf = hasBook ? latestBook?.pdf : undefined;
    const manifestBytes =
      manifestBytesOf([preferences, hasBook && [bookDraft, latestBook?.record]]) + BYTES_PER_ENTRY;
    const size = { entries: pdf ? 2 : 1, bytes: manifestBytes + (pdf?.size ?? 0), manifestBytes };
    return { items: new Set<BackupItem>(), paths: new Set<string>(), size };
  };
  let part = newPart(true);
  const parts = [part];

  /** The size that the current part would have with this item. A shared file counts once. */
  function sizeWith(item: BackupItem): BackupLimits {
    const added = [...item.assets].filter(([path]) => !part.paths.has(path));
    const manifestBytes = item.manifestBytes + item.assets.size * BYTES_PER_ENTRY;
    return {
      entries: part.size.entries + added.length,
      bytes: added.reduce((sum, [, file]) => sum + file.size, part.size.bytes + manifestBytes),
      manifestBytes: part.size.manifestBytes + manifestBytes,
    };
  }

  function add(item: BackupItem) {
    part.size = sizeWith(item);
    part.items.add(item);
    for (const path of item.assets.keys()) part.paths.add(path);
  }

  const bookPhotoIds = new Set(bookDraft?.photoIds);
  const isInBook = ({ record }: BackupItem) => bookPhotoIds.has(record.id);
  items.filter(isInBook).forEach(add);
  for (const item of items.filter((item) => !isInBook(item))) {
    const { entries, bytes, manifestBytes } = sizeWith(item);
    const fits =
      entries <= limits.entries && bytes <= limits.bytes && manifestBytes <= limits.manifestBytes;
    const holdsOnlyManifest = part.size.entries === 1;
    if (!fits && !holdsOnlyManifest) {
      part = newPart(false);
      parts.push(part);
    }
    add(item);
  }
  return parts.map((part) => items.filter((item) => part.items.has(item)));
}

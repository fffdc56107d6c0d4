import { readPictureExtension } from '../../drawing/pictureExtension.ts';
import { files } from '../../platform/files/files.ts';
import { identifier, text } from '../../state/records/fields.ts';
import { readDraftEntry, readPhotoEntry } from '../../state/storage/photoIndexes.ts';
import { PICTURE_FIELDS, type StoredPhoto } from '../../state/storedPhoto.ts';
import type { PreparedWorkspaceBackup } from './prepareWorkspaceBackup.ts';
import type { BackupRecord } from './readManifest.ts';

export interface RestoreOptions {
  signal: AbortSignal;
  onProgress?(done: number, total: number): void;
}

/**
 * Unpacks the pictures of the records whose ids are not in `knownIds` into `folder`, and returns checked
 * records that name them. The files get names of our own, because nothing in an archive can be trusted.
 */
export async function unpackRecords(
  { archive, manifest }: PreparedWorkspaceBackup,
  folder: string,
  knownIds: Iterable<string>,
  { signal, onProgress }: RestoreOptions,
) {
  const taken = new Set(knownIds);
  /** By entry name: the new path, or undefined for a damaged entry. */
  const unpacked = new Map<string, string | undefined>();
  const total = manifest.photos.length + manifest.drafts.length;
  let done = 0;
  let damaged = 0;

  async function unpack(archivePath: string | undefined) {
    const name = archivePath && archive.find(archivePath);
    if (!name) return undefined;
    if (!unpacked.has(name)) {
      const picture = await archive.read(name, signal);
      const extension = picture && (await readPictureExtension(picture));
      const path = extension && `${folder}/${unpacked.size}.${extension}`;
      if (path) await files.write(path, picture);
      unpacked.set(name, path);
    }
    if (!unpacked.get(name)) damaged++;
    return unpacked.get(name);
  }

  async function restore(record: BackupRecord, readEntry: typeof readPhotoEntry) {
    if (!record.path || !archive.find(record.path))
      throw new Error('A required photo is missing from the backup');
    // A repaired id would differ at each restore, and the photo would be added again each time.
    if (!identifier(record.id)) {
      damaged++;
      return undefined;
    }
    if (!(await unpack(record.path))) return undefined;
    const paths: Record<string, string | undefined> = {};
    for (const field of PICTURE_FIELDS) paths[field] = await unpack(text(record[field]));
    return readEntry({ ...record, ...paths, originalImportUri: undefined });
  }

  async function restoreAll(records: readonly BackupRecord[], readEntry: typeof readPhotoEntry) {
    const restored: StoredPhoto[] = [];
    for (const record of records) {
      signal.throwIfAborted();
      const photo = taken.has(record.id) ? undefined : await restore(record, readEntry);
      if (photo) {
        taken.add(photo.id);
        restored.push(photo);
      }
      onProgress?.(++done, total);
    }
    return restored;
  }

  const photos = await restoreAll(manifest.photos, readPhotoEntry);
  const drafts = await restoreAll(manifest.drafts, readDraftEntry);
  return { photos, drafts, damaged };
}

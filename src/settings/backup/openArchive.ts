import {
  BlobReader,
  BlobWriter,
  configure,
  type FileEntry,
  ZipReader,
} from '@zip.js/zip.js/lib/zip-core-custom.js';
import { BACKUP_LIMITS, MANIFEST_NAME } from './backupFormat.ts';

// Chunks of this size keep each task of the page short.
configure({ useWebWorkers: false, chunkSize: 1 << 20 });

/** A compressed entry is unpacked into memory. No picture or book comes near this size. */
const MAX_COMPRESSED_ENTRY_BYTES = 2 ** 29;
/** The fixed part of a zip entry's local header. It ends with the lengths of the name and the extra field. */
const LOCAL_HEADER_BYTES = 30;
const STORED = 0;

/** A backup's zip file, read in place. Paths are relative to the folder that holds the manifest. */
export interface Archive {
  manifestText: string;
  /** Returns the full name of the entry that a path stands for, if there is one. Throws for a path with "..". */
  find(path: string): string | undefined;
  /** Takes a name from `find`. Returns the content after checking its size and checksum, or undefined when it is damaged. */
  read(name: string, signal: AbortSignal): Promise<Blob | undefined>;
}

/** Checks the listing of a backup and reads its manifest. Nothing else is unpacked. */
export async function openArchive(file: Blob, signal: AbortSignal): Promise<Archive> {
  const entries = await listEntries(file);
  const names = [...entries.keys()];
  const firstFolder = names.find((name) => name.includes('/'))?.split('/')[0];
  const root = entries.has(MANIFEST_NAME) || !firstFolder ? '' : `${firstFolder}/`;

  const manifest = entries.get(root + MANIFEST_NAME);
  if (!manifest) throw new Error('Backup manifest is missing');
  if (manifest.uncompressedSize > BACKUP_LIMITS.manifestBytes)
    throw new Error('Backup archive is invalid or too large');

  return {
    manifestText: await (await readEntry(file, manifest, signal)).text(),
    find: (path) => entries.get(pathInside(root, path))?.filename,
    async read(name, signal) {
      const entry = entries.get(name);
      try {
        return entry && (await readEntry(file, entry, signal));
      } catch (error) {
        // A cancel, or a file that can no longer be read, says nothing about this one entry.
        signal.throwIfAborted();
        await file.slice(0, 1).arrayBuffer();
        console.warn(`Skipped the damaged backup entry ${name}:`, error);
      }
    },
  };
}

async function listEntries(file: Blob): Promise<Map<string, FileEntry>> {
  const entries = new Map<string, FileEntry>();
  let count = 0;
  let bytes = 0;
  const reader = new ZipReader(new BlobReader(file), { filenameEncoding: 'utf-8' });
  for await (const entry of reader.getEntriesGenerator()) {
    count++;
    bytes += entry.uncompressedSize;
    if (entry.encrypted || count > BACKUP_LIMITS.entries || bytes > BACKUP_LIMITS.bytes)
      throw new Error('Backup archive is invalid or too large');
    if (!entry.directory) entries.set(entry.filename, entry);
  }
  if (count === 0) throw new Error('Backup archive is invalid or too large');
  return entries;
}

function pathInside(root: string, relative: string) {
  const path = relative.replaceAll('\\', '/').replace(/^\/+/, '');
  if (!path || path.split('/').includes('..')) throw new Error('Invalid backup asset path');
  return root + path;
}

/** The zip library rejects an entry whose real size or checksum differs from the listed one. */
async function readEntry(file: Blob, entry: FileEntry, signal: AbortSignal): Promise<Blob> {
  const options = { checkCrc32: true, signal };
  if (entry.compressionMethod !== STORED) {
    if (entry.uncompressedSize > MAX_COMPRESSED_ENTRY_BYTES)
      throw new Error('Backup archive is invalid or too large');
    return entry.getData(new BlobWriter(), options);
  }
  // A stored entry is only checked. A slice of the file then stands for it, which takes no memory.
  await entry.getData(new WritableStream(), options);
  const headerEnd = entry.offset + LOCAL_HEADER_BYTES;
  const lengths = new DataView(await file.slice(headerEnd - 4, headerEnd).arrayBuffer());
  const start = headerEnd + lengths.getUint16(0, true) + lengths.getUint16(2, true);
  return file.slice(start, start + entry.uncompressedSize);
}

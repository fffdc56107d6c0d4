import { files, removeIfPresent, tryToRemove } from '../../platform/files/files.ts';
import { backupDownload } from '../backupDownload.ts';
import { isObject, oneOf, text, time, within } from '../records/fields.ts';
import { LATEST_BOOK_FILE, PHOTO_BOOKS } from '../storage/paths.ts';
import { PHOTO_BOOK_PAPER_KEYS, type PhotoBookPaperKey } from './bookSettings.ts';
import { recordId } from './recordId.ts';

/** Describes the PDF of the last whole book that was exported. */
export interface LatestPhotoBookArtifact {
  id: string;
  draftId: string;
  title: string;
  /** The PDF, inside the photo books folder. In a backup, the name of its entry. */
  path: string;
  pageCount: number;
  paperKey: PhotoBookPaperKey;
  /** A picture of the cover photo. That photo may have been deleted since. */
  coverThumbnailPath?: string;
  createdAt: number;
  /** Bytes. */
  fileSize: number;
}

const DEFAULT_TITLE = 'Vesklume Photo Book';

const amount = (value: unknown) => within(0, Number.MAX_VALUE)(value) ?? 0;
const path = (value: unknown) => text(value)?.replace(/^file:\/\//, '');

/** Reads a record from a file or a backup. Damaged fields get defaults; without a path it is null. */
export function readLatestPhotoBookArtifact(value: unknown): LatestPhotoBookArtifact | null {
  const stored = isObject(value) ? value : {};
  const pdf = path(stored.path);
  if (!pdf) return null;
  const cover = path(stored.coverThumbnailPath);
  return {
    id: text(stored.id) ?? recordId('artifact'),
    draftId: text(stored.draftId) ?? '',
    title: text(stored.title) ?? DEFAULT_TITLE,
    path: pdf,
    pageCount: amount(stored.pageCount),
    paperKey: oneOf(...PHOTO_BOOK_PAPER_KEYS)(stored.paperKey) ?? 'A4',
    // A web address must not get into an <img>.
    coverThumbnailPath: cover?.startsWith('/documents/') ? cover : undefined,
    createdAt: time(stored.createdAt) ?? 0,
    fileSize: amount(stored.fileSize),
  };
}

/** The named file gets deleted with its record, so a record may name nothing outside the folder. */
const isInBooksFolder = (path: string) =>
  path.startsWith(`${PHOTO_BOOKS}/`) && /^[^/]+\.pdf$/i.test(path.slice(PHOTO_BOOKS.length + 1));

/** Null when the file is missing or damaged. Rejects when it cannot be read at all. */
async function readRecordFile(): Promise<LatestPhotoBookArtifact | null> {
  if (!(await files.exists(LATEST_BOOK_FILE))) return null;
  const json = await files.readText(LATEST_BOOK_FILE);
  try {
    const record = readLatestPhotoBookArtifact(JSON.parse(json));
    return record && isInBooksFolder(record.path) ? record : null;
  } catch {
    return null;
  }
}

/** Resolves with null when there is none. A record that is damaged or has lost its PDF is deleted. */
export async function loadLatestPhotoBookArtifact(): Promise<LatestPhotoBookArtifact | null> {
  try {
    const record = await readRecordFile();
    if (record && (await files.exists(record.path))) return record;
    await removeIfPresent(LATEST_BOOK_FILE);
  } catch (error) {
    // The record stays: it may be readable the next time, and nothing else leads to the PDF.
    console.warn('Failed to load photo book artifact:', error);
  }
  return null;
}

/** Replaces the record alone. Resolves with false when it could not be written. */
export async function saveLatestPhotoBookArtifact(record: LatestPhotoBookArtifact) {
  try {
    await files.write(LATEST_BOOK_FILE, JSON.stringify(record));
    return true;
  } catch (error) {
    console.warn('Failed to save photo book artifact:', error);
    return false;
  }
}

/** Deletes the PDF, then its record. Resolves with false when either is still there. */
export async function deleteLatestPhotoBookFileAndArtifact(): Promise<boolean> {
  try {
    const record = await readRecordFile();
    if (record) await removeIfPresent(record.path);
    await removeIfPresent(LATEST_BOOK_FILE);
    return true;
  } catch (error) {
    console.warn('Failed to delete photo book artifact:', error);
    return false;
  }
}

export type PhotoBookPdfMeta = Pick<
  LatestPhotoBookArtifact,
  'draftId' | 'title' | 'pageCount' | 'paperKey' | 'coverThumbnailPath'
>;

/**
 * Stores a PDF as the latest book and returns its record. The former book is deleted only after the
 * new record was written; when this rejects, the former book is still the latest.
 */
export async function persistPhotoBookPdf(
  pdf: Blob,
  fileName: string,
  { draftId, title, pageCount, paperKey, coverThumbnailPath }: PhotoBookPdfMeta,
): Promise<LatestPhotoBookArtifact> {
  const record: LatestPhotoBookArtifact = {
    id: recordId('artifact'),
    draftId,
    title,
    path: `${PHOTO_BOOKS}/${/\.pdf$/i.test(fileName) ? fileName : `${fileName}.pdf`}`,
    pageCount,
    paperKey,
    coverThumbnailPath,
    createdAt: Date.now(),
    fileSize: pdf.size,
  };
  const former = await readRecordFile();
  await files.write(record.path, pdf);
  try {
    await files.write(LATEST_BOOK_FILE, JSON.stringify(record));
  } catch (error) {
    if (former?.path !== record.path) await tryToRemove(record.path);
    throw error;
  }
  // A backup that is being downloaded reads the former book. The next book removes it.
  if (!backupDownload.get())
    await removeOtherBooks(record.path).catch((error) =>
      console.warn('Failed to delete former photo books:', error),
    );
  return record;
}

/** Only the latest book can be opened, so every other file in the folder merely takes up space. */
async function removeOtherBooks(latestPath: string) {
  for (const { path } of await files.list(PHOTO_BOOKS))
    if (path !== latestPath) await files.remove(path);
}

import { isErrorNamed } from '../isErrorNamed.ts';
import { browserFiles } from './browserFiles.ts';

export interface FileEntry {
  name: string;
  /** The whole path, such as `/documents/Kestrovan/Captures/1.jpg`. */
  path: string;
  isFile: boolean;
  /** Bytes; 0 for a folder. */
  size: number;
}

/**
 * The app's private file tree. Paths begin with `/documents/` (kept) or `/caches/` (may be cleared
 * at any time); a leading `file://` is accepted everywhere.
 */
export interface Files {
  /** Replaces the whole file, making its folders. A reader sees the old or the new content, never a part. */
  write(path: string, data: Blob | string): Promise<void>;
  read(path: string): Promise<Blob>;
  readText(path: string): Promise<string>;
  /** Copies and moves replace an existing target. */
  copy(from: string, to: string): Promise<void>;
  move(from: string, to: string): Promise<void>;
  /** Removes a file, or a folder with everything in it. Rejects when there is nothing. */
  remove(path: string): Promise<void>;
  makeDir(path: string): Promise<void>;
  /** Rejects when the folder does not exist. */
  list(path: string): Promise<FileEntry[]>;
  /** The names alone: with thousands of files in a folder, several times quicker than `list`. */
  names(path: string): Promise<string[]>;
  /** Rejects when it cannot tell for certain, so that no record is dropped by mistake. */
  exists(path: string): Promise<boolean>;
  /** Lower-case hexadecimal digest of the content. */
  sha256(path: string): Promise<string>;
  /** Returns a URL for `<img>` and `fetch`. It changes when the file is rewritten. */
  displayUrl(path: string): string;
}

export const DOCUMENTS = '/documents';
export const CACHES = '/caches';

/** The file system in use. Tests replace it with `replaceFiles`. */
export let files: Files = browserFiles;

export function replaceFiles(other: Files) {
  files = other;
}

/** Removes a file or folder if it exists. Any other failure rejects. */
export async function removeIfPresent(path: string) {
  if (await files.exists(path)) await files.remove(path);
}

/** Removes a file or folder and ignores every failure. For clean-up that nothing depends on. */
export const tryToRemove = (path: string) => files.remove(path).catch(() => {});

/** Whether a write failed because the device has no space left. The old content is still there. */
export const isStorageFull = (error: unknown) => isErrorNamed(error, 'QuotaExceededError');

// A cache of recently used folder handles. Each step of a path creates a handle, and the browser
// closes all unused handles at once: after an import of a hundred photos, that blocked the page for
// a tenth of a second.

import { open, parse } from './opfs.ts';

const MOST = 16;

/** Keyed by path, with the most recently used last. */
const known = new Map<string, Promise<FileSystemDirectoryHandle>>();

const keyOf = (names: readonly string[]) => names.map((name) => `${name}/`).join('');

export function knownFolder(
  names: readonly string[],
  create = false,
): Promise<FileSystemDirectoryHandle> {
  const key = keyOf(names);
  async function find() {
    const name = names.at(-1);
    if (name === undefined) return navigator.storage.getDirectory();
    const parent = await knownFolder(names.slice(0, -1), create);
    return parent.getDirectoryHandle(name, { create });
  }
  // A failed lookup is retried: the folder may exist by now, or may have to be created.
  const found = known.get(key)?.catch(find) ?? find();
  known.delete(key);
  known.set(key, found);
  if (known.size > MOST) known.delete(known.keys().next().value as string);
  return found;
}

/** Drops a removed folder and its sub-folders from the cache. Without names it clears the cache. */
export function forgetFolder(names: readonly string[] = []) {
  const start = keyOf(names);
  for (const key of known.keys()) if (key.startsWith(start)) known.delete(key);
}

/** Opens a file through the cache, which halves the time when many files are opened. */
export async function openInKnownFolder(path: string): Promise<File> {
  const [folders, name] = parse(path);
  try {
    return await (await (await knownFolder(folders)).getFileHandle(name)).getFile();
  } catch {
    // A worker is not notified when the page removes and recreates a folder.
    forgetFolder();
    return open(path);
  }
}

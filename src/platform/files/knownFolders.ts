// Each step of a path makes a handle, and the browser closes all handles that are no longer used in one go:
// after an import of a hundred photos that stopped the page for a tenth of a second. So the page that changes
// the files keeps those of its last folders. Workers use `openInKnownFolder`.

import { open, parse } from './opfs.ts';

const MOST = 16;

/** By path, the last used at the end. */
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
  // What was missing may be there by now, or is to be made.
  const found = known.get(key)?.catch(find) ?? find();
  known.delete(key);
  known.set(key, found);
  if (known.size > MOST) known.delete(known.keys().next().value as string);
  return found;
}

/** For a folder that is gone, with all that was in it. Without names: all folders. */
export function forgetFolder(names: readonly string[] = []) {
  const start = keyOf(names);
  for (const key of known.keys()) if (key.startsWith(start)) known.delete(key);
}

/** For a worker that opens a hundred files a second: it halves the time for each. */
export async function openInKnownFolder(path: string): Promise<File> {
  const [folders, name] = parse(path);
  try {
    return await (await (await knownFolder(folders)).getFileHandle(name)).getFile();
  } catch {
    // A worker doesn't hear when the page removes a folder and makes it anew.
    forgetFolder();
    return open(path);
  }
}

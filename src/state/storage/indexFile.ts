import { DOCUMENTS, files, tryToRemove } from '../../platform/files/files.ts';
import { listAsJson } from './listAsJson.ts';
import { reportLostList, reportOlderList } from './storageTrouble.ts';

// A list of records in a JSON file. It has two companions: `.tmp` (the list being written, never
// read) and `.bak` (the last good list before the latest write).

const backup = (path: string) => `${path}.bak`;

/** Separates the list's name from the date in the names of unreadable files. */
const UNREADABLE = '.unreadable-';

/** Files known to hold a valid list, because this module read or wrote them. */
const good = new Set<string>();
/** Unreadable files that could not be set aside yet. Nothing may be written over them. */
const inTheWay = new Set<string>();
const lastWrites = new Map<string, Promise<void>>();

/** Lists with refused entries, as they were read. Each is copied before its file is replaced. */
const toPreserve = new Map<string, unknown[]>();

const unreadableName = (path: string) =>
  path + UNREADABLE + new Date().toISOString().replace(/[:.]/g, '-');

/** Makes the next write keep a copy of `entries` first. That write fails if the copy cannot be made. */
export function preserveBeforeNextWrite(path: string, entries: unknown[]) {
  toPreserve.set(path, entries);
}

/** Drops the copies that are still to be made, because the user wants the data deleted. */
export const forgetPreserved = () => toPreserve.clear();

/** Whether there is a damaged list. It may name pictures that no other list names. */
export const hasUnreadableList = async () =>
  inTheWay.size > 0 ||
  ((await files.exists(DOCUMENTS)) &&
    (await files.names(DOCUMENTS)).some((name) => name.includes(UNREADABLE)));

/** Renames an unreadable file to a dated name, so that it is never overwritten. */
async function setAside(path: string) {
  inTheWay.add(path);
  if (await files.exists(path)) await files.move(path, unreadableName(path));
  inTheWay.delete(path);
}

async function readList(path: string): Promise<unknown[] | 'missing' | 'unreadable'> {
  try {
    if (!(await files.exists(path))) return 'missing';
    const value = JSON.parse(await files.readText(path));
    if (!Array.isArray(value)) throw new TypeError('It holds no list');
    good.add(path);
    return value;
  } catch (error) {
    console.warn(`Failed to read ${path}:`, error);
    good.delete(path);
    await setAside(path).catch((reason) => console.warn(`Failed to set ${path} aside:`, reason));
    return 'unreadable';
  }
}

const lost = new Set<string>();

/** Whether the last read of this list found files, but none that was readable. */
export const wasListLost = (path: string) => lost.has(path);

/**
 * Reads the list from the file, or else from its backup. Tells the user when an existing list is
 * damaged, because the backup may lack the latest photo.
 */
export async function readPhotoArrayWithBackup(path: string): Promise<unknown[]> {
  lost.delete(path);
  const list = await readList(path);
  if (Array.isArray(list)) return list;
  const older = await readList(backup(path));
  if (Array.isArray(older)) {
    if (list === 'unreadable') reportOlderList();
    return older;
  }
  if (list === 'unreadable' || older === 'unreadable') {
    lost.add(path);
    reportLostList();
  }
  return [];
}

/**
 * Replaces the list in the file. If the app is killed at any point, a reader finds either the old
 * list or the new one. Writes to one file run in the order of their calls.
 */
export function writeJsonCrashSafely(path: string, records: readonly object[]): Promise<void> {
  const write = settleWrites(path).then(() => replaceList(path, records));
  lastWrites.set(path, write);
  return write;
}

/** Resolves when all writes requested so far have succeeded or failed. */
export async function settleWrites(path: string) {
  await lastWrites.get(path)?.catch(() => {});
}

/** Lists that have not been written since they were read, with exactly the records that their files hold. */
const asRead = new Map<string, readonly object[]>();

export function noteReadRecords(path: string, records: readonly object[]) {
  // They may have come from the backup.
  if (good.has(path)) asRead.set(path, records);
}

/**
 * Puts a new record before the text of the file, if nothing else has changed since it was read. To make the
 * text of a long list anew takes a moment, and the first shot after a start should not wait for that.
 */
async function withNewRecord(path: string, records: readonly object[]): Promise<Blob | undefined> {
  const known = asRead.get(path) ?? [];
  const isOneMore = known.length > 0 && records.length === known.length + 1;
  if (!isOneMore || known.some((record, index) => record !== records[index + 1])) return undefined;
  const file = await files.read(path);
  if ((await file.slice(0, 1).text()) !== '[') return undefined;
  return new Blob(['[', JSON.stringify(records[0]), ',', file.slice(1)]);
}

/** The first list has no former one, so it is its own backup. */
async function addMissingBackup(path: string) {
  try {
    if (!(await files.exists(backup(path)))) await files.copy(path, backup(path));
  } catch (error) {
    // The list itself is written.
    console.warn(`Failed to back up ${path}:`, error);
  }
}

async function replaceList(path: string, records: readonly object[]) {
  const next = `${path}.tmp`;
  try {
    const original = toPreserve.get(path);
    if (original) await files.write(unreadableName(path), JSON.stringify(original));
    toPreserve.delete(path);
    await files.write(next, (await withNewRecord(path, records)) ?? (await listAsJson(records)));
    const known = good.has(path) && (await files.exists(path));
    const hasOld = known || Array.isArray(await readList(path));
    for (const old of [path, backup(path)]) if (inTheWay.has(old)) await setAside(old);
    // Until the next step is done, a reader finds the old list in the backup.
    if (hasOld) await files.move(path, backup(path));
    await files.move(next, path);
    good.add(path);
  } catch (error) {
    await tryToRemove(next);
    throw error;
  } finally {
    asRead.delete(path);
  }
  await addMissingBackup(path);
}

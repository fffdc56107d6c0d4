import { files } from '../../platform/files/files.ts';
import { keepUnsaved } from '../../platform/unsaved.ts';

const resets = new Set<() => void>();

/** Call this after the files were deleted, so that saving the same values again writes them. */
export function forgetStoredPreferences() {
  for (const reset of resets) reset();
}

/**
 * A store for one small record in a JSON file of its own. `load` and `persist` concern only the file;
 * `get`, `set` and `subscribe` concern the value that the app uses. Nothing rejects: failures are logged.
 */
export function preferenceFile<T>({
  path,
  label,
  fallback,
  read,
}: {
  path: string;
  /** Such as "print preferences". */
  label: string;
  fallback: T;
  /** Converts the stored value to a valid record. May throw. */
  read: (stored: unknown) => T;
}) {
  /**
   * The file's content, or the defaults used in its place, so that an unreadable file is not
   * overwritten.
   */
  let known: string | undefined;
  let pending: string | undefined;
  let current = fallback;
  const listeners = new Set<() => void>();
  const unsaved = keepUnsaved(label, () => pending);
  resets.add(() => {
    known = undefined;
    pending = undefined;
    // This page may never have loaded the file, and so not know of a value that an earlier page left.
    unsaved.recover();
    unsaved.update();
  });

  /** Resolves with whether the value is on disk. */
  async function persist(value: T): Promise<boolean> {
    const text = JSON.stringify(value);
    if (text === known && pending === undefined) return true;
    pending = text;
    unsaved.update();
    try {
      await files.write(path, text);
      known = text;
      if (pending === text) pending = undefined;
      unsaved.update();
      return true;
    } catch (error) {
      console.warn(`Failed to persist ${label}:`, error);
      // A crash would lose it otherwise.
      unsaved.keep();
      return false;
    }
  }

  async function load(): Promise<T> {
    known = undefined;
    const value = await readStored().catch((error) => {
      console.warn(`Failed to load ${label}:`, error);
      return fallback;
    });
    // A value that was saved meanwhile is known already.
    known ??= JSON.stringify(value);
    return value;
  }

  async function readStored(): Promise<T> {
    const recovered = unsaved.recover();
    const newer = pending ?? recovered;
    try {
      if (newer !== undefined) {
        const value = read(JSON.parse(newer));
        void persist(value);
        return value;
      }
    } catch (error) {
      console.warn(`Failed to read unsaved ${label}:`, error);
    }
    if (!(await files.exists(path))) return fallback;
    return read(JSON.parse(await files.readText(path)));
  }

  return {
    load,
    persist,
    /** Returns the fallback until the first `set`. */
    get: () => current,
    /**
     * Replaces the value, and writes it at once unless the file holds it already. After a wait, pass a
     * function, which gets the newest value.
     */
    set(next: T | ((current: T) => T)) {
      current = typeof next === 'function' ? (next as (current: T) => T)(current) : next;
      for (const listener of listeners) listener();
      void persist(current);
    },
    subscribe(listener: () => void) {
      listeners.add(listener);
      return () => void listeners.delete(listener);
    },
  };
}

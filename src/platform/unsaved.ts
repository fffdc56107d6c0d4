// Keeps unsaved changes across a page that closes, reloads or is killed in the background.
//
// A file write that starts at that moment is never finished, but `localStorage` is written at once. So
// each store supplies its unsaved changes as a text. The text is stored when the page goes away, and the
// store reads it at the next start:
//
//     const unsaved = keepUnsaved('photos', () => changes.size ? JSON.stringify([...changes]) : undefined);
//     const recovered = unsaved.recover();         // at the start: apply it, then save as usual
//     unsaved.update();                            // after each change and each finished write
//     unsaved.keep();                              // after a change that must survive a crash
//
// The space is limited to 5 million characters in all, so supply the changes, not the whole list.
import { ownership } from './ownership.ts';

type GetText = () => string | undefined;

const prefix = 'unsaved:';
// Tests of the stores run without a page; they may bring a `localStorage` of their own.
const { document } = globalThis;
/**
 * Only stores that have called `recover`. Until then their text belongs to an earlier page or another
 * tab.
 */
const stores = new Map<string, GetText>();
/** Keys that hold a text now, so that `update` costs nothing while there is none. */
const kept = new Set<string>();

/**
 * Registers a store. `getText` returns its unsaved changes, or undefined when everything is saved.
 */
export function keepUnsaved(key: string, getText: GetText) {
  return {
    /**
     * Returns the previous page's unsaved text, which stays stored until everything is saved. Call
     * it before the first change.
     */
    recover(): string | undefined {
      if (stores.size === 0) watchLeaving();
      stores.set(key, getText);
      const text = readText(prefix + key);
      if (text !== undefined) kept.add(key);
      return text;
    },
    /** Stores the text now, and not only when the page goes away: a crash gives no warning. */
    keep() {
      if (stores.has(key)) keep(key, getText);
    },
    /**
     * Refreshes the stored text, if there is one, because a background page can be killed without
     * an event.
     */
    update() {
      if (kept.has(key) || (stores.has(key) && document?.visibilityState === 'hidden'))
        keep(key, getText);
    },
  };
}

/** A damaged `localStorage` throws, which must not stop a store from loading its file. */
function readText(key: string): string | undefined {
  try {
    return globalThis.localStorage?.getItem(key) ?? undefined;
  } catch (error) {
    console.warn('Failed to read unsaved changes:', error);
    return undefined;
  }
}

function keep(key: string, getText: GetText) {
  // The texts belong to the new owner now.
  if (ownership.lost) return;
  const text = getText();
  try {
    if (text === undefined) {
      globalThis.localStorage?.removeItem(prefix + key);
      kept.delete(key);
    } else {
      globalThis.localStorage?.setItem(prefix + key, text);
      kept.add(key);
    }
  } catch (error) {
    console.warn('Failed to keep unsaved changes:', error);
  }
}

/** Writes the unsaved text of every store to `localStorage` now. */
export function keepAllUnsaved() {
  for (const [key, getText] of stores) keep(key, getText);
}

function watchLeaving() {
  if (!document) return;
  addEventListener('pagehide', keepAllUnsaved);
  document.addEventListener('visibilitychange', () => {
    if (document.visibilityState === 'hidden') keepAllUnsaved();
  });
}

/**
 * Only one tab at a time owns the library. A page that has lost it never writes again and must
 * reload to get it back. Set by `tabLock.ts`.
 */
export const ownership = { lost: false };

/** What is running, with the functions that make it end soon. */
const running = new Map<Promise<unknown>, () => void>();

/**
 * Another tab gets the library only when `work` has ended. `endSoon` is called when one is waiting: it
 * leaves out what has not begun yet.
 */
export function finishBeforeHandover(work: Promise<unknown>, endSoon: () => void) {
  running.set(work, endSoon);
  const forget = () => void running.delete(work);
  work.then(forget, forget);
}

/** Resolves when all such work has ended and is saved, also what begins during the save. */
export async function finishRunningWork(save: () => Promise<unknown>) {
  do {
    for (const endSoon of running.values()) endSoon();
    await Promise.allSettled(running.keys());
    await save();
  } while (running.size > 0);
}

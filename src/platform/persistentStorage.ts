let asked = false;

/**
 * Asks the browser never to clear the app's files by itself. Some browsers ask the user, so call it
 * when there is something to lose: after a photo was added.
 */
export async function askForPersistentStorage() {
  if (asked) return;
  asked = true;
  const storage = globalThis.navigator?.storage;
  if (storage?.persist && !(await storage.persisted())) await storage.persist();
}

/** Returns how many more bytes the browser lets the app store, or infinity when it doesn't say. */
export async function estimateFreeBytes(): Promise<number> {
  const { quota, usage = 0 } = (await globalThis.navigator?.storage?.estimate?.()) ?? {};
  return (quota ?? Number.POSITIVE_INFINITY) - usage;
}

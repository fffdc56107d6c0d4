/** Keyed by picture source. */
const fetchers = new Map<string, () => Promise<unknown>>();

/**
 * Registers `fetch` to run each time before a picture is opened, so that callers need not download
 * it themselves. When it rejects, the drawing fails with that cause.
 */
export const fetchBeforeOpening = (source: string, fetch: () => Promise<unknown>) =>
  void fetchers.set(source, fetch);

export const fetched = async (source: string) => void (await fetchers.get(source)?.());

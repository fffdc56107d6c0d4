/** By source. */
const fetchers = new Map<string, () => Promise<unknown>>();

/**
 * For a picture that may not be on the device yet: `fetch` runs before it is opened, each time, so that
 * no card or file has to see to it. When it rejects, the drawing fails with that cause.
 */
export const fetchBeforeOpening = (source: string, fetch: () => Promise<unknown>) =>
  void fetchers.set(source, fetch);

export const fetched = async (source: string) => void (await fetchers.get(source)?.());

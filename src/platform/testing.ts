/** A `localStorage` that keeps its texts in a map, for `vi.stubGlobal('localStorage', …)`. */
export const localStorageOn = (texts: Map<string, string>) => ({
  getItem: (key: string) => texts.get(key) ?? null,
  setItem: (key: string, text: string) => texts.set(key, text),
  removeItem: (key: string) => texts.delete(key),
});

/**
 * Exports a read-only map of strings, built without entries.
 */
export const ja: ReadonlyMap<string, string> = new Map([]);

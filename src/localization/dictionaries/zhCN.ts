/**
 * Exports a read-only map from string to string that has no entries.
 */
export const zhCN: ReadonlyMap<string, string> = new Map([]);

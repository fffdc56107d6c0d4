import { preferenceFile } from './storage/preferenceFile.ts';

/** The editor's saved handwriting; it knows the entries, the store does not look inside. */
export const { load: loadHandwriteStamps, persist: persistHandwriteStamps } = preferenceFile<
  readonly unknown[]
>({
  fileName: 'polaroid-handwrite-stamps.json',
  label: 'handwrite stamps',
  fallback: [],
  read: (stored) => (Array.isArray(stored) ? stored : []),
});

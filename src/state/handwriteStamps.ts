import { STAMPS_FILE } from './storage/paths.ts';
import { preferenceFile } from './storage/preferenceFile.ts';

/** The editor's saved handwriting; it knows the entries, the store does not look inside. */
export const { load: loadHandwriteStamps, persist: persistHandwriteStamps } = preferenceFile<
  readonly unknown[]
>({
  path: STAMPS_FILE,
  label: 'handwrite stamps',
  fallback: [],
  read: (stored) => (Array.isArray(stored) ? stored : []),
});

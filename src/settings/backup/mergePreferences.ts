import { MAX_HANDWRITE_STAMPS } from '../../state/handwriteStamps.ts';
import type { WorkspacePreferences } from '../../state/workspacePreferences.ts';

/** Keeps every current entry, and adds those of the backup that have a new key. */
function addNew<T>(current: readonly T[], added: readonly T[], keyOf: (entry: T) => string): T[] {
  const byKey = new Map(current.map((entry) => [keyOf(entry), entry]));
  for (const entry of added) if (!byKey.has(keyOf(entry))) byKey.set(keyOf(entry), entry);
  return [...byKey.values()];
}

/** The backup's settings replace the current ones. What the user has made, stamps and print presets, is kept. */
export function mergePreferences(
  current: WorkspacePreferences,
  backup: WorkspacePreferences,
): WorkspacePreferences {
  const customPresets = addNew(
    current.print.customPresets ?? [],
    backup.print.customPresets ?? [],
    ({ key }) => key,
  );
  const stamps = addNew(current.handwriteStamps, backup.handwriteStamps, ({ id }) => id);
  return {
    ...backup,
    print: { ...backup.print, customPresets },
    handwriteStamps: stamps.slice(0, MAX_HANDWRITE_STAMPS),
  };
}

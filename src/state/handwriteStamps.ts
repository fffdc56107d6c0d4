import type { HandwriteInk } from './photoOverlay.ts';
import { identifier, isObject, listOf, text, time, withUniqueIds } from './records/fields.ts';
import { readHandwriteInk } from './records/readOverlays.ts';
import { STAMPS_FILE } from './storage/paths.ts';
import { preferenceFile } from './storage/preferenceFile.ts';

/** The drawing of a handwriting layer, saved for use on other cards. */
export interface HandwriteStamp extends HandwriteInk {
  id: string;
  label: string;
  createdAt: number;
}

export const MAX_HANDWRITE_STAMPS = 8;

function readStamp(value: unknown): HandwriteStamp | undefined {
  const ink = readHandwriteInk(value);
  if (!ink || !isObject(value)) return undefined;
  const createdAt = time(value.createdAt) ?? 0;
  const id = identifier(value.id) ?? `stamp-${createdAt}`;
  return { id, label: text(value.label) ?? 'Stamp', createdAt, ...ink };
}

/** Returns the usable stamps of a stored list, newest first as they were stored. */
export const readHandwriteStamps = (stored: unknown): readonly HandwriteStamp[] =>
  withUniqueIds(listOf(readStamp)(stored) ?? []).slice(0, MAX_HANDWRITE_STAMPS);

export const { load: loadHandwriteStamps, persist: persistHandwriteStamps } = preferenceFile({
  path: STAMPS_FILE,
  label: 'handwrite stamps',
  fallback: [],
  read: readHandwriteStamps,
});

import { PICTURE_FOLDERS } from '../storage/paths.ts';

/** Names separated by single slashes. None is "." or "..", or holds a character that addresses treat specially. */
const PLAIN_PATH = /^(\/(?!\.\.?(\/|$))[^/\\?\p{Surrogate}\p{Control}]+)+$/u;

/**
 * Returns the path when it lies inside one of the app's picture folders. Records are shown and deleted
 * by their paths, so any other path could request a web address or delete something else.
 */
export function readPicturePath(value: unknown): string | undefined {
  if (typeof value !== 'string') return undefined;
  const path = value.replace(/^file:\/\//, '');
  const isInside = PICTURE_FOLDERS.some((folder) => path.startsWith(`${folder}/`));
  return isInside && PLAIN_PATH.test(path) ? path : undefined;
}

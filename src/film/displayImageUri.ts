import { files } from '../platform/files/files.ts';

/** Returns a loadable URL for a stored path. Any other URL is returned unchanged. */
export function toDisplayImageUri(path: string | undefined): string | undefined {
  const trimmed = path?.trim();
  if (!trimmed) return undefined;
  const isAddress = /^[a-z][a-z\d+.-]*:/i.test(trimmed) && !trimmed.startsWith('file:');
  return isAddress ? trimmed : files.displayUrl(trimmed);
}

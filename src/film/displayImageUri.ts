import { files } from '../platform/files/files.ts';

/** An address that the page can load for a stored path; addresses of any other kind stay as they are. */
export function toDisplayImageUri(path: string | undefined): string | undefined {
  const trimmed = path?.trim();
  if (!trimmed) return undefined;
  const isAddress = /^[a-z][a-z\d+.-]*:/i.test(trimmed) && !trimmed.startsWith('file:');
  return isAddress ? trimmed : files.displayUrl(trimmed);
}

import { randomText } from '../../platform/randomText.ts';

/** Returns the prefix, the time in base 36 and seven random characters, joined by hyphens. */
export function recordId(prefix: string): string {
  return `${prefix}-${Date.now().toString(36)}-${randomText(7)}`;
}

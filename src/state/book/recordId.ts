/** Returns the prefix, the time in base 36 and seven random characters, joined by hyphens. */
export function recordId(prefix: string): string {
  const random = Math.random().toString(36).slice(2, 9).padEnd(7, '0');
  return `${prefix}-${Date.now().toString(36)}-${random}`;
}

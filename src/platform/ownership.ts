/**
 * Only one tab at a time owns the library. A page that has lost it never writes again and must
 * reload to get it back. Set by `tabLock.ts`.
 */
export const ownership = { lost: false };

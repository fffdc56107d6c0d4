/**
 * One tab at a time owns the library. A page that lost it never writes again; it can only reload and
 * ask for it anew. Set by `tabLock.ts`.
 */
export const ownership = { lost: false };

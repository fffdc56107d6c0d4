/**
 * A boolean in local storage. It reads as false if storage is unavailable, and once it is older than
 * `lifetimeMs`.
 */
export const storedFlag = (key: string, lifetimeMs = Number.POSITIVE_INFINITY) => ({
  get(): boolean {
    try {
      const setAt = localStorage.getItem(key);
      return setAt !== null && Math.abs(Date.now() - Number(setAt)) < lifetimeMs;
    } catch {
      return false;
    }
  },
  set(value: boolean) {
    try {
      if (value) localStorage.setItem(key, String(Date.now()));
      else localStorage.removeItem(key);
    } catch {}
  },
});

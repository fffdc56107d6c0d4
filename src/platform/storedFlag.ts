/** A small yes or no that this browser remembers; where it may not, the answer is no. */
export const storedFlag = (key: string) => ({
  get(): boolean {
    try {
      return localStorage.getItem(key) === '1';
    } catch {
      return false;
    }
  },
  set(value: boolean) {
    try {
      if (value) localStorage.setItem(key, '1');
      else localStorage.removeItem(key);
    } catch {}
  },
});

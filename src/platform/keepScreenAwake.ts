/** Keeps the screen on where the browser allows it. Returns a function that releases the lock. */
export function keepScreenAwake(): () => void {
  const ended = new AbortController();
  const { signal } = ended;

  async function request() {
    if (document.visibilityState !== 'visible') return;
    // A refusal, as in battery saving mode, is no reason to stop the work.
    const lock = await navigator.wakeLock?.request('screen').catch(() => undefined);
    const release = () => void lock?.release();
    if (signal.aborted) release();
    else signal.addEventListener('abort', release);
  }

  // The browser drops the lock whenever the tab is hidden.
  document.addEventListener('visibilitychange', request, { signal });
  void request();
  return () => ended.abort();
}

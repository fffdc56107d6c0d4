/** Shows the seconds from `seconds` down to 1, each for a second. Rejects when it is aborted. */
export async function countDown(
  seconds: number,
  show: (left: number | null) => void,
  signal: AbortSignal,
) {
  try {
    for (let left = seconds; left > 0; left--) {
      show(left);
      await new Promise<void>((resolve, reject) => {
        const timer = setTimeout(resolve, 1000);
        signal.addEventListener('abort', () => {
          clearTimeout(timer);
          reject(signal.reason);
        });
      });
      signal.throwIfAborted();
    }
  } finally {
    if (seconds > 0) show(null);
  }
}

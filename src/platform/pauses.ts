// Lets long work on the page make room for frames and input: `if (needsPause()) await pause();`

/** The longest time, in ms, for which such work keeps the page busy. */
const SLICE_MS = 8;

let sliceEnd = 0;

/** Whether the work has lasted long enough. Asking first is much faster than awaiting at each step. */
export const needsPause = () => performance.now() >= sliceEnd;

/**
 * Resolves in a later task. It uses no timer, because background pages throttle timers to one a
 * second.
 */
export async function pause() {
  await new Promise<void>((resolve) => {
    const { port1, port2 } = new MessageChannel();
    port1.onmessage = () => {
      port1.close();
      resolve();
    };
    port2.postMessage(null);
  });
  sliceEnd = performance.now() + SLICE_MS;
}

const RETRY_MS = 3000;

/**
 * Starts a worker that is kept, and returns the function that sends it requests. On a first visit the worker's
 * script still comes over the network. If that fails, the worker never runs, and a canvas that it was given is
 * lost. So the requests wait until the worker calls `reportStart`, and a failed start is repeated.
 */
export function startWorker<Request, Reply>(
  create: () => Worker,
  onReply: (reply: Reply) => void,
): (request: Request, transfer?: Transferable[]) => void {
  const running = new Promise<Worker>((resolve) => {
    function start() {
      const worker = create();
      worker.onmessage = () => {
        worker.onmessage = ({ data }: MessageEvent<Reply>) => onReply(data);
        worker.onerror = null;
        resolve(worker);
      };
      worker.onerror = () => {
        worker.terminate();
        setTimeout(start, RETRY_MS);
      };
    }
    start();
  });
  return async (request, transfer = []) => (await running).postMessage(request, transfer);
}

/** The worker's side of `startWorker`. Call it at the end of the worker's script. */
export const reportStart = () => postMessage(undefined);

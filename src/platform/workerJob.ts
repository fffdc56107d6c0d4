/**
 * Runs one job in a worker and turns its messages into a promise. The page posts the input, and
 * the worker answers with progress as the job reports it, then with a result or an error, which
 * settles the promise. An abort or a worker that fails to load rejects it too. Each of these ends
 * terminates the worker, so every job needs a new one.
 */
export interface WorkerJobOptions {
  signal?: AbortSignal;
  onProgress?(done: number): void;
}

type Message<Result> = { result: Result } | { progress: number } | { error: unknown };

/**
 * Sends `input` to a new worker that runs `serveOneJob`, and terminates the worker after its reply.
 */
export async function runWorkerJob<Result>(
  worker: Worker,
  input: unknown,
  { signal, onProgress }: WorkerJobOptions = {},
): Promise<Result> {
  const listening = new AbortController();
  try {
    // A signal that has already aborted fires no further event, so without this check the job
    // would run to its end.
    signal?.throwIfAborted();
    return await new Promise<Result>((resolve, reject) => {
      signal?.addEventListener('abort', () => reject(signal.reason), { signal: listening.signal });
      worker.onerror = (event) => reject(new Error(event.message || 'A worker did not start.'));
      worker.onmessage = ({ data }: MessageEvent<Message<Result>>) => {
        if ('progress' in data) onProgress?.(data.progress);
        else if ('error' in data) reject(data.error);
        else resolve(data.result);
      };
      worker.postMessage(input);
    });
  } finally {
    listening.abort();
    worker.terminate();
  }
}

/** The worker's side of `runWorkerJob`. */
export function serveOneJob<Input, Result>(
  job: (input: Input, onProgress: (done: number) => void) => Promise<Result>,
) {
  const send = (message: Message<Result>) => postMessage(message);
  addEventListener('message', ({ data }: MessageEvent<Input>) =>
    job(data, (progress) => send({ progress })).then(
      (result) => send({ result }),
      (error) => send({ error }),
    ),
  );
}

export interface HttpOptions {
  /** Ends the request; the promise then rejects with its reason. */
  signal?: AbortSignal;
  /** Longest wait for the answer to begin, in ms. */
  connectTimeout?: number;
  /** Longest wait for the next piece of it, in ms. */
  readTimeout?: number;
}

/**
 * Asks the network, past every cache. Any status is an answer; without one the promise rejects: with
 * a `TimeoutError`, the signal's reason, or a `TypeError` when there is no network.
 */
export async function httpGet(
  url: string,
  { signal, connectTimeout = 8000, readTimeout = 15_000 }: HttpOptions = {},
): Promise<{ status: number; body: Blob }> {
  const patience = new AbortController();
  let timer: ReturnType<typeof setTimeout> | undefined;
  const waitAtMost = (time: number) => {
    clearTimeout(timer);
    const late = () => patience.abort(new DOMException(`No answer from ${url}`, 'TimeoutError'));
    timer = setTimeout(late, time);
  };
  // Safari has `AbortSignal.any` only from version 17.4.
  const forwardAbort = () => patience.abort(signal?.reason);
  signal?.addEventListener('abort', forwardAbort);
  try {
    signal?.throwIfAborted();
    waitAtMost(connectTimeout);
    const response = await fetch(url, {
      cache: 'no-store',
      signal: patience.signal,
    });
    const reader = response.body?.getReader();
    const pieces: Uint8Array<ArrayBuffer>[] = [];
    for (;;) {
      waitAtMost(readTimeout);
      const piece = await reader?.read();
      if (!piece?.value) break;
      pieces.push(piece.value);
    }
    const type = response.headers.get('Content-Type') ?? '';
    return { status: response.status, body: new Blob(pieces, { type }) };
  } finally {
    signal?.removeEventListener('abort', forwardAbort);
    clearTimeout(timer);
  }
}

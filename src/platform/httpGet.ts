export interface HttpOptions {
  /** Aborts the request. The promise then rejects with the signal's reason. */
  signal?: AbortSignal;
  /** The longest wait for the response to begin, in ms. */
  connectTimeout?: number;
  /** The longest wait for the next chunk of the body, in ms. */
  readTimeout?: number;
}

/**
 * Sends a GET request that bypasses every cache, and resolves for any HTTP status. Rejects with a
 * `TimeoutError`, the signal's reason, or a `TypeError` when there is no network.
 */
export async function httpGet(
  url: string,
  { signal, connectTimeout = 8000, readTimeout = 15_000 }: HttpOptions = {},
): Promise<{ status: number; body: Blob }> {
  const timeout = new AbortController();
  let timer: ReturnType<typeof setTimeout> | undefined;
  const waitAtMost = (time: number) => {
    clearTimeout(timer);
    const late = () => timeout.abort(new DOMException(`No answer from ${url}`, 'TimeoutError'));
    timer = setTimeout(late, time);
  };
  // Safari has `AbortSignal.any` only from version 17.4.
  const forwardAbort = () => timeout.abort(signal?.reason);
  signal?.addEventListener('abort', forwardAbort);
  try {
    signal?.throwIfAborted();
    waitAtMost(connectTimeout);
    const response = await fetch(url, {
      cache: 'no-store',
      signal: timeout.signal,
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

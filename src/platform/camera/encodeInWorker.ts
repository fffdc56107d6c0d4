import { withTimeLimit } from '../withTimeLimit.ts';
import type { Part } from './cameras.ts';
import type { QuarterTurn } from './encodePart.ts';

export interface EncodeRequest {
  picture: VideoFrame | ImageBitmap;
  part: Part;
  turn: QuarterTurn;
  /** Receives the JPEG, or the error. */
  reply: MessagePort;
}

/** On a first visit, the worker's script still comes over the network, which may be bad. */
const LIMIT_MS = 5000;

/** Kept for the next picture, because a busy page holds up the start of a worker. */
let worker: Worker | undefined;

/**
 * Encodes a part of a picture as `encodePart` does, but in a worker, so that the page stays free. A bitmap moves
 * to the worker and cannot be used afterwards. Rejects if the worker does not start or takes too long.
 */
export async function encodeInWorker(
  picture: VideoFrame | ImageBitmap,
  part: Part,
  turn: QuarterTurn,
): Promise<Blob> {
  worker ??= new Worker(new URL('./encode.worker.ts', import.meta.url), { type: 'module' });
  const { port1, port2 } = new MessageChannel();
  const encoded = new Promise<Blob>((resolve, reject) => {
    port1.onmessage = ({ data }) => (data instanceof Blob ? resolve(data) : reject(data));
  });
  const request: EncodeRequest = { picture, part, turn, reply: port2 };
  worker.postMessage(request, picture instanceof ImageBitmap ? [port2, picture] : [port2]);
  try {
    return await withTimeLimit(encoded, LIMIT_MS);
  } catch (error) {
    // The next picture gets a new worker.
    worker?.terminate();
    worker = undefined;
    throw error;
  } finally {
    port1.close();
  }
}

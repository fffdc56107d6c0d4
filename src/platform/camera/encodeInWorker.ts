import { withTimeLimit } from '../withTimeLimit.ts';
import type { Part } from './cameras.ts';
import type { QuarterTurn } from './encodePart.ts';

export interface EncodeRequest {
  picture: VideoFrame | ImageBitmap;
  part: Part;
  turn: QuarterTurn;
}

/** On a first visit, the worker's script still comes over the network, which may be bad. */
const LIMIT_MS = 5000;
/** After a failure there is no new attempt for this long, so that a bad network holds up only one shot. */
const PAUSE_MS = 60_000;
let pausedUntil = 0;

/**
 * Kept for the next pictures, because a busy page holds up the start of a worker. Each encodes one picture at a
 * time, so that a failure never takes another picture with it.
 */
const idleWorkers: Worker[] = [];

/**
 * Encodes a part of a picture as `encodePart` does, but in a worker, so that the page stays free. A bitmap moves
 * to the worker and cannot be used afterwards. Rejects if the worker does not start or takes too long, and at
 * once for a while after that.
 */
export async function encodeInWorker(
  picture: VideoFrame | ImageBitmap,
  part: Part,
  turn: QuarterTurn,
): Promise<Blob> {
  if (Date.now() < pausedUntil) throw new Error('The worker has failed lately.');
  const worker =
    idleWorkers.pop() ??
    new Worker(new URL('./encode.worker.ts', import.meta.url), { type: 'module' });
  const encoded = new Promise<Blob>((resolve, reject) => {
    worker.onmessage = ({ data }) => (data instanceof Blob ? resolve(data) : reject(data));
    worker.onerror = () => reject(new Error('The worker did not start.'));
    const request: EncodeRequest = { picture, part, turn };
    worker.postMessage(request, picture instanceof ImageBitmap ? [picture] : []);
  });
  try {
    const jpeg = await withTimeLimit(encoded, LIMIT_MS);
    idleWorkers.push(worker);
    return jpeg;
  } catch (error) {
    pausedUntil = Date.now() + PAUSE_MS;
    worker.terminate();
    throw error;
  }
}

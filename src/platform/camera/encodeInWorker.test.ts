/*
 * Runs two encodings on fake workers, which record themselves so that the test can fire their
 * handlers by hand.
 */
import { expect, test, vi } from 'vitest';
import { encodeInWorker } from './encodeInWorker.ts';

const workers: FakeWorker[] = [];
class FakeWorker {
  onmessage?: (event: { data: Blob }) => void;
  onerror?: () => void;
  postMessage() {}
  terminate() {
    this.onmessage = undefined;
  }
  constructor() {
    workers.push(this);
  }
}

test('a worker that does not start fails its picture at once, and no other one', async () => {
  vi.stubGlobal('Worker', FakeWorker);
  // The `instanceof` check needs this global; the plain object fails it, so nothing is
  // transferred.
  vi.stubGlobal('ImageBitmap', class {});
  // Time stands still, so a picture that waited for its time limit would never fail.
  vi.useFakeTimers();
  const encode = () =>
    encodeInWorker({} as VideoFrame, { x: 0, y: 0, width: 1, height: 1 }, 0).then(
      (jpeg) => jpeg.text(),
      () => 'failed',
    );
  // Both start before either ends, so no worker is idle yet and each picture gets its own.
  const pictures = [encode(), encode()];
  workers[0]?.onerror?.();
  expect(await pictures[0]).toBe('failed');
  workers[1]?.onmessage?.({ data: new Blob(['encoded']) });
  expect(await pictures[1]).toBe('encoded');
});

/*
 * Runs `showThumbnail` against a mocked maker and a real queue, on fake timers, to check that it
 * retries and that cancelling ends the retries.
 */
import { expect, test, vi } from 'vitest';
import { photo } from '../../state/testing.ts';
import { showThumbnail } from './showThumbnail.ts';

/**
 * Hoisted, because `vi.mock` moves above the other declarations and its factory uses this mock.
 */
const makeThumbnail = vi.hoisted(() => vi.fn());
vi.mock('./makeThumbnail.ts', async () => ({
  makeThumbnail,
  thumbnailQueue: (await import('./thumbnailQueue.ts')).createThumbnailQueue(),
}));

test('a thumbnail that failed is tried again for as long as it is wanted', async () => {
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  vi.useFakeTimers();
  const onMade = vi.fn();
  makeThumbnail.mockRejectedValueOnce(new Error('Busy')).mockResolvedValueOnce(undefined);
  showThumbnail(photo('a'), 'a.jpg', 'large', onMade);
  // `waitFor` advances the fake clock at each check, which lets the first retry delay of 1000 ms
  // pass.
  await vi.waitFor(() => expect(onMade).toHaveBeenCalledOnce(), { timeout: 20_000, interval: 100 });

  makeThumbnail.mockClear().mockRejectedValue(new Error('Damaged'));
  const cancel = showThumbnail(photo('b'), 'b.jpg', 'large', onMade);
  await vi.waitFor(() => expect(makeThumbnail).toHaveBeenCalledOnce());
  cancel();
  await vi.advanceTimersByTimeAsync(60_000);
  expect(vi.getTimerCount()).toBe(0);
  expect(makeThumbnail).toHaveBeenCalledOnce();
  vi.useRealTimers();
});

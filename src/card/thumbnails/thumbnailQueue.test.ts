/*
 * Drives the queue with jobs that only record their paths, and compares the order of those records
 * with the requests. Most of it rests on a queue with a single slot, where a job starts as soon as
 * it is requested if nothing runs, and later requests compete for the next turn.
 */
import { expect, test, vi } from 'vitest';
import { createThumbnailQueue } from './thumbnailQueue.ts';

/** Creates a queue whose jobs record their names and run one after the other. */
function startQueue() {
  // With one slot, `made` shows exactly the order in which the queue chose its jobs.
  const queue = createThumbnailQueue(1);
  const made: string[] = [];
  const make = (path: string) => async () => {
    made.push(path);
    await Promise.resolve();
    if (path.startsWith('broken')) throw new Error(path);
  };
  const prepare = (path: string) => queue.prepare(path, make(path));
  const show = (path: string, onDone = () => {}, priority = () => 0) =>
    queue.show(path, make(path), { onDone, priority });
  return { queue, made, prepare, show };
}

test('what is on the screen comes first, the latest before all', async () => {
  const { queue, made, prepare, show } = startQueue();
  // 'running' starts within this loop, so it comes first whatever is requested afterwards.
  for (const path of ['running', 'new 1', 'new 2', 'deleted']) prepare(path);
  queue.forget('deleted');
  show('seen 1');
  const leave = show('scrolled away');
  show('seen 2');
  show('new 2');
  leave();
  await vi.waitFor(() => expect(made).toHaveLength(5));
  // All viewers have priority 0, so the latest request wins. 'new 2' was prepared early, but
  // `show` moved it to the end of the queue, ahead of 'seen 2'. 'new 1' has no viewer and comes
  // last.
  expect(made).toEqual(['running', 'new 2', 'seen 2', 'seen 1', 'new 1']);
});

test('after a restore, tiles in the window come before those near it and before the backlog', async () => {
  const { made, prepare, show } = startQueue();
  for (let i = 0; i < 300; i++) prepare(`restored ${i}`);
  let priority = 0;
  show('restored 200', undefined, () => 2);
  show('scrolled into view', undefined, () => priority);
  show('below the window');
  // Changed after the request, while 'restored 0' still runs: the queue must read 1 at the next
  // turn, not the 0 from before.
  priority = 1;
  await vi.waitFor(() => expect(made).toHaveLength(302));
  expect(made.slice(1, 5)).toEqual([
    'restored 200',
    'scrolled into view',
    'below the window',
    'restored 1',
  ]);
});

test('each viewer hears how it went, and a failure stops nothing', async () => {
  const warn = vi.spyOn(console, 'warn').mockImplementation(() => {});
  const { made, show } = startQueue();
  const answers = { first: vi.fn(), second: vi.fn(), other: vi.fn() };
  show('broken', answers.first);
  // Joins the job that is already running, so 'broken' is made once and warns once, yet both
  // viewers get an answer.
  show('broken', answers.second);
  show('sound', answers.other);
  await vi.waitFor(() => expect(answers.other).toHaveBeenCalledWith(true));
  expect(answers.first).toHaveBeenCalledWith(false);
  expect(answers.second).toHaveBeenCalledWith(false);
  expect(made).toEqual(['broken', 'sound']);
  expect(warn).toHaveBeenCalledOnce();
});

test('no file is written after clearing the queue has finished', async () => {
  const queue = createThumbnailQueue();
  const written: string[] = [];
  for (const path of ['running', 'waiting'])
    queue.prepare(path, async () => {
      await new Promise((resolve) => setTimeout(resolve));
      written.push(path);
    });
  // 'waiting' has not started, although slots are free, because a job without a viewer starts only
  // when nothing else runs.
  await queue.clear();
  expect(written).toEqual(['running']);
  await new Promise((resolve) => setTimeout(resolve, 5));
  expect(written).toEqual(['running']);
});

/*
 * Checks how photos are split into queues and which neighbour follows a deleted photo.
 */
import { expect, test } from 'vitest';
import type { StoredPhoto } from '../state/storedPhoto.ts';
import { afterDeletion, previewQueue } from './previewQueue.ts';

const photo = (id: string, more?: Partial<StoredPhoto>) => ({ id, ...more }) as StoredPhoto;
/**
 * Newest first, because `afterDeletion` takes the lower index for the newer photo. The temporary
 * collage must appear in neither queue.
 */
const [newest, work, middle, collage, oldest] = [
  photo('newest'),
  photo('work', { assetRole: 'work' }),
  photo('middle', { assetRole: 'original' }),
  photo('collage', { source: 'temporary' }),
  photo('oldest'),
] as const;
const photos = [newest, work, middle, collage, oldest];

test('originals and works are looked through apart', () => {
  expect(previewQueue(photos, 'original')).toEqual([newest, middle, oldest]);
  expect(previewQueue(photos, 'work')).toEqual([work]);
});

test('a deleted photo gives way to the newer one beside it, the newest to the older one', () => {
  // The queue is newest, middle, oldest. For the newest, index -1 holds nothing, so index 1 is
  // taken.
  const queue = previewQueue(photos, 'original');
  expect(queue.map((other) => afterDeletion(queue, other)?.id)).toEqual([
    'middle',
    'newest',
    'middle',
  ]);
  expect(afterDeletion([work], work)).toBeUndefined();
});

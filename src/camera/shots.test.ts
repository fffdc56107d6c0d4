/*
 * Checks that `keepPair` removes the first picture when the second cannot be stored, and still
 * passes the error on.
 */
import { expect, test } from 'vitest';
import { replaceFiles } from '../platform/files/files.ts';
import { memoryFiles } from '../platform/files/memoryFiles.ts';
import type { CameraState } from './cameraModel.ts';
import { keepPair } from './shots.ts';

test('a pair of pictures that does not fit on the disk leaves none of them behind', async () => {
  const stored = memoryFiles();
  replaceFiles({
    ...stored,
    async write(path, data) {
      // The first write finds the store empty and goes through. The next one fails because
      // something is stored, so the failure falls between the two pictures.
      if (stored.content.size > 0) throw new DOMException('', 'QuotaExceededError');
      await stored.write(path, data);
    },
  });
  const choices = { selectedDualLayout: 'split-vertical' } as CameraState;
  await expect(keepPair(new Blob(['rear']), new Blob(['front']), choices)).rejects.toThrow(
    expect.objectContaining({ name: 'QuotaExceededError' }),
  );
  expect(stored.content.size).toBe(0);
});

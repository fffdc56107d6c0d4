/*
 * Runs one share through `receiveShare` twice on a test disk, first with a failing index and then
 * with a working one. It checks that the failure leaves neither a record nor a file, and that
 * pictures waiting for an answer survive another start.
 */
import { expect, test, vi } from 'vitest';
import { replaceFiles } from '../../platform/files/files.ts';
import { createShare } from '../../platform/inbox.ts';
import { photoLibrary } from '../../state/photoLibrary.ts';
import { PHOTO_INDEX } from '../../state/storage/paths.ts';
import { createDisk, startApp } from '../../state/testing.ts';
import { receiveShare } from './receiveShare.ts';

// Painting needs a browser.
vi.mock('../../card/thumbnails/makeThumbnail.ts', () => ({ async makeThumbnail() {} }));
// The beginning of a PNG gives its size.
vi.mock('../../drawing/pictureSize.ts', () => ({
  readPictureSize: async () => ({ width: 1, height: 1 }),
}));

test('a share that found no room keeps its pictures when it is received again', async () => {
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  const disk = createDisk();
  replaceFiles(disk.files);
  await startApp();
  const png = new Blob([new Uint8Array([0x89, 0x50, 0x4e, 0x47, 0x0d, 0x0a, 0x1a, 0x0a])]);
  const share = createShare([png]);
  const { write } = disk.files;
  // Only writes to the index fail. The picture itself is stored first, so the error arises in
  // `addToLibrary`, which has to undo both.
  disk.files.write = (path, data) =>
    path.startsWith(PHOTO_INDEX)
      ? Promise.reject(new DOMException('No room', 'QuotaExceededError'))
      : write(path, data);
  const messages = { queueDialog: () => {}, setToastMessage: () => {} };
  // This share needs no approval, so it is added to the library before any question, and the
  // failed write reaches the caller.
  await expect(receiveShare(share, messages)).rejects.toThrow('No room');
  expect(photoLibrary.get().sessionPhotos).toEqual([]);
  const pictures = () => disk.names().filter((name) => name.includes('ExternalShares'));
  expect(pictures()).toEqual([]);
  disk.files.write = write;

  // The next start asks what to do with them, and cleans up before there is an answer.
  void receiveShare({ ...share, needsApproval: true }, messages);
  // `queueDialog` does nothing here, so the question is never answered and the call never
  // finishes. The test therefore waits for the file instead of the promise.
  await vi.waitFor(() => expect(pictures()).toHaveLength(1));
  await startApp();
  // No library record names this picture yet, so the clean-up at the start must spare it for
  // another reason.
  expect(pictures()).toHaveLength(1);
});

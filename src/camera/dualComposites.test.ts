/*
 * Checks that a combined picture is recorded on a photo still in the library, and that its file is
 * removed when the photo is gone before composing ends.
 */
import { expect, test, vi } from 'vitest';
import { files } from '../platform/files/files.ts';
import { photoLibrary } from '../state/photoLibrary.ts';
import { createDisk, photo, start } from '../state/testing.ts';
import { addComposite } from './dualComposites.ts';

const composite = '/documents/Kestrovan/Captures/kestrovan_dual_composite_1.jpg';

// Painting needs a browser.
vi.mock('./composeDual.ts', () => ({
  async composeDual() {
    await files.write(composite, 'both pictures');
    return composite;
  },
}));

test('a photo that is deleted while its pictures are combined leaves no picture behind', async () => {
  await start(createDisk());
  photoLibrary.load([photo('1'), photo('2')], []);
  await addComposite(photo('1'));
  expect(photoLibrary.get().sessionPhotos[0]?.compositedPath).toBe(composite);

  await photoLibrary.operations.deletePhotos(['1', '2']);
  // The mock writes the same path again here, so the file's absence afterwards is the work of
  // `addComposite`, not of the deletion above.
  await addComposite(photo('2'));
  expect(await files.exists(composite)).toBe(false);
});

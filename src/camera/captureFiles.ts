import { files } from '../platform/files/files.ts';
import { CAPTURES } from '../state/storage/paths.ts';

let lastName = 0;

/** Writes a picture to the captures folder, and returns its path. */
export async function keepCapture(picture: Blob, kind: 'square' | 'dual_composite' = 'square') {
  lastName = Math.max(Date.now(), lastName + 1);
  const path = `${CAPTURES}/kestrovan_${kind}_${lastName}.jpg`;
  await files.write(path, picture);
  return path;
}

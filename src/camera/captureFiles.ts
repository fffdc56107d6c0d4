import type { Rect } from '../drawing/drawing.ts';
import type { CameraStill } from '../platform/camera/cameras.ts';
import { DOCUMENTS, files } from '../platform/files/files.ts';

const FOLDER = `${DOCUMENTS}/Kestrovan/Captures`;
const QUALITY = 0.92;

/** A part of the still, or all of it, as a JPEG. The still is used up. */
export async function developStill(still: CameraStill, part?: Rect): Promise<Blob> {
  const { x, y, width, height } = part ?? { x: 0, y: 0, ...sizeOf(still) };
  const canvas = new OffscreenCanvas(width, height);
  try {
    canvas.getContext('2d')?.drawImage(still, x, y, width, height, 0, 0, width, height);
    return await canvas.convertToBlob({ type: 'image/jpeg', quality: QUALITY });
  } finally {
    still.close();
    canvas.width = 0;
  }
}

const sizeOf = ({ width, height }: CameraStill) => ({ width, height });

let lastName = 0;

/** Keeps a picture for good. Answers its path. */
export async function keepCapture(picture: Blob, kind: 'square' | 'dual_composite' = 'square') {
  lastName = Math.max(Date.now(), lastName + 1);
  const path = `${FOLDER}/kestrovan_${kind}_${lastName}.jpg`;
  await files.write(path, picture);
  return path;
}

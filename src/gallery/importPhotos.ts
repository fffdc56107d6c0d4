import { DOCUMENTS, files } from '../platform/files/files.ts';
import { FILM_PRESETS } from '../state/filmPresets.ts';
import type { StoredPhoto } from '../state/storedPhoto.ts';

const FOLDER = `${DOCUMENTS}/Kestrovan/Imports`;

/** Copies a picked picture into the library and makes its record. Rejects when no browser can show it. */
export async function importPhoto(picture: File): Promise<StoredPhoto> {
  const aspectRatio = await readAspectRatio(picture);
  // The random part keeps the names of one import apart.
  const createdAt = Date.now() + Math.random() * 1000;
  const path = await freePath(`${FOLDER}/imported_${createdAt}`);
  await files.write(path, picture);
  return {
    id: String(createdAt),
    path,
    source: 'imported',
    assetRole: 'original',
    renderingMode: 'editable-recipe',
    preset: { ...FILM_PRESETS[0], developTime: 0 },
    createdAt,
    captureMode: 'single',
    viewfinderMode: 'full',
    sourceAspectRatio: aspectRatio,
    customAspectRatio: aspectRatio,
  };
}

async function freePath(name: string) {
  let path = `${name}.jpg`;
  for (let n = 1; await files.exists(path); n++) path = `${name}_${n}.jpg`;
  return path;
}

async function readAspectRatio(picture: Blob) {
  const image = new Image();
  image.src = URL.createObjectURL(picture);
  try {
    await image.decode();
    return image.naturalWidth / image.naturalHeight;
  } finally {
    URL.revokeObjectURL(image.src);
  }
}

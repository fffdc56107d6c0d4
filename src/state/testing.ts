/*
 * Provides sample photos, an in-memory disk that can fail on demand, and simulated app starts. The
 * disk outlives a start, so a test can write, make the operations fail, heal the disk and start
 * again to see what was really stored. One kind of start builds a separate library on a given
 * disk. The other runs on the app's shared library and takes no disk, so the files it should use
 * have to be installed before.
 */
import { replaceFiles } from '../platform/files/files.ts';
import { memoryFiles } from '../platform/files/memoryFiles.ts';
import { FILM_PRESETS } from './filmPresets.ts';
import { loadStoredState } from './loadStoredState.ts';
import { createPhotoLibrary, photoLibrary } from './photoLibrary.ts';
import { loadCleanUps } from './storage/cleanUpNote.ts';
import { deleteLeftoverPictures } from './storage/leftoverPictures.ts';
import { CAPTURES } from './storage/paths.ts';
import {
  loadStoredDraftPhotos,
  loadStoredPhotos,
  writePhotoIndex,
} from './storage/photoIndexes.ts';
import { forgetStoredPreferences } from './storage/preferenceFile.ts';
import { onStorageTrouble } from './storage/storageTrouble.ts';
import type { PhotoList, StoredPhoto } from './storedPhoto.ts';

/**
 * A numeric id is also the creation time: '12' gives 12, while 'work' gives 0. The preset is
 * copied, so that a test can change its fields without touching the shared one, and `more` comes
 * last to override anything.
 */
export const photo = (id: string, more: Partial<StoredPhoto> = {}): StoredPhoto => ({
  id,
  path: `${CAPTURES}/${id}.jpg`,
  preset: { ...FILM_PRESETS[0] },
  createdAt: Number(id) || 0,
  ...more,
});

/** A photo in which nearly every optional field is set, with one layer of each kind. */
export function completePhoto(id: string, more: Partial<StoredPhoto> = {}): StoredPhoto {
  // Spread into all three layers, which therefore share one position and the same zIndex.
  const place = { x: 0.3, y: 0.4, scale: 2, rotation: -20, opacity: 1, zIndex: 1, flipX: true };
  const stroke = [
    { x: 0, y: 0.1 },
    { x: 1, y: 0.9 },
  ];
  return photo(id, {
    secondaryPath: `${CAPTURES}/${id}-front.jpg`,
    compositedPath: `${CAPTURES}/${id}-both.jpg`,
    source: 'camera',
    assetRole: 'work',
    renderingMode: 'editable-recipe',
    capturedAt: 1,
    completedAt: 2,
    effectSeed: 7,
    secondaryEffectSeed: 44,
    captureMode: 'dual',
    viewfinderMode: 'full',
    sourceAspectRatio: 1.5,
    customAspectRatio: 0.8,
    cropScale: 2,
    cropOffsetX: -0.2,
    cropOffsetY: 0.1,
    dualLayout: 'picture-in-picture',
    pipCorner: 'center',
    pipShape: 'rectangle',
    pipSize: 'large',
    pipOrientation: 'landscape',
    dualSwapOrder: true,
    caption: 'By the sea',
    markStyle: 'stamp',
    frameThemeKey: 'CLASSIC_WHITE',
    frameTextureKey: 'SMOOTH',
    watermark_isCustomWatermarkEnabled: true,
    watermark_customAppName: 'Mine',
    contentRevision: 3,
    overlayCanvasWidth: 360,
    overlays: [
      {
        ...place,
        id: 'text-1',
        type: 'text',
        text: 'Hello',
        color: '#fffaf4',
        fontSize: 36,
        fontWeight: '800',
        align: 'left',
        strokeColor: '#000000',
        strokeWidth: 2,
        backgroundColor: '#ff625c',
        backgroundOpacity: 0.5,
      },
      {
        ...place,
        id: 'sticker-1',
        type: 'sticker',
        stickerId: 'star',
        source: 'builtin',
        tintColor: '#ff625c',
      },
      {
        ...place,
        id: 'handwrite-1',
        type: 'handwrite',
        kind: 'signature',
        strokes: [stroke],
        strokeColor: '#1f2937',
        strokeWidth: 0.01,
        width: 0.4,
        height: 0.2,
      },
    ],
    ...more,
  });
}

/** Creates files that outlive an app start, with a switch that makes every later operation fail. */
export function createDisk() {
  // Infinity stays Infinity when it is decremented, so a disk that was not told to fail never runs
  // out of steps.
  let stepsLeft = Number.POSITIVE_INFINITY;
  let failure: Error | undefined;
  // After failAfter(2), the checks see 2, 1 and then 0: two operations pass and the third fails.
  // The count goes on below zero, so the disk stays broken until it is healed.
  const files = memoryFiles(() => (stepsLeft-- > 0 ? undefined : failure));
  return {
    files,
    failAfter(steps: number, error: Error = new Error('The app has died')) {
      stepsLeft = steps;
      failure = error;
    },
    heal() {
      stepsLeft = Number.POSITIVE_INFINITY;
    },
    // Reads the map directly, so it uses up no step and works on a failing disk too. Sorting makes
    // the result independent of the order of writing.
    names: () => [...files.content.keys()].map((path) => path.replace('/documents/', '')).sort(),
    // Goes through the files like the app's own writes, so it can fail and counts as a step.
    put: (name: string, text: string) => files.write(`/documents/${name}`, text),
    // Resolves with undefined when there is no such file.
    text: async (name: string) => files.content.get(`/documents/${name}`)?.text(),
  };
}

/** Writes the photo index. A failure is ignored, because the app may have died. */
export const storePhotos = (photos: PhotoList) => writePhotoIndex(photos).catch(() => {});

/** Simulates an app start on this disk. */
export async function start(disk: ReturnType<typeof createDisk>) {
  // Has to come first, since the loaders below are given no disk and read through the shared
  // files.
  replaceFiles(disk.files);
  const library = createPhotoLibrary();
  const told: string[] = [];
  // Set before loading, so that troubles found on the way are caught. It also replaces the
  // listener of an earlier start, whose list then gets no more titles.
  onStorageTrouble(({ title }) => told.push(title));
  await loadCleanUps();
  library.load(await loadStoredPhotos(), await loadStoredDraftPhotos());
  // The list is passed on as it is, not copied, so titles that are reported after the start appear
  // in it too.
  return { ...library, told };
}

/** Simulates an app start with all that the app does then, up to the clean-up after the first screen. */
export async function startApp() {
  // Only what is on the disk outlives a page.
  forgetStoredPreferences();
  await loadStoredState();
  await photoLibrary.save();
  // Comes last, because the clean-up is given the library and needs the stored records to be in
  // it.
  await deleteLeftoverPictures(photoLibrary, Date.now());
}

/**
 * Gives '2,1' for the records 2 and 1, so a comparison checks the order as well. An empty list
 * gives an empty string.
 */
export const idsOf = (photos: PhotoList) => photos.map(({ id }) => id).join();

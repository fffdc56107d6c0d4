import type { FilmPreset } from '../filmPreset.ts';
import { FILM_PRESETS } from '../filmPresets.ts';
import { isKept, type PhotoList, type StoredPhoto, type ViewfinderMode } from '../storedPhoto.ts';
import { readPhotoArrayWithBackup, writeJsonCrashSafely } from './indexFile.ts';
import { DRAFT_INDEX, PHOTO_INDEX } from './paths.ts';

const isRecord = (entry: unknown): entry is StoredPhoto => {
  const { id, path, createdAt } = (entry ?? {}) as Partial<StoredPhoto>;
  return typeof id === 'string' && typeof path === 'string' && Number.isFinite(createdAt);
};

const [PLAIN] = FILM_PRESETS;
const LOOK_KEYS = Object.keys(PLAIN);
const CHARACTERISTICS = Object.keys(PLAIN.characteristics);

/** A photo whose film look lost values is still a good photo: the plain look stands in for them. */
function withWholeLook(photo: StoredPhoto): StoredPhoto {
  const look: Partial<FilmPreset> = photo.preset ?? {};
  const { characteristics = {} } = look;
  const isWhole =
    LOOK_KEYS.every((key) => key in look) && CHARACTERISTICS.every((key) => key in characteristics);
  if (isWhole) return photo;
  return {
    ...photo,
    preset: {
      ...PLAIN,
      ...look,
      characteristics: { ...PLAIN.characteristics, ...characteristics },
    },
  };
}

/** One bad entry must not cost the others. */
async function readRecords(path: string): Promise<StoredPhoto[]> {
  const entries = await readPhotoArrayWithBackup(path);
  const records = entries.filter((entry) => {
    if (isRecord(entry)) return true;
    console.warn(`Skipped an unusable record of ${path}:`, entry);
    return false;
  }) as StoredPhoto[];
  return records.map(withWholeLook);
}

/** Modes of earlier versions under today's names. */
function normalizeLegacyViewfinderMode(mode: unknown): ViewfinderMode | undefined {
  if (mode === 'close') return 'mini';
  if (mode === 'classic') return 'square';
  return (['square', 'wide', 'mini', 'full'] as const).find((known) => known === mode);
}

const normalizeRenderingMode = ({ renderingMode }: StoredPhoto) =>
  renderingMode === 'flattened-card' ? renderingMode : 'editable-recipe';

/** Never rejects; what could not be read is set aside and the user hears of it. */
export async function loadStoredPhotos(): Promise<PhotoList> {
  return (await readRecords(PHOTO_INDEX)).map((photo) => ({
    ...photo,
    assetRole: photo.assetRole === 'work' ? 'work' : 'original',
    renderingMode: normalizeRenderingMode(photo),
    viewfinderMode: normalizeLegacyViewfinderMode(photo.viewfinderMode),
  }));
}

/** Newest first. Never rejects. */
export async function loadStoredDraftPhotos(): Promise<PhotoList> {
  const drafts = (await readRecords(DRAFT_INDEX)).map(
    (draft): StoredPhoto => ({
      ...draft,
      assetRole: 'draft',
      renderingMode: normalizeRenderingMode(draft),
    }),
  );
  return drafts.sort((a, b) => b.createdAt - a.createdAt);
}

export const writePhotoIndex = (photos: PhotoList) =>
  writeJsonCrashSafely(PHOTO_INDEX, photos.filter(isKept));

/** Never rejects; a failure is logged. */
export const persistStoredPhotos = (photos: PhotoList): Promise<void> =>
  writePhotoIndex(photos).catch((error) => console.warn('Failed to persist photos:', error));

export async function saveDraftPhotosToStorage(drafts: PhotoList): Promise<void> {
  try {
    await writeJsonCrashSafely(DRAFT_INDEX, drafts.filter(isKept));
  } catch (error) {
    console.error('Failed to save draft photos:', error);
    throw error;
  }
}

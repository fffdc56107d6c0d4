// A one-time repair on iOS: when the picture folders hold far more photos than the index names, the
// index was probably lost, and the files become photos again.
import { files } from '../../platform/files/files.ts';
import { FILM_PRESETS } from '../filmPresets.ts';
import type { PhotoLibrary } from '../photoLibrary.ts';
import type { PhotoList, StoredPhoto } from '../storedPhoto.ts';
import { CAPTURES, IMPORTS, INDEX_BEFORE_RECOVERY, SOURCE_RECOVERY_MARKER } from './paths.ts';
import { getNamedFiles } from './photoFiles.ts';

/** Every candidate is hashed in full, so their number is limited. */
const MAX_CANDIDATES = 5000;
const MIN_CANDIDATES = 3;
/** A dual shot's picture and its composite are written within this time. */
const PAIR_WINDOW_MS = 1000;

interface SourceFile {
  path: string;
  /** The time in the file's name. */
  stamp: number;
}

async function listSources(folder: string, pattern: RegExp): Promise<SourceFile[]> {
  const entries = (await files.exists(folder)) ? await files.list(folder) : [];
  return entries.flatMap(({ name, path, isFile }) => {
    const stamp = pattern.exec(name)?.[1];
    return isFile && stamp ? { path, stamp: Number(stamp) } : [];
  });
}

/** The source files that no record names. A composite stands for the shot that it was made from. */
async function findCandidates(records: PhotoList): Promise<SourceFile[]> {
  const [captures, imports] = await Promise.all([
    listSources(CAPTURES, /^kestrovan_(?:square|dual_composite)_(\d+)\.jpg$/),
    // An import keeps the format of the picked file.
    listSources(IMPORTS, /^imported_(\d+(?:\.\d+)?)\.[a-z]+$/),
  ]);
  const named = getNamedFiles(records);
  const isUnknown = ({ path }: SourceFile) => !named.has(path);
  const isComposite = ({ path }: SourceFile) => path.includes('_dual_composite_');
  const squares = captures.filter((file) => !isComposite(file));
  const paired = new Set<SourceFile>();
  const composites = captures.filter(isComposite).filter((composite) => {
    const [square, another] = squares.filter(
      ({ stamp }) => Math.abs(stamp - composite.stamp) < PAIR_WINDOW_MS,
    );
    if (!square || another) return false;
    paired.add(square);
    return isUnknown(square);
  });
  return [...composites, ...squares.filter((square) => !paired.has(square)), ...imports].filter(
    isUnknown,
  );
}

/** Returns a new record for each distinct picture that no record names, oldest first. */
export async function findRecoverableIosPhotos(
  photos: PhotoList,
  drafts: PhotoList,
): Promise<StoredPhoto[]> {
  const records = [...photos, ...drafts];
  const candidates = await findCandidates(records);
  if (candidates.length > MAX_CANDIDATES)
    throw new Error('Photo recovery exceeds the safe source file limit');
  if (candidates.length < MIN_CANDIDATES || candidates.length <= 2 * photos.length) return [];

  const idOf = async (path: string) => `recovered-source-${await files.sha256(path)}`;
  // The id holds the digest, so one set finds both repeated ids and repeated content.
  const taken = new Set(records.map(({ id }) => id));
  for (const { path } of records) if (await files.exists(path)) taken.add(await idOf(path));

  const recovered: StoredPhoto[] = [];
  for (const { path, stamp } of candidates.sort((a, b) => a.stamp - b.stamp)) {
    const id = await idOf(path);
    if (taken.has(id)) continue;
    taken.add(id);
    recovered.push({
      id,
      path,
      createdAt: stamp,
      effectSeed: stamp,
      preset: { ...FILM_PRESETS[0], developTime: 0 },
      source: path.startsWith(IMPORTS) ? 'imported' : 'camera',
      assetRole: 'original',
      renderingMode: 'editable-recipe',
      viewfinderMode: 'full',
    });
  }
  return recovered;
}

/**
 * Adds the recoverable photos to a loaded library, and writes the marker that prevents another run.
 * After a failure there is no marker, so the next start tries again.
 */
export async function recoverSourceFiles(library: PhotoLibrary) {
  const { sessionPhotos, draftPhotos } = library.get();
  const { setSessionPhotos } = library.operations;
  const recovered = await findRecoverableIosPhotos(sessionPhotos, draftPhotos);
  if (recovered.length > 0) {
    if (!(await files.exists(INDEX_BEFORE_RECOVERY)))
      await files.write(INDEX_BEFORE_RECOVERY, JSON.stringify(sessionPhotos));
    setSessionPhotos([...sessionPhotos, ...recovered].sort((a, b) => b.createdAt - a.createdAt));
    await library.write().catch((error) => {
      setSessionPhotos(sessionPhotos);
      throw error;
    });
  }
  const marker = { version: 1, recoveredCount: recovered.length, completedAt: Date.now() };
  await files.write(SOURCE_RECOVERY_MARKER, JSON.stringify(marker));
}

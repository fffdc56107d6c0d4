// Runs in the browser that bench/editorKills.mjs kills: the editor's own save, called without pause.
import { saveEdit } from '../../src/editor/session/saveEdit.ts';
import { newText } from '../../src/overlays/newLayers.ts';
import { files } from '../../src/platform/files/files.ts';
import { ownLibrary } from '../../src/platform/tabLock.ts';
import { FILM_PRESETS } from '../../src/state/filmPresets.ts';
import { photoLibrary } from '../../src/state/photoLibrary.ts';
import { CAPTURES } from '../../src/state/storage/paths.ts';
import { loadStoredDraftPhotos, loadStoredPhotos } from '../../src/state/storage/photoIndexes.ts';
import type { StoredPhoto } from '../../src/state/storedPhoto.ts';
import { getThemePalette } from '../../src/state/themePalettes.ts';
import { DEFAULT_WATERMARK_PREFERENCES } from '../../src/state/watermarkPreferences.ts';

/** Tells the benchmark that the record `sourceId` is about to be saved as this version. */
declare function saving(sourceId: string, version: number): Promise<void>;
/** Tells it that the save has ended, and which version each record has now. */
declare function saved(versions: Record<string, number>): Promise<void>;

const ORIGINAL = {
  id: 'original',
  path: `${CAPTURES}/1.jpg`,
  preset: FILM_PRESETS[0],
  createdAt: 1,
};

// Each save writes its number into the caption, a text layer and the size of the card image. Bytes stand
// in for the rendered card, or nearly every kill would hit the rendering, which writes nothing.
const imageSize = (version: number) => 2_000_000 + version;
const versionOf = ({ caption }: StoredPhoto) => Number(caption ?? 0);

function records() {
  const { sessionPhotos, draftPhotos } = photoLibrary.get();
  return [...sessionPhotos, ...draftPhotos];
}

const versions = () => Object.fromEntries(records().map((one) => [one.id, versionOf(one)]));

async function isWhole(record: StoredPhoto) {
  const version = versionOf(record);
  if (record.id === ORIGINAL.id) return version === 0 && !record.overlays;
  const [layer] = record.overlays ?? [];
  const image = await files.read(record.cardRenderedPath ?? '').catch(() => undefined);
  return (
    layer?.type === 'text' && layer.text === `${version}` && image?.size === imageSize(version)
  );
}

/** Starts as the app does. Returns each record's version, and the ids of records that are not whole. */
export async function start() {
  await ownLibrary(() => {}, photoLibrary.save);
  photoLibrary.load(await loadStoredPhotos(), await loadStoredDraftPhotos());
  const broken = [];
  for (const record of records()) if (!(await isWhole(record))) broken.push(record.id);
  return { found: versions(), broken };
}

/** Saves random records as works and drafts until the browser dies. */
export async function work(firstVersion: number) {
  if (records().length === 0) photoLibrary.operations.addPhoto(ORIGINAL);
  await photoLibrary.write();
  for (let version = firstVersion; ; version++) {
    const source = records()[Math.floor(Math.random() * records().length)] as StoredPhoto;
    const overlays = [{ ...newText([]), text: `${version}` }];
    await saving(source.id, version);
    await saveEdit({
      edited: { ...source, overlays, caption: `${version}` },
      intent: 'full',
      mode: Math.random() < 0.5 ? 'draft' : 'finish',
      cardImage: {
        themePalette: getThemePalette('girl'),
        watermarkPreferences: DEFAULT_WATERMARK_PREFERENCES,
        render: async () => new Blob([new Uint8Array(imageSize(version))]),
      },
    });
    await saved(versions());
  }
}

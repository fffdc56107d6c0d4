/*
 * Runs backups and restores from end to end on simulated disks and compares what the user has
 * before and after. A typical test fills a device, packs its library into a zip, sets up another
 * device and restores the zip there. The storage functions take no disk as an argument and work on
 * the device set up last, so a source must be read and packed before the next device is made.
 * Other helpers damage the manifest or the bytes of a zip, or make the disk fail midway, to check
 * that a restore is complete or leaves no trace.
 */
import {
  BlobReader,
  BlobWriter,
  ZipWriter,
  type ZipWriterAddDataOptions,
} from '@zip.js/zip.js/lib/zip-core-custom.js';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { files } from '../../platform/files/files.ts';
import { type ZipEntry, zipParts } from '../../platform/output/zipParts.ts';
import { migratePhotoBookDraft, type PhotoBookDraft } from '../../state/book/bookDraft.ts';
import { loadPhotoBookDraft, savePhotoBookDraft } from '../../state/book/draftFile.ts';
import { loadLatestPhotoBookArtifact, persistPhotoBookPdf } from '../../state/book/latestBook.ts';
import type { HandwriteStamp } from '../../state/handwriteStamps.ts';
import type { PhotoLibrary } from '../../state/photoLibrary.ts';
import { DEFAULT_PRINT_PREFERENCES } from '../../state/printPreferences.ts';
import { CAPTURES, RESTORE_JOURNAL } from '../../state/storage/paths.ts';
import { getStoredPhotoAssetPaths } from '../../state/storage/photoFiles.ts';
import { forgetStoredPreferences } from '../../state/storage/preferenceFile.ts';
import { undoUnfinishedRestore } from '../../state/storage/restoreJournal.ts';
import { type PhotoList, PICTURE_FIELDS, type StoredPhoto } from '../../state/storedPhoto.ts';
import { completePhoto, createDisk, idsOf, photo, start } from '../../state/testing.ts';
import {
  DEFAULT_WORKSPACE_PREFERENCES,
  loadWorkspacePreferences,
  persistWorkspacePreferences,
} from '../../state/workspacePreferences.ts';
import { backupArchives } from './backupArchives.ts';
import { BACKUP_LIMITS, MANIFEST_NAME } from './backupFormat.ts';
import { collectBackupContent } from './collectBackupContent.ts';
import { prepareWorkspaceBackup } from './prepareWorkspaceBackup.ts';
import { restorePreparedWorkspaceBackup } from './restoreBackup.ts';
import type { RestoreOptions } from './unpackRecords.ts';

/**
 * Never aborted, for the calls in which cancelling plays no part. The cancel test makes a
 * controller of its own.
 */
const { signal } = new AbortController();
/**
 * The three bytes are how a JPEG starts, so the blob passes for a picture. The text behind them
 * tells one picture from another in comparisons.
 */
const jpeg = (content: string) => new Blob([new Uint8Array([0xff, 0xd8, 0xff]), content]);
/**
 * The id is also the label, and the rest is fixed, so two stamps differ only by the name of their
 * owner.
 */
const stamp = (id: string): HandwriteStamp => ({
  id,
  label: id,
  createdAt: 1,
  strokes: [[{ x: 0, y: 0 }]],
  strokeColor: '#000000',
  strokeWidth: 0.01,
  width: 1,
  height: 1,
});
/**
 * Runs through the migration so that a test states only the id and the photos, and the migration
 * turns that into a full draft.
 */
const bookDraft = (id: string, photoIds: string[]) =>
  migratePhotoBookDraft({ schemaVersion: 8, id, photoIds }) as PhotoBookDraft;
/**
 * The title goes into the PDF's bytes as well as its record, so a comparison notices a record that
 * is paired with the wrong file.
 */
const exportBook = (title: string) =>
  persistPhotoBookPdf(new Blob([`%PDF-${title}`]), title, {
    draftId: '',
    title,
    pageCount: 3,
    paperKey: 'A4',
  });

// Timers are faked per test, so the real ones come back after each.
afterEach(() => void vi.useRealTimers());

beforeEach(() => {
  // An abandoned library would otherwise save its pending changes later, onto another test's disk.
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
  // Many tests feed in damaged data or failing disks on purpose. Muting the console keeps their
  // output readable, and no test checks what was logged.
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  vi.spyOn(console, 'error').mockImplementation(() => {});
});

/**
 * Acts like a new launch of the app on the same disk. Preferences held in memory are dropped
 * first, so that later reads come from the disk. Undoing an unfinished restore needs the library,
 * so it comes after the start.
 */
async function restart(disk: ReturnType<typeof createDisk>) {
  forgetStoredPreferences();
  const library = await start(disk);
  await undoUnfinishedRestore(library);
  return library;
}

/** Starts the app on a new disk that holds these records. Each picture's content is its path. */
async function device(photos: PhotoList = [], drafts: PhotoList = []) {
  // The first start puts the library on the empty disk. The pictures are written next, so that the
  // records set afterwards name files that exist.
  const disk = createDisk();
  const library = await restart(disk);
  for (const path of [...photos, ...drafts].flatMap(getStoredPhotoAssetPaths))
    await files.write(path, jpeg(path));
  library.operations.setSessionPhotos(photos);
  library.operations.setDraftPhotos(drafts);
  // With `setTimeout` faked, a delayed save would not run by itself, so the changes are saved
  // explicitly.
  await library.write();
  // Starting again makes the returned library hold what was really saved, not what was left in
  // memory.
  return { disk, library: await restart(disk) };
}

/** A device on which every store holds something that names `owner`. */
async function usedDevice(owner: string, photos: PhotoList, drafts: PhotoList = []) {
  // The owner's name ends up in the print presets, the watermark, the stamps and the book. The
  // theme can only be one of two, so 'ben' gets 'boy' and any other owner 'girl'.
  const used = await device(photos, drafts);
  const { appearance, watermark } = DEFAULT_WORKSPACE_PREFERENCES;
  await persistWorkspacePreferences({
    appearance: { ...appearance, theme: owner === 'ben' ? 'boy' : 'girl' },
    print: {
      ...DEFAULT_PRINT_PREFERENCES,
      customPresets: [{ ...DEFAULT_PRINT_PREFERENCES, key: owner, label: owner }],
    },
    watermark: { ...watermark, customAppName: owner },
    handwriteStamps: [stamp(owner)],
  });
  // The book is exported last, at the current time. Of two devices, the one made later therefore
  // has the newer book, unless a test fixes the clock.
  await exportBook(owner);
  return used;
}

/**
 * Smaller limits make the library split into several archives without needing a huge one.
 */
async function archivesOf(library: PhotoLibrary, limits = BACKUP_LIMITS) {
  const { sessionPhotos: photos, draftPhotos: drafts } = library.get();
  return backupArchives(await collectBackupContent({ photos, drafts }, signal), limits);
}

/**
 * The name matters, because a file with another ending is refused.
 */
const zipOf = async (entries: ZipEntry[], name = 'a.vesklumebackup') =>
  new File(await zipParts(entries), name);
/**
 * Takes the first archive only, which is the whole backup as long as the library stays within the
 * limits.
 */
const entriesOf = async (library: PhotoLibrary) => (await archivesOf(library))[0]?.entries ?? [];
const backUp = async (library: PhotoLibrary) => zipOf(await entriesOf(library));

/**
 * Goes through both steps of a real restore. A file that the first step refuses never reaches the
 * second, which is the one that gets the library.
 */
async function restore(file: File, library: PhotoLibrary, options: RestoreOptions = { signal }) {
  return restorePreparedWorkspaceBackup(
    await prepareWorkspaceBackup(file, signal),
    options,
    library,
  );
}

/** Everything that the user has, with the content of each file in place of its path. */
async function everythingIn(library: PhotoLibrary) {
  async function withContent(record: StoredPhoto) {
    // Works on a copy, since the record belongs to the library and must keep its path.
    const copy: Record<string, unknown> = { ...record };
    // A restored picture may be stored under a new path, so comparing paths would fail where the
    // content is the same. A field without a picture keeps its empty value.
    for (const field of PICTURE_FIELDS)
      copy[field] = record[field] && (await files.readText(record[field]));
    return copy;
  }
  // The book's path is replaced by the file's content for the same reason.
  const book = await loadLatestPhotoBookArtifact();
  return {
    photos: await Promise.all(library.get().sessionPhotos.map(withContent)),
    drafts: await Promise.all(library.get().draftPhotos.map(withContent)),
    preferences: await loadWorkspacePreferences(),
    bookDraft: await loadPhotoBookDraft(),
    book: book && { ...book, path: await files.readText(book.path) },
  };
}

test('a backup restores everything on an empty device, and a second restore adds nothing', async () => {
  // Both files have the same name in different folders, and it holds a percent sign, a space and a
  // non-ASCII character. Neither may overwrite the other or get lost on the way.
  const sameName = (id: string, folder: string) =>
    photo(id, { path: `${CAPTURES}/${folder}/100% 猫.jpg` });
  const photos = [completePhoto('3'), sameName('2', 'a'), sameName('1', 'b')];
  // Draft 4 names the same file as photo 3, so the archive must pack that file once and still
  // serve both records.
  const source = await usedDevice('ben', photos, [photo('4', { path: photos[0]?.path })]);
  await savePhotoBookDraft(bookDraft('book', ['1', '2']));
  const original = await everythingIn(source.library);
  const backup = await backUp(source.library);

  const { disk, library } = await device();
  expect(await restore(backup, library)).toMatchObject({
    photoCount: 3,
    draftCount: 1,
    damaged: 0,
  });
  // Compares after a restart, so that only what reached the disk counts.
  expect(await everythingIn(await restart(disk))).toEqual(original);
  const names = disk.names();
  expect(names.filter((name) => name.includes('Restored/'))).toHaveLength(5);
  // The same backup again must add no record, and the file names afterwards show that it left no
  // spare copies either.
  expect(await restore(backup, library)).toMatchObject({ photoCount: 0, draftCount: 0 });
  expect(disk.names()).toEqual(names);
});

test('a restore keeps what is there: photos, stamps, print presets, the book draft and a newer book', async () => {
  // Photo 2 is on both devices, here with a caption and there without, to show which version wins.
  const source = await usedDevice('ben', [photo('3'), photo('2', { caption: 'old' })]);
  await savePhotoBookDraft(bookDraft('theirs', ['2', '3']));
  const backup = await backUp(source.library);
  const { library } = await usedDevice('ann', [photo('4'), photo('2'), photo('1')]);
  await savePhotoBookDraft(bookDraft('mine', ['1', '2']));

  // Adds photo 5 while the restore is running, as a user might. The length check lets it happen
  // once: the library starts with 3 photos and has 4 afterwards. It borrows the picture of photo
  // 4, so no new file is needed.
  const addMeanwhile = () =>
    library.get().sessionPhotos.length === 3 &&
    library.operations.addPhoto(photo('5', { path: photo('4').path }));
  await restore(backup, library, { signal, onProgress: addMeanwhile });
  // Photo 3 from the backup is sorted in between the device's own, and photo 5 survives although
  // it came in during the restore.
  expect(idsOf(library.get().sessionPhotos)).toBe('5,4,3,2,1');
  // Index 3 is photo 2. It has no caption, so the device's record won over the one in the backup.
  expect(library.get().sessionPhotos[3]?.caption).toBeUndefined();
  // The watermark comes from the backup, while stamps and presets are joined with the device's own
  // first. The book draft stays, and so does ann's book, which was exported later than ben's.
  expect(await everythingIn(library)).toMatchObject({
    preferences: {
      watermark: { customAppName: 'ben' },
      handwriteStamps: [{ id: 'ann' }, { id: 'ben' }],
      print: { customPresets: [{ key: 'ann' }, { key: 'ben' }] },
    },
    bookDraft: { id: 'mine' },
    book: { title: 'ann' },
  });
});

test('a restore brings back missing pictures and keeps later edits; undoing it brings back the records', async () => {
  const { disk, library } = await device([photo('3'), photo('2'), photo('1')], [photo('4')]);
  const backup = await backUp(library);
  // Changed after the backup was made, so the restore must bring back the picture without the old
  // record.
  library.operations.updatePhoto('2', { caption: 'later' });
  for (const id of ['2', '1', '4']) await files.remove(photo(id).path);
  await library.write();
  const before = library.get();

  const { write } = disk.files;
  // Fails the first write to the draft index and then puts the real function back, so that the
  // writes which undo the restore can succeed.
  disk.files.write = (path, data) => {
    if (!path.includes('draft-photos')) return write(path, data);
    disk.files.write = write;
    return Promise.reject(new Error('Full'));
  };
  await expect(restore(backup, library)).rejects.toThrow('Full');
  // The records must be as before, including those whose pictures are still missing, or the second
  // attempt would not find them to repair.
  expect(library.get()).toEqual(before);

  // Photos 2 and 1 and draft 4 count as restored because their pictures were gone. Photo 3 still
  // had its picture and is not counted.
  expect(await restore(backup, library)).toMatchObject({
    photoCount: 2,
    draftCount: 1,
    damaged: 0,
  });
  const { photos, drafts } = await everythingIn(await restart(disk));
  const pictureOf = (id: string) => jpeg(photo(id).path).text();
  expect([...photos, ...drafts]).toMatchObject([
    { id: '3', path: await pictureOf('3') },
    { id: '2', path: await pictureOf('2'), caption: 'later' },
    { id: '1', path: await pictureOf('1') },
    { id: '4', path: await pictureOf('4') },
  ]);
});

// The journals range from an empty file through wrong JSON types to a plausible object with wrong
// values inside.
test.each([
  '',
  '[]',
  '{"id":""}',
  '{"id":5}',
  '{"id":5,"preferences":{"print":3},"withoutPicture":[{}]}',
])(
  'a damaged journal of a restore (%s) costs nothing, and the next restore works',
  async (journal) => {
    const backup = await backUp((await device([photo('1')])).library);
    const { disk, library } = await usedDevice('ben', []);
    // A complete restore first, so the damaged journal meets a device with data that a wrong undo
    // could take away.
    await restore(backup, library);
    const before = await everythingIn(library);
    await files.write(RESTORE_JOURNAL, journal);
    expect(await everythingIn(await restart(disk))).toEqual(before);
    // Photo 1 is already there from the first restore, so a working second one finds nothing to
    // add.
    expect(await restore(backup, library)).toMatchObject({ photoCount: 0 });
  },
);

test('working copies are not backed up, and a photo without its picture is reported', async () => {
  const photos = [photo('4'), photo('3', { source: 'temporary' }), photo('2'), completePhoto('1')];
  await device(photos);
  // An empty file counts as no picture, just like a removed one.
  await files.write(photo('4').path, '');
  await files.remove(photo('2').path);
  await files.remove(completePhoto('1').secondaryPath as string);
  const content = await collectBackupContent({ photos, drafts: [] }, signal);
  // The working copy, photo 3, is left out without being reported. Photo 1 lost only its secondary
  // picture, so it is still backed up.
  expect(idsOf(content.leftOut)).toBe('4,2');
  const manifest = JSON.parse((await backupArchives(content)[0]?.entries[0]?.[1].text()) ?? '');
  // The entry name consists of a running number, the record's id and the file name: 0, 1 and
  // 1.jpg.
  expect(manifest.photos).toMatchObject([{ id: '1', path: 'assets/0-1-1.jpg' }]);
  expect(manifest.photos[0]).not.toHaveProperty('secondaryPath');
});

// Each row tightens one limit and keeps the others, so each limit has to cause a split by itself.
test.each([{ entries: 4 }, { bytes: 40_000 }, { manifestBytes: 20_000 }])(
  'a library beyond %j becomes several backups that restore in any order',
  async (limit) => {
    const source = await usedDevice(
      'ben',
      [...'987654321'].map((id) => photo(id)),
    );
    // Names the oldest and the newest photo, which a split by order alone would put into different
    // archives.
    await savePhotoBookDraft(bookDraft('book', ['1', '9']));
    const original = await everythingIn(source.library);
    const limits = { ...BACKUP_LIMITS, ...limit };
    const archives = await archivesOf(source.library, limits);
    // The pattern asks for at least two parts, so the test cannot pass with a library that was
    // never split.
    expect(archives[0]?.name).toMatch(/ 1 of [2-9]\.vesklumebackup$/);

    const { library } = await device();
    // Starts with the last part. The book draft is in the first part, so it arrives after the
    // other records.
    for (const { name, entries } of archives.toReversed()) {
      const file = await zipOf(entries, name);
      // The manifest is one of the entries and counts towards the limit.
      expect(entries.length).toBeLessThanOrEqual(limits.entries);
      expect(file.size).toBeLessThanOrEqual(limits.bytes);
      expect(entries[0]?.[1].size).toBeLessThanOrEqual(limits.manifestBytes);
      const { manifest } = await prepareWorkspaceBackup(file, signal);
      const ids = manifest.photos.map(({ id }) => id);
      // The archive with the book draft must also hold all the photos that the draft names. For
      // the others the list is empty and the check passes.
      expect(ids).toEqual(expect.arrayContaining([...(manifest.photoBookDraft?.photoIds ?? [])]));
      await restore(file, library);
    }
    expect(await everythingIn(library)).toEqual(original);
  },
);

/** Writes the zip as another program would: deflated, and with any entry names. */
async function foreignZip(entries: ZipEntry[], options: ZipWriterAddDataOptions = {}) {
  // Unlike `zipParts`, this library compresses by default. The capital letters in the file name
  // show that the check of the ending ignores case.
  const zip = new ZipWriter(new BlobWriter());
  for (const [name, file] of entries) await zip.add(name, new BlobReader(file), options);
  return new File([await zip.close()], 'A.VESKLUMEBACKUP');
}

// biome-ignore lint/suspicious/noExplicitAny: the tests put wrong types anywhere.
type Change = (manifest: any) => unknown;

/** The entries of a backup of the photos 2 and 1, with a changed manifest. */
async function changedEntries(change: Change = () => {}): Promise<ZipEntry[]> {
  // The entries come in a fixed order: the manifest, then assets/0-2-2.jpg for photo 2 and
  // assets/1-1-1.jpg for photo 1. Later tests rely on these names and positions.
  const [first, ...assets] = await entriesOf((await device([photo('2'), photo('1')])).library);
  const manifest = JSON.parse((await first?.[1].text()) ?? '');
  change(manifest);
  return [[MANIFEST_NAME, new Blob([JSON.stringify(manifest)])], ...assets];
}

/**
 * Returns a function, because building the zip sets up a device, which must wait until the test
 * runs and not happen while the table is built.
 */
const changed = (change?: Change) => async () => zipOf(await changedEntries(change));
/**
 * `photos[1]` is the photo with id 1. Photo 2 stays untouched, as proof that its neighbour's
 * damage does not spread.
 */
const second = (fields: object) => changed((manifest) => Object.assign(manifest.photos[1], fields));

/** Changes the bytes of a zip. `edit` gets the position at which `text` last occurs. */
async function patched(file: File, text: string, edit: (bytes: Buffer, at: number) => unknown) {
  // A zip's directory stands at its end and repeats the entry names, so the last occurrence of a
  // name lies in the directory and not in front of the data.
  const bytes = Buffer.from(await file.arrayBuffer());
  edit(bytes, bytes.lastIndexOf(text));
  return new File([bytes], file.name);
}

/** In the zip's directory, an entry's unpacked size stands 22 bytes before its name. */
const withListedSize = (file: File, name: string, size: number) =>
  patched(file, name, (bytes, at) => bytes.writeUInt32LE(size, at - 22));

// Each row gives a file and part of the message it must fail with. In the row with 4 GiB, one
// entry is listed with 2 ** 32 - 2 bytes, which is within the limit of 2 ** 32 alone but beyond it
// together with the other entries.
test.each<[string, () => Promise<File>, string | RegExp]>([
  ['another ending', async () => zipOf(await changedEntries(), 'a.zip'), 'Please select'],
  ['no zip', async () => new File(['Hello'], 'a.vesklumebackup'), /format/],
  [
    'a cut-off zip',
    async () => new File([(await changed()()).slice(0, -200)], 'a.vesklumebackup'),
    /central directory/,
  ],
  [
    'an encrypted zip',
    async () => foreignZip(await changedEntries(), { password: 'secret' }),
    'invalid or too large',
  ],
  [
    'more than 4 GiB',
    async () => withListedSize(await foreignZip(await changedEntries()), 'assets/1-1', 2 ** 32 - 2),
    'invalid or too large',
  ],
  [
    'an entry outside the archive',
    async () => foreignZip([...(await changedEntries()), ['../a.jpg', jpeg('')]]),
    /[Uu]nsafe/,
  ],
  ['no manifest', async () => zipOf((await changedEntries()).slice(1)), 'manifest is missing'],
  [
    'a list as its manifest',
    () => zipOf([[MANIFEST_NAME, new Blob(['[]'])]]),
    'manifest is invalid',
  ],
  [
    'another version',
    changed((manifest) => Object.assign(manifest, { formatVersion: '2' })),
    'not supported',
  ],
  ['a record without a look', second({ preset: null }), 'contents are invalid'],
  ['a path with ".."', second({ renderedPath: 'assets/../../x' }), 'Invalid backup asset path'],
  [
    'a web address as a picture',
    second({ path: 'https://example.org/a.jpg' }),
    'required photo is missing',
  ],
])('a backup with %s is refused and changes nothing', async (_, makeFile, message) => {
  // Made before ann's device, because making it sets up a device of its own and the checks must
  // run on ann's.
  const file = await makeFile();
  const { disk, library } = await usedDevice('ann', [photo('5')]);
  // The list of file names reveals leftovers that the records do not mention.
  const before = [await everythingIn(library), disk.names()];
  await expect(restore(file, library)).rejects.toThrow(message);
  expect([await everythingIn(library), disk.names()]).toEqual(before);
});

// Each row gives a file, the ids that must arrive and the number of records reported as damaged. A
// repeated id is dropped without being counted as damaged, while an unusable id is counted.
test.each<[string, () => Promise<File>, string, number]>([
  [
    'deflated entries in a folder',
    async () =>
      foreignZip((await changedEntries()).map(([name, file]) => [`Backup/${name}`, file])),
    '2,1',
    0,
  ],
  ['backslashes in a path', second({ path: '\\assets\\1-1-1.jpg' }), '2,1', 0],
  [
    'an unreadable date',
    changed((manifest) => Object.assign(manifest, { createdAt: 'soon' })),
    '2,1',
    0,
  ],
  [
    'wrong types deep inside',
    second({
      preset: 'plain',
      overlays: [null],
      renderedPath: {},
      secondaryPath: 'https://example.org',
    }),
    '2,1',
    0,
  ],
  ['a repeated id', second({ id: '2' }), '2', 0],
  ['an unusable id', second({ id: '..' }), '2', 1],
  [
    'one flipped byte',
    async () =>
      patched(await changed()(), 'Captures/1.jpg', (bytes, at) => bytes.writeUInt8(0, at)),
    '2',
    1,
  ],
  ['a file that is no picture', second({ path: MANIFEST_NAME }), '2', 1],
  [
    'an entry that outgrows its listed size',
    async () => {
      // Index 2 is the picture of photo 1. It is replaced by one of five million zeros, which
      // compresses well, and the directory then claims 100 bytes. Unpacking must notice the
      // difference, as the listed size cannot be relied on.
      const entries = (await changedEntries()).with(2, ['assets/1-1-1.jpg', jpeg('0'.repeat(5e6))]);
      return withListedSize(await foreignZip(entries), 'assets/1-1', 100);
    },
    '2',
    1,
  ],
])('a backup with %s restores what is sound', async (_, makeFile, ids, damaged) => {
  const file = await makeFile();
  const { disk, library } = await device();
  expect(await restore(file, library)).toMatchObject({
    photoCount: ids.split(',').length,
    damaged,
  });
  const restarted = await restart(disk);
  expect(idsOf(restarted.get().sessionPhotos)).toBe(ids);
  expect(restarted.told).toEqual([]);
  const pictures = (await everythingIn(restarted)).photos.map(({ path }) => path);
  // Each photo must have its own picture, so a mix-up between the two would show here.
  expect(pictures).toEqual(
    await Promise.all(ids.split(',').map((id) => jpeg(photo(id).path).text())),
  );
});

// Dying means that nothing can be written from some point on, so the next start has to clean up. A
// single failed write leaves the app running, so it has to clean up by itself.
test.each(['the app dies', 'one write fails'])(
  'wherever %s during a restore, all of it counts or none',
  async (trouble) => {
    // The book on ben's device is dated 2000 and the ones made in the loop 1000, so the backup's
    // book is the newer one at each step.
    const now = vi.spyOn(Date, 'now').mockReturnValue(2000);
    const source = await usedDevice('ben', [photo('2')], [photo('3')]);
    await savePhotoBookDraft(bookDraft('book', ['2', '3']));
    const backup = await backUp(source.library);
    // The books of the devices below are older, so the backup's replaces them.
    now.mockReturnValue(1000);

    let isRestored = false;
    // Moves the failure one step further each time, on a fresh device. The loop ends with the
    // first restore that succeeds, at the latest when the failure lies beyond its last write.
    for (let step = 0; !isRestored; step++) {
      const { disk, library } = await usedDevice('ann', [photo('1')]);
      // A kill may leave an index in its `.bak`, or with a `.tmp` beside it. Only its content counts.
      const otherFiles = () => disk.names().filter((name) => !name.includes('-photos.json'));
      const before = [await everythingIn(library), otherFiles()];
      const { write } = disk.files;
      let writes = 0;
      // Takes effect after the device is set up, so only the restore runs into it.
      if (trouble === 'the app dies') disk.failAfter(step);
      else
        disk.files.write = (...args) =>
          writes++ === step ? Promise.reject(new Error('Full')) : write(...args);
      // Turns the outcome into a flag, since a rejection is expected here and must not end the
      // test.
      isRestored = await restore(backup, library).then(
        () => true,
        () => false,
      );
      // The disk works again before anything is read, as the comparison and the restart need it.
      disk.heal();

      // After a kill only the disk counts, so the app starts again and undoes what the journal
      // describes. After one failed write the same library must already be right, without a
      // restart.
      const next = trouble === 'the app dies' ? await restart(disk) : library;
      const after = [await everythingIn(next), otherFiles()];
      // The step in the message tells at which point of the restore the failure was placed.
      if (!isRestored) expect(after, `step ${step}`).toEqual(before);
      else
        expect(after[0]).toMatchObject({
          photos: [{ id: '2' }, { id: '1' }],
          drafts: [{ id: '3' }],
          bookDraft: { id: 'book' },
          book: { title: 'ben' },
        });
    }
    now.mockRestore();
  },
  60_000,
);

test('an entry is unpacked once, however its path is spelled', async () => {
  // Points photo 1 at the entry of photo 2, with extra slashes and a backslash. Both records must
  // end up with the one unpacked file.
  const file = await second({ path: '//assets\\0-2-2.jpg' })();
  const { disk, library } = await device();
  expect(await restore(file, library)).toMatchObject({ photoCount: 2 });
  expect(disk.names().filter((name) => name.includes('Restored/'))).toHaveLength(1);
});

test('a cancel leaves the library as it was', async () => {
  const file = await changed()();
  const { disk, library } = await usedDevice('ann', [photo('5')]);
  const before = [await everythingIn(library), disk.names()];
  // The controller goes to the restore step only. Preparing uses the shared signal, so the cancel
  // comes with the first progress report, when the restore is already under way.
  const cancel = new AbortController();
  await expect(
    restore(file, library, { signal: cancel.signal, onProgress: () => cancel.abort() }),
  ).rejects.toThrow('abort');
  // File names are compared too, because pictures unpacked before the cancel must be gone again.
  expect([await everythingIn(library), disk.names()]).toEqual(before);
});

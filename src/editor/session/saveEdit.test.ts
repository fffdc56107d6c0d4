/*
 * Runs `saveEdit` against a library on a simulated disk and checks which records and card images
 * are left. `libraryWith` stores one source photo and returns helpers that save it with a sticker,
 * list the card images and start a second library on the same disk. Reading through that second
 * start proves that a result was written and not just held in memory. Later tests make drawing,
 * single paths or the whole disk fail, to show which failures stop a save and what remains after
 * them.
 */
import { expect, test, vi } from 'vitest';
import { newSticker } from '../../overlays/newLayers.ts';
import { migratePhotoBookDraft, type PhotoBookDraft } from '../../state/book/bookDraft.ts';
import { loadPhotoBookDraft, savePhotoBookDraft } from '../../state/book/draftFile.ts';
import { isCardRenderIdentityCurrent } from '../../state/cardRenderIdentity.ts';
import { deleteLeftoverPictures } from '../../state/storage/leftoverPictures.ts';
import { BOOK_DRAFT_FILE, CARD_IMAGES, IMPORTS } from '../../state/storage/paths.ts';
import type { StoredPhoto } from '../../state/storedPhoto.ts';
import { createDisk, photo, start } from '../../state/testing.ts';
import { getThemePalette } from '../../state/themePalettes.ts';
import { DEFAULT_WATERMARK_PREFERENCES } from '../../state/watermarkPreferences.ts';
import { type EditToSave, saveEdit } from './saveEdit.ts';

// Both levels do nothing here, so that failures provoked on purpose do not fill the test output.
for (const level of ['warn', 'error'] as const)
  vi.spyOn(console, level).mockImplementation(() => {});

const overlays = [newSticker('star', [])];
const cardImage = {
  themePalette: getThemePalette('girl'),
  watermarkPreferences: DEFAULT_WATERMARK_PREFERENCES,
  render: async () => new Blob(['card']),
};
const OLD_IMAGE = `${CARD_IMAGES}/1-1-old.png`;

/** A library that holds `source`, and the means to save it with a sticker on it. */
async function libraryWith(source: StoredPhoto) {
  const disk = createDisk();
  const library = await start(disk);
  await disk.files.write(source.path, 'picture');
  if (source.cardRenderedPath) await disk.files.write(source.cardRenderedPath, 'old card');
  // Drafts and other photos are held in separate lists, so the role decides where the source goes.
  if (source.assetRole === 'draft') library.operations.setDraftPhotos([source]);
  else library.operations.setSessionPhotos([source]);
  await library.write();
  // `as const` keeps `full` and `finish` as literal types; as plain strings they would not fit
  // `EditToSave`.
  const edit = {
    edited: { ...source, overlays },
    intent: 'full',
    mode: 'finish',
    cardImage,
  } as const;
  return {
    disk,
    library,
    // Fields in `more` win, even when they are `undefined`: that is how a test saves without a
    // card image.
    save: (more: Partial<EditToSave> = {}) => saveEdit({ ...edit, ...more }, library),
    cardImages: () => [...disk.files.content.keys()].filter((path) => path.startsWith(CARD_IMAGES)),
    /** The records that the next start of the app finds. */
    async onDisk() {
      // Session photos come before drafts, which fixes the order of the expected lists below.
      const { sessionPhotos, draftPhotos } = (await start(disk)).get();
      return [...sessionPhotos, ...draftPhotos];
    },
  };
}

/**
 * Puts a record into a few words: id 1, a work with layers and revision 2 gives `same work edited
 * 2`. A missing revision is left out, and every id other than 1 counts as new.
 */
const summary = ({ id, assetRole = 'original', overlays, editRevision }: StoredPhoto) =>
  [id === '1' ? 'same' : 'new', assetRole, overlays && 'edited', editRevision]
    .filter(Boolean)
    .join(' ');

// A first finish of an original gives revision 0 + 1 = 1, while a work without a revision counts
// as 1 already and gets 2. A quick edit updates the record in place whatever the mode says, and a
// draft keeps having no revision. Finishing a draft removes it, whereas an original stays beside
// its new work.
test.each([
  ['full', 'original', 'finish', ['new work edited 1', 'same original']],
  ['full', 'original', 'draft', ['same original', 'new draft edited']],
  ['full', 'work', 'finish', ['same work edited 2']],
  ['full', 'work', 'draft', ['same work', 'new draft edited']],
  ['full', 'draft', 'finish', ['new work edited 1']],
  ['full', 'draft', 'draft', ['same draft edited']],
  ['quick', 'original', 'finish', ['same original edited 1']],
  ['quick', 'work', 'draft', ['same work edited 2']],
  ['quick', 'draft', 'finish', ['same draft edited']],
] as const)('a %s edit of a(n) %s, saved as %s', async (intent, assetRole, mode, expected) => {
  const app = await libraryWith(photo('1', { assetRole, cardRenderedPath: OLD_IMAGE }));
  const stored = await app.save({ intent, mode });
  const records = await app.onDisk();
  expect(records.map(summary)).toEqual(expected);
  expect(isCardRenderIdentityCurrent(stored)).toBe(true);
  // A new record gets the current time as `createdAt`, so the date of the photo has to survive in
  // `capturedAt`.
  expect(stored.capturedAt ?? stored.createdAt).toBe(1);
  // Each record has one card image of its own, and there is no other.
  expect(app.cardImages().sort()).toEqual(records.map((one) => one.cardRenderedPath).sort());
});

test('a work made of a draft names the original as its parent', async () => {
  const app = await libraryWith(photo('1'));
  const draft = await app.save({ mode: 'draft' });
  // The draft already carries parent 1, which is handed on in place of the draft's own id, so the
  // chain does not grow with each save.
  expect(await app.save({ edited: draft })).toMatchObject({ parentPhotoId: '1', capturedAt: 1 });
});

test('a finished draft keeps its place in the photo book, or is saved without the book', async () => {
  // Photo 1 appears twice and is the cover, so all three places must change to the new id, while 0
  // stays.
  const book = { schemaVersion: 8, photoIds: ['0', '1', '1'], coverPhotoId: '1' };
  const app = await libraryWith(photo('1', { assetRole: 'draft' }));
  await savePhotoBookDraft(migratePhotoBookDraft(book) as PhotoBookDraft);
  const { id } = await app.save();
  expect(await loadPhotoBookDraft()).toMatchObject({ photoIds: ['0', id, id], coverPhotoId: id });

  app.library.operations.setDraftPhotos([photo('2', { assetRole: 'draft' })]);
  await savePhotoBookDraft(migratePhotoBookDraft({ ...book, photoIds: ['2'] }) as PhotoBookDraft);
  // Taken before the spy replaces it, so that the other paths still reach the disk.
  const { write } = app.disk.files;
  vi.spyOn(app.disk.files, 'write').mockImplementation((path, content) =>
    path === BOOK_DRAFT_FILE ? Promise.reject(new Error('Busy')) : write(path, content),
  );
  // The book cannot be written now, but this save must resolve all the same and leave a second
  // work.
  await app.save({ edited: photo('2', { assetRole: 'draft', overlays }) });
  expect((await app.onDisk()).map(summary)).toEqual(Array(2).fill('new work edited 1'));
});

test('a cleared crop ratio stays cleared', async () => {
  const app = await libraryWith(photo('1', { assetRole: 'work', customAspectRatio: 1.5 }));
  // The edited record has no ratio at all. Its absence must replace the stored 1.5, which a plain
  // merge of the two records would keep.
  await app.save({ edited: photo('1', { assetRole: 'work' }) });
  expect((await app.onDisk())[0]?.customAspectRatio).toBeUndefined();
});

test('a temporary collage is still there after the next start and its clean-up', async () => {
  const path = `${IMPORTS}/collage_1.png`;
  const app = await libraryWith(photo('1', { source: 'temporary', path }));
  await app.save();
  const library = await start(app.disk);
  await deleteLeftoverPictures(library, Date.now());
  const records = library.get().sessionPhotos;
  // Exactly one record is expected: the temporary original is not written to an index, and the
  // work made of it counts as imported, so the clean-up must spare its picture.
  expect(records).toMatchObject([{ assetRole: 'work', source: 'imported' }]);
  expect(await app.disk.files.exists(records[0]?.path ?? '')).toBe(true);
});

test('a draft for printing does not show the card image of its source', async () => {
  const source = photo('1', {
    assetRole: 'work',
    cardRenderedPath: OLD_IMAGE,
    savedCardRevision: 0,
  });
  const app = await libraryWith(source);
  // No new card is drawn, and the old one lacks the sticker, so the draft must carry neither its
  // path nor its revision. The file itself stays, since the work still uses it.
  const draft = await app.save({ mode: 'draft', cardImage: undefined });
  expect([draft.cardRenderedPath, draft.savedCardRevision]).toEqual([undefined, undefined]);
  expect(app.cardImages()).toEqual([OLD_IMAGE]);
});

test('a card that cannot be drawn stops a work, but not a draft', async () => {
  const app = await libraryWith(photo('1'));
  const broken = { ...cardImage, render: () => Promise.reject(new Error('No font')) };
  await expect(app.save({ cardImage: broken })).rejects.toThrow('No font');
  await app.save({ cardImage: broken, mode: 'draft' });
  // A single new record shows that the rejected work left nothing behind.
  expect((await app.onDisk()).map(summary)).toEqual(['same original', 'new draft edited']);
});

test('a disk without room for the card image stops a work, but not a draft', async () => {
  const app = await libraryWith(photo('1'));
  const { write } = app.disk.files;
  // Only card images meet the full disk; records can still be written, so the draft is stored
  // without an image.
  vi.spyOn(app.disk.files, 'write').mockImplementation((path, content) =>
    path.startsWith(CARD_IMAGES)
      ? Promise.reject(new DOMException('Full', 'QuotaExceededError'))
      : write(path, content),
  );
  await expect(app.save()).rejects.toThrow('Full');
  expect((await app.save({ mode: 'draft' })).cardRenderedPath).toBeUndefined();
  expect((await app.onDisk()).map(summary)).toEqual(['same original', 'new draft edited']);
});

test('wherever the disk fails, the draft stays and a retry makes exactly one work', async () => {
  // Each round uses a fresh library and lets the disk fail one step later than the round before.
  // The loop has no limit of its own and ends with the first save that succeeds.
  for (let steps = 0; ; steps++) {
    const app = await libraryWith(photo('1', { assetRole: 'draft', cardRenderedPath: OLD_IMAGE }));
    const before = app.library.get();
    app.disk.failAfter(steps);
    // Turns the outcome into a boolean, so that a rejection does not end the test.
    const hasFailed = await app.save().then(
      () => false,
      () => true,
    );
    // The disk must work again before the retry and before the second start that reads the
    // records.
    app.disk.heal();
    if (hasFailed) {
      expect(app.library.get()).toEqual(before);
      expect(app.cardImages()).toContain(OLD_IMAGE);
      await app.save();
    }
    expect((await app.onDisk()).map(summary)).toEqual(['new work edited 1']);
    // Success with more than 3 steps means that at least four rounds, 0 to 3, failed and were
    // retried; otherwise the loop could pass having tested hardly any failure.
    if (!hasFailed) return expect(steps).toBeGreaterThan(3);
  }
});

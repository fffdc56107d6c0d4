/*
 * Runs openPhotoBook against a fresh disk and mocked callbacks, then checks which dialog, toast or
 * book came out. The helper open stores a draft if one is given, makes the call and returns
 * functions that read the mocks' latest calls. A test can therefore press a button and look again
 * at what followed.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { replaceFiles } from '../platform/files/files.ts';
import { loadPhotoBookDraft, savePhotoBookDraft } from '../state/book/draftFile.ts';
import { createDisk } from '../state/testing.ts';
import { newBook } from './model/book.ts';
import { openPhotoBook, type PhotoBookEntry } from './openPhotoBook.ts';
import { photosOf } from './testing.ts';

// A draft saved by one test would otherwise be found by the next.
beforeEach(() => replaceFiles(createDisk().files));

const library = photosOf(25);

/**
 * The draft's ids are not checked against the library, so a test can store photos that no longer
 * exist, such as "gone". Without draftIds nothing is saved.
 */
async function open(selectedIds: string[], draftIds?: string[], title = 'Saved') {
  if (draftIds) await savePhotoBookDraft({ ...newBook(draftIds, 'boy'), title });
  const showDialog = vi.fn<PhotoBookEntry['showDialog']>();
  const showToast = vi.fn<PhotoBookEntry['showToast']>();
  const openComposer = vi.fn<PhotoBookEntry['openComposer']>();
  await openPhotoBook(selectedIds, {
    library,
    paletteId: 'girl',
    isInFront: () => true,
    showDialog,
    showToast,
    openComposer,
  });
  // Reads the latest dialog at each call, so after a second question the same label presses the
  // new button.
  const buttons = () => showDialog.mock.lastCall?.[2] ?? [];
  return {
    showToast,
    dialog: () => showDialog.mock.lastCall?.[0],
    buttons: () => buttons().map(({ text }) => text),
    // Returns the handler's result, so that a caller can await its work. A label that is not shown
    // does nothing.
    press: (label: string) =>
      buttons()
        .find(({ text }) => text === label)
        ?.onPress?.(),
    opened: () => openComposer.mock.lastCall?.[0],
  };
}

test('without a draft, the selection becomes a new book in its order', async () => {
  expect((await open(['3', '1'])).opened()).toMatchObject({
    photoIds: ['3', '1'],
    coverPhotoId: '3',
    coverLayout: 'ART_DEFAULT_CORAL',
  });
});

// In the last case the draft keeps one photo after "gone" is dropped, and that is not enough to
// open it.
test.each([
  [library.map(({ id }) => id), undefined, 'Selection Limit'],
  [[], undefined, 'Photo Book'],
  [[], ['1', 'gone'], 'Photo Book'],
])('selection %#, which makes no book, says why', async (selectedIds, draftIds, title) => {
  const entry = await open(selectedIds, draftIds);
  expect([entry.dialog(), entry.opened()]).toEqual([title, undefined]);
});

test('a continued draft loses its deleted photos, and says so', async () => {
  const entry = await open(['1', '2'], ['gone', '9', '8', 'lost']);
  expect(entry.opened()).toBeUndefined();
  entry.press('Continue Draft');
  // The draft's cover photo was "gone", its first id, so the cover falls to the first survivor, 9.
  expect(entry.opened()).toMatchObject({ title: 'Saved', photoIds: ['9', '8'], coverPhotoId: '9' });
  expect(entry.showToast).toHaveBeenCalledWith(
    '2 missing photos were removed from the photo book draft.',
  );
});

test('a default title from before a change of language is translated', async () => {
  const entry = await open([], ['1', '2'], '手账画册');
  expect(entry.opened()?.title).toBe('Journal photo book');
});

test('even a draft whose photos are gone is replaced only after asking', async () => {
  const entry = await open(['1', '2'], ['gone', 'lost']);
  expect([entry.opened(), entry.buttons()]).toEqual([undefined, ['Cancel', 'Create New']]);
  entry.press('Create New');
  expect(entry.opened()?.photoIds).toEqual(['1', '2']);
});

test('the draft is deleted after a second question, and nothing opens', async () => {
  const entry = await open(['1', '2'], ['3', '4']);
  entry.press('Delete Draft');
  expect(await loadPhotoBookDraft()).not.toBeNull();
  // This press answers the second question. It is awaited because the draft must be off the disk
  // before the next read.
  await entry.press('Delete Draft');
  expect([await loadPhotoBookDraft(), entry.opened()]).toEqual([null, undefined]);
});

/*
 * Runs the stores of the book draft and of the latest PDF against a test disk that can be made to
 * fail. The tests overlap saves, loads and deletions or break the disk at a chosen step, heal it,
 * and check what can still be read. Each test gets a new disk, while the imported modules stay
 * loaded unless a test resets them.
 */
import { beforeEach, describe, expect, test, vi } from 'vitest';
import { replaceFiles } from '../../platform/files/files.ts';
import { localStorageOn } from '../../platform/testing.ts';
import { BOOK_DRAFT_FILE, LATEST_BOOK_FILE, PHOTO_BOOKS, PHOTO_INDEX } from '../storage/paths.ts';
import { createDisk } from '../testing.ts';
import { migratePhotoBookDraft, type PhotoBookDraft } from './bookDraft.ts';
import {
  deletePhotoBookDraft,
  loadPhotoBookDraft,
  replacePhotoInDraft,
  savePhotoBookDraft,
} from './draftFile.ts';
import {
  deleteLatestPhotoBookFileAndArtifact,
  loadLatestPhotoBookArtifact,
  persistPhotoBookPdf,
} from './latestBook.ts';

let disk = createDisk();
beforeEach(() => {
  disk = createDisk();
  replaceFiles(disk.files);
  vi.spyOn(console, 'warn').mockImplementation(() => {});
});

describe('the draft file', () => {
  const draft = (title: string) =>
    migratePhotoBookDraft({ schemaVersion: 8, title }) as PhotoBookDraft;

  test('holds the last of several saves, and a load waits for it', async () => {
    for (const title of ['O', 'Ou', 'Our']) void savePhotoBookDraft(draft(title));
    expect((await loadPhotoBookDraft())?.title).toBe('Our');
  });

  test('stays deleted when a save was still waiting', async () => {
    void savePhotoBookDraft(draft('Late'));
    expect(await deletePhotoBookDraft()).toBe(true);
    expect(await loadPhotoBookDraft()).toBeNull();
  });

  test('has the draft that was saved just after a deletion', async () => {
    await savePhotoBookDraft(draft('Old'));
    // The deletion is not awaited, so the new save is requested while it may still be running. It
    // must succeed without taking the newer draft along.
    const deleted = deletePhotoBookDraft();
    void savePhotoBookDraft(draft('New'));
    expect([await deleted, (await loadPhotoBookDraft())?.title]).toEqual([true, 'New']);
  });

  test('keeps the earlier draft when a save fails, and reports failures', async () => {
    await savePhotoBookDraft(draft('First'));
    disk.failAfter(0);
    // Both calls report the failure as false instead of throwing.
    expect(await savePhotoBookDraft(draft('Second'))).toBe(false);
    expect(await deletePhotoBookDraft()).toBe(false);
    disk.heal();
    expect((await loadPhotoBookDraft())?.title).toBe('First');
  });

  test('a change that could not be written is kept for the next start', async () => {
    const stored = new Map<string, string>();
    vi.stubGlobal('localStorage', localStorageOn(stored));
    disk.failAfter(0);
    await savePhotoBookDraft(draft('Unwritten'));
    expect([...stored.values()].join()).toContain('Unwritten');
    disk.heal();
    // The deletion must clear the kept copy too, or the next start could bring the deleted book
    // back.
    await deletePhotoBookDraft();
    expect(stored.size).toBe(0);
    vi.unstubAllGlobals();
  });

  test('a photo with a new id keeps its place, also in a book that could not be written before', async () => {
    const unwritten = { ...draft('Unwritten'), photoIds: ['draft'], coverPhotoId: 'draft' };
    await savePhotoBookDraft(draft('Older'));
    disk.failAfter(0);
    await savePhotoBookDraft(unwritten);
    disk.heal();
    // The disk still holds 'Older' here. The new id must go into the later book, whose save
    // failed, and that book must be the one that loads.
    await replacePhotoInDraft('draft', 'work');
    const book = { title: 'Unwritten', photoIds: ['work'], coverPhotoId: 'work' };
    expect(await loadPhotoBookDraft()).toMatchObject(book);
  });

  // The first text is cut off and cannot be parsed. The second is valid JSON without a version,
  // which `migratePhotoBookDraft` turns into null.
  test.each(['{"schemaVersion":8', '{"title":"Damaged"}'])(
    'is not replaced by the damaged text %s of the last page',
    async (text) => {
      await savePhotoBookDraft(draft('Sound'));
      const stored = new Map([['unsaved:photo book draft', text]]);
      vi.stubGlobal('localStorage', localStorageOn(stored));
      // Modules that have not recovered anything yet, as after a start.
      vi.resetModules();
      // Imports after the reset give new module instances. The disk set in `beforeEach` belongs to
      // the former instance, so it must be set again before the draft is loaded.
      (await import('../../platform/files/files.ts')).replaceFiles(disk.files);
      const nextPage = await import('./draftFile.ts');
      expect((await nextPage.loadPhotoBookDraft())?.title).toBe('Sound');
      expect(stored.size).toBe(0);
      vi.unstubAllGlobals();
    },
  );

  // Text that parses but is no draft is removed, while text that cannot be parsed stays.
  test.each([
    ['{"schemaVersion":7}', false],
    ['[]', false],
    ['{"schemaVersion":8', true],
  ])('%s counts as no draft; the file stays: %s', async (content, stays) => {
    await disk.files.write(BOOK_DRAFT_FILE, content);
    expect(await loadPhotoBookDraft()).toBeNull();
    expect(await disk.files.exists(BOOK_DRAFT_FILE)).toBe(stays);
  });
});

describe('the latest book', () => {
  const persist = (name: string) =>
    persistPhotoBookPdf(new Blob([name]), name, {
      draftId: 'draft-1',
      title: name,
      pageCount: 3,
      paperKey: 'A4',
    });
  const pdfs = () => disk.names().filter((name) => name.endsWith('.pdf'));

  test('replaces the former PDF', async () => {
    await persist('first');
    await persist('second.pdf');
    expect(pdfs()).toEqual(['Vesklume/PhotoBooks/second.pdf']);
    // The PDF's content is its name, and 'second.pdf' has 10 bytes.
    expect(await loadLatestPhotoBookArtifact()).toMatchObject({ pageCount: 3, fileSize: 10 });
  });

  test.each([0, 1, 2, 3, 4, 5])('can be opened after a failure at step %i', async (steps) => {
    await persist('first');
    disk.failAfter(steps);
    // The failing step decides whether this resolves or rejects. Success must leave the second
    // book readable, and rejection the first.
    const title = await persist('second').then(
      () => 'second',
      () => 'first',
    );
    disk.heal();
    expect((await loadLatestPhotoBookArtifact())?.title).toBe(title);
  });

  test('is forgotten when its PDF is gone', async () => {
    const { path } = await persist('first');
    await disk.files.remove(path);
    expect(await loadLatestPhotoBookArtifact()).toBeNull();
    expect(await disk.files.exists(LATEST_BOOK_FILE)).toBe(false);
  });

  test('is not reported as deleted while its PDF is there', async () => {
    await persist('first');
    disk.failAfter(3);
    // After a deletion that fails partway, the record must still lead to the PDF, so that a second
    // attempt can finish.
    expect(await deleteLatestPhotoBookFileAndArtifact()).toBe(false);
    disk.heal();
    expect(await loadLatestPhotoBookArtifact()).not.toBeNull();
    expect(await deleteLatestPhotoBookFileAndArtifact()).toBe(true);
    expect(disk.names()).toEqual([]);
  });

  // The record names the file to delete. The second path begins with the books folder but leaves
  // it through `..`, so comparing the beginning alone would not be enough.
  test.each([PHOTO_INDEX, `${PHOTO_BOOKS}/../other.pdf`])('cannot delete %s', async (path) => {
    await disk.files.write(path, 'kept');
    await disk.files.write(LATEST_BOOK_FILE, JSON.stringify({ path }));
    await deleteLatestPhotoBookFileAndArtifact();
    expect(await disk.files.exists(path)).toBe(true);
  });
});

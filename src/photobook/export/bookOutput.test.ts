/*
 * Tests the export of a book from its description to the stored PDF, with a fake renderer that
 * returns the same JPEG for every page. The start helper only describes the export; a test sets it
 * going by calling make, so it can change the renderer's behaviour in between. The progress calls
 * are recorded as short strings, to be compared as a list.
 */
import { readFileSync } from 'node:fs';
import { beforeEach, expect, test, vi } from 'vitest';
import { needsOf } from '../../drawing/paint/needs.ts';
import { pdfPages } from '../../export/formats/pdfPages.ts';
import { newSticker } from '../../overlays/newLayers.ts';
import { replaceFiles } from '../../platform/files/files.ts';
import type { OutgoingFile } from '../../platform/output/delivery.ts';
import { loadLatestPhotoBookArtifact } from '../../state/book/latestBook.ts';
import { createDisk, photo } from '../../state/testing.ts';
import { photosOf, testBook } from '../testing.ts';
import { bookOutput, type PhotoBookExportOptions } from './bookOutput.ts';
import type { Render } from './renderPages.ts';

/**
 * The path is relative, so the tests have to run from the project's root folder.
 */
const jpeg = new Blob([readFileSync('e2e/photos/cat.jpg')], { type: 'image/jpeg' });

// A new disk for each test. Otherwise a latest book stored by one test would break another that
// expects none.
beforeEach(() => replaceFiles(createDisk().files));

/** Exports a book; by default the whole of one with a cover, two content pages and a back cover. */
function start(options: Partial<PhotoBookExportOptions> = {}, book = testBook(photosOf(5))) {
  const render = vi.fn<Render>(async () => jpeg);
  const progress: string[] = [];
  const cancelling = new AbortController();
  const { files } = bookOutput(
    { ...book, coverThumbnailPath: undefined },
    { format: 'pdf', range: 'all', destination: 'share', currentPageIndex: 0, ...options },
    {
      render,
      // The call without an argument, which closes every run, is recorded as end.
      onProgress: (now) => progress.push(now ? `${now.current}/${now.total}` : 'end'),
      onStored() {},
    },
  );
  // All files of one start share the same signal and the same rendering.
  const make = (index = 0) => (files[index] as OutgoingFile).make(cancelling.signal);
  return { files, render, progress, cancelling, make };
}

test('the whole book becomes one PDF and the latest book', async () => {
  const { make, progress, render } = start();
  const pdf = await make();
  expect(await pdfPages(pdf)).toHaveLength(4);
  expect(progress).toEqual(['1/4', '2/4', '3/4', '4/4', 'end']);
  // The page is laid out 1240 units wide and rendered at 2480 pixels, twice that.
  expect(render.mock.lastCall).toMatchObject([{ width: 1240, height: 1754 }, { width: 2480 }]);
  expect(await loadLatestPhotoBookArtifact()).toMatchObject({ pageCount: 4, fileSize: pdf.size });
});

test('one page has its own decorations and its position in its name, and is not stored', async () => {
  // The key counts content pages and the index counts all pages from 0. With the cover at index 0,
  // content page 2 has index 2, and the file name says Page-3.
  const pageDecorations = { 'page-2': [newSticker('vesklume_girl_love', [])] };
  const book = testBook(photosOf(5), { pageDecorations });
  const { files, make, render } = start({ range: 'current', currentPageIndex: 2 }, book);
  await make();
  expect(files[0]?.name).toMatch(/^Vesklume-Photo-Book-Page-3-\d+\.pdf$/);
  // The first picture is left out of the comparison. The others must be the fifth photo, the only
  // one on this page, and then the sticker.
  const sources = render.mock.calls.flatMap(([page]) => [...needsOf(page, 1).pictures.keys()]);
  expect(sources.slice(1)).toEqual([photo('5').path, expect.stringContaining('girl_love')]);
  expect(await loadLatestPhotoBookArtifact()).toBeNull();
});

test('a page that fails once is rendered again', async () => {
  const { make, render } = start();
  render.mockRejectedValueOnce(new Error('Busy'));
  expect(await pdfPages(await make())).toHaveLength(4);
});

test('a page that fails twice is named, and no image of the book is delivered', async () => {
  const { files, make, render, progress } = start({ format: 'jpg' });
  // Pages 1 and 2 succeed, and every later call fails.
  render
    .mockResolvedValueOnce(jpeg)
    .mockResolvedValueOnce(jpeg)
    .mockRejectedValue(new Error('Gone'));
  // Even the files of pages 1 and 2 reject, because all of them wait for the one shared rendering.
  for (const index of files.keys())
    await expect(make(index)).rejects.toMatchObject({ position: 3 });
  // Two good pages and two tries at page 3 make four calls. Page 4 is not started, and asking for
  // the other files renders nothing again.
  expect(render).toHaveBeenCalledTimes(4);
  expect(progress.at(-1)).toBe('end');
});

test('a cancel during the last page keeps the former book', async () => {
  // Two photos make a book of three pages, which tells it apart from the four pages of the next
  // one.
  await start({}, testBook(photosOf(2))).make();
  const { make, render, cancelling } = start();
  render.mockImplementation(async () => {
    // The last picture is still returned after the abort, so the export has to notice the cancel
    // between rendering and storing.
    if (render.mock.calls.length === 4) cancelling.abort();
    return jpeg;
  });
  await expect(make()).rejects.toMatchObject({ name: 'AbortError' });
  expect((await loadLatestPhotoBookArtifact())?.pageCount).toBe(3);
});

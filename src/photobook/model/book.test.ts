/*
 * Checks the book model from its input to its output: photos and settings go in, and page kinds,
 * titles or date labels come out. Books and their pages come from testBook, and the model's
 * functions are applied to them. The active language is shared state, so the test that switches it
 * has to put it back.
 */
import { describe, expect, onTestFinished, test } from 'vitest';
import { loadDictionary } from '../../localization/dictionaries.ts';
import { setActiveLanguagePreference } from '../../localization/languages.ts';
import { idsOf, photo } from '../../state/testing.ts';
import { getPhotoBookCoverArtwork } from '../covers/coverCatalog.ts';
import { photosOf, testBook } from '../testing.ts';
import { applyArtworkTheme, type Book, resumedBook, withPageLayout } from './book.ts';
import { getPhotoBookCoverYear, getPhotoBookDateRangeLabel } from './bookDates.ts';
import { findPhotoBookPageIndex, getPhotoBookContentPageNumber } from './pages.ts';

describe('the pages of a book', () => {
  // Without pageLayouts, 11 photos take 4, 3 and 2, and the last two stay together as a duo
  // although the cycle asks for a single. A pageLayouts entry turns to the plain cycle: 10 photos
  // take 1, 3, 2 and 1, and the three left for a four-grid become trio-top, not trio-bottom. In
  // the last row one photo is left for DUO_ROW, so it becomes a single and the third entry goes
  // unused.
  test.each<[number, Partial<Book>, string]>([
    [1, {}, 'hero'],
    [6, {}, 'four-grid duo'],
    [11, {}, 'four-grid trio-top duo duo'],
    [13, {}, 'four-grid trio-top duo hero trio-bottom'],
    [24, {}, 'four-grid trio-top duo hero four-grid trio-bottom duo hero four-grid'],
    [3, { layout: 'ONE_PER_PAGE' }, 'single single single'],
    [5, { layout: 'TWO_UP' }, 'duo duo single'],
    [10, { pageLayouts: ['SINGLE'] }, 'single trio-top duo single trio-top'],
    [7, { pageLayouts: ['TRIO_BOTTOM', 'DUO_ROW'] }, 'trio-bottom duo-row duo'],
    [5, { layout: 'TWO_UP', pageLayouts: ['FOUR_GRID', 'DUO_ROW', 'SINGLE'] }, 'four-grid single'],
  ])('%i photos with %j give %s', (count, changes, kinds) => {
    const photos = photosOf(count);
    const { pages } = testBook(photos, { ...changes, includeCover: false });
    expect(pages.map(({ kind }) => kind).join(' ')).toBe(kinds);
    expect(idsOf(pages.flatMap((page) => page.photos))).toBe(idsOf(photos));
  });

  test('the covers enclose the content and have no page numbers', () => {
    const { pages } = testBook(photosOf(5), { coverPhotoId: '5' });
    expect(pages.map(({ kind, photos }) => `${kind} ${idsOf(photos)}`)).toEqual([
      'cover 5',
      'four-grid 1,2,3,4',
      'hero 5',
      'back-cover ',
    ]);
    expect(pages.map((_, at) => getPhotoBookContentPageNumber(pages, at))).toEqual([0, 1, 2, 0]);
    // The cover shows photo 5 too, but the search skips covers and finds the hero page.
    expect(findPhotoBookPageIndex(pages, '5')).toBe(2);
    expect(testBook([]).pages).toEqual([]);
  });

  test('changing one page keeps the layouts of the others, as they are shown', () => {
    const { book, pages } = testBook(photosOf(10), { orientation: 'LANDSCAPE' });
    // Index 1 counts content pages only, without the cover. The duo is stored as DUO_ROW, as a
    // landscape page shows it, and the hero as SINGLE.
    expect(withPageLayout(book, pages, 1, 'SINGLE').pageLayouts).toEqual([
      'FOUR_GRID',
      'SINGLE',
      'DUO_ROW',
      'SINGLE',
    ]);
  });
});

describe('the title', () => {
  // Trimming serves only the comparison, so a typed title keeps its outer spaces.
  test.each([
    ['Journal photo book', 'Gift photo book'],
    ['Youth Pop', 'Gift photo book'],
    ['  ', 'Gift photo book'],
    [' Our winter ', ' Our winter '],
  ])('"%s" becomes "%s" under a gift cover', (title, expected) => {
    const { book } = testBook(photosOf(2), { title });
    expect(applyArtworkTheme(book, 'ART_OFFICIAL_GIFT').title).toBe(expected);
    expect(resumedBook({ ...book, coverLayout: 'ART_OFFICIAL_GIFT' }, []).title).toBe(expected);
  });

  // Choosing a cover also compares the title with the active language, while resuming knows
  // built-in titles only in English and Chinese.
  test('in Japanese, the default follows the cover, and resuming keeps a title that names a cover', async () => {
    await loadDictionary('ja');
    setActiveLanguagePreference('ja');
    onTestFinished(() => setActiveLanguagePreference('system'));
    const { book } = testBook(photosOf(2));
    expect(applyArtworkTheme(book, 'ART_OFFICIAL_GIFT').title).toBe('ギフトフォトブック');
    expect(resumedBook({ ...book, title: '家族の物語' }, []).title).toBe('家族の物語');
    // An English title is recognised in every language, so the catalogue must not be translated.
    expect(getPhotoBookCoverArtwork('ART_MOON_ARCHIVE')?.labelKey).toBe('Moonlight Archive');
  });
});

test('a cover brings its settings, and leaves the orientation and the decorations', () => {
  // The cover's preset has an orientation of its own, which must not replace the book's.
  const kept = { orientation: 'LANDSCAPE', pageDecorations: { 'page-1': [] } } as const;
  const { book } = testBook(photosOf(2), { ...kept, includeCover: false, pageLayouts: ['SINGLE'] });
  expect(applyArtworkTheme(book, 'ART_OFFICIAL_GIFT')).toMatchObject({
    ...kept,
    bookKind: 'GIFT',
    paperKey: 'SIX_BY_EIGHT',
    showPageNumbers: false,
    includeCover: true,
    pageLayouts: [],
  });
});

test('the same day of two years is one date and two years', () => {
  // Month 6 is July. The newer photo comes first, yet the years ascend because the label takes the
  // minimum and maximum time.
  const photos = [2026, 2025].map((year) => photo('a', { createdAt: +new Date(year, 6, 24) }));
  expect(getPhotoBookDateRangeLabel(photos)).toBe('07/24');
  expect(getPhotoBookCoverYear(photos)).toBe('2025–2026');
  const later = photo('b', { createdAt: +new Date(2026, 7, 2) });
  expect(getPhotoBookDateRangeLabel([later, ...photos])).toBe('07/24 – 08/02');
});

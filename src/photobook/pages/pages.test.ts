/*
 * Builds whole books with `testBook`, turns their pages into drawings and checks the result as
 * data, without painting anything. Words and picture sources are read through `needsOf`, in the
 * order in which the drawing lists them, so several tests rely on that order. The geometry tests
 * compare the rectangles of `pageCards` with the middle band of `contentBands`, the same band that
 * the drawing gives to its cards.
 */
import { describe, expect, test } from 'vitest';
import type { Drawing, Rect } from '../../drawing/drawing.ts';
import { needsOf } from '../../drawing/paint/needs.ts';
import { placedNodes } from '../../drawing/testing/placedNodes.ts';
import { newSticker } from '../../overlays/newLayers.ts';
import {
  PHOTO_BOOK_ORIENTATIONS,
  PHOTO_BOOK_PAGE_LAYOUTS,
  PHOTO_BOOK_PAPER_KEYS,
} from '../../state/book/bookSettings.ts';
import { photo } from '../../state/testing.ts';
import { DEFAULT_WATERMARK_PREFERENCES } from '../../state/watermarkPreferences.ts';
import { applyArtworkTheme } from '../model/book.ts';
import type { PhotoBookPage } from '../model/pages.ts';
import { photosOf, testBook } from '../testing.ts';
import { getPhotoBookAutoSlots } from './autoGrid.ts';
import { getPhotoBookCardMetrics } from './cardGeometry.ts';
import { contentBands } from './contentPage.ts';
import { getPhotoBookDedicationFontFamily } from './dedicationFont.ts';
import { pageCards, pageDrawing } from './pageDrawing.ts';
import { photoCoverLayout } from './photoCoverLayout.ts';

/**
 * The index is also the page number: 0 is the front cover, 1 the first page inside, and -1 reaches
 * the back cover through `at`. Both covers return before the number is used, so -1 is never
 * printed.
 */
const draw = ({ pages, design }: ReturnType<typeof testBook>, index: number) =>
  pageDrawing(pages.at(index) as PhotoBookPage, index, design);
const textsOf = (drawing: Drawing) => needsOf(drawing, 1).texts;
const wordsOf = (drawing: Drawing) => textsOf(drawing).map(({ text }) => text);
const picturesOf = (drawing: Drawing) => [...needsOf(drawing, 1).pictures.keys()];

/**
 * The comparisons are strict, so cards that only touch do not overlap. A card with an area
 * overlaps itself.
 */
const overlap = (a: Rect, b: Rect) =>
  a.x < b.x + b.width && b.x < a.x + a.width && a.y < b.y + b.height && b.y < a.y + a.height;

test('a card has borders in proportion to its photo, down to their minimum', () => {
  // A photo 400 wide at 0.75 is 533.3 high, so its card adds 19.2 across and 63.3 down. At a width
  // of 100 the compact card adds 4.0 and 17.7.
  const sizeOf = (width: number, compact: boolean) => {
    const card = getPhotoBookCardMetrics(width, 0.75, compact, true);
    return `${card.width.toFixed(1)} x ${card.height.toFixed(1)}`;
  };
  expect(sizeOf(400, false)).toBe('419.2 x 596.6');
  expect(sizeOf(100, true)).toBe('104.0 x 151.0');
});

test.each([
  [[0.75, 0.75, 0.75, 0.75], 460, [4]],
  [[0.75, 0.75, 0.75, 0.75], 1000, [2, 2]],
  [[1, 1, 1, 1], 460, [1, 3]],
  [[0.75, 0.75, 1.333, 1.333], 300, [2, 2]],
  [[1, 1, 1], 460, []],
])('photos of %j in a box of 800 x %i stand in rows of %j', (aspects, height, rows) => {
  // Photos in one row share a vertical centre even where their heights differ. Rounding keeps tiny
  // differences in the arithmetic from splitting a row.
  const middles = getPhotoBookAutoSlots(aspects, { width: 800, height }, 10).map((slot) =>
    Math.round(slot.y + slot.height / 2),
  );
  // A set keeps the order of first appearance, so centres of 90, 300, 300 and 300 count as rows of
  // [1, 3]. No slots at all, as with the three square photos, give an empty list.
  expect([...new Set(middles)].map((y) => middles.filter((other) => other === y).length)).toEqual(
    rows,
  );
});

describe.each(PHOTO_BOOK_ORIENTATIONS)('on a %s page', (orientation) => {
  test.each(PHOTO_BOOK_PAGE_LAYOUTS)('the cards of %s stay apart and inside', (layout) => {
    // Four portraits, four landscapes, and a mix with a very wide and a very narrow photo.
    for (const aspects of [
      [0.75, 0.75, 0.75, 0.75],
      [1.5, 1.5, 1.5, 1.5],
      [4, 0.3, 1, 0.75],
    ]) {
      const photos = aspects.map((ratio, at) => photo(`${at}`, { customAspectRatio: ratio }));
      const { pages, design } = testBook(photos, { orientation, pageLayouts: [layout] });
      const page = pages[1] as PhotoBookPage;
      const cards = pageCards(page, 1, design);
      const area = contentBands(design).middle;
      // The comparison is with the photos of the page, not with the four passed in, so a layout
      // that takes fewer of them still passes.
      expect(cards.map((card) => card.photo)).toEqual(page.photos);
      for (const card of cards) {
        // The tolerance of 0.01 absorbs floating-point error at the edges.
        expect(Math.min(card.x - area.x, card.y - area.y)).toBeGreaterThan(-0.01);
        expect(card.x + card.width).toBeLessThan(area.x + area.width + 0.01);
        expect(card.y + card.height).toBeLessThan(area.y + area.height + 0.01);
        // Each card finds itself, so a second entry in this list means a collision.
        expect(cards.filter((other) => overlap(card, other))).toEqual([card]);
      }
    }
  });
});

test('stacked pairs are staggered from page to page, but not on a contact sheet', () => {
  // Gives 1 if the second card lies to the right of the first, -1 if to the left, and 0 if both
  // start at the same x. The page stays the same and only its number changes, so the number alone
  // must cause the stagger.
  const firstIsLeft = (coverLayout: 'ART_DEFAULT_CORAL' | 'ART_OFFICIAL_PROOF', number: number) => {
    const { pages, design } = testBook(photosOf(2), { coverLayout });
    const [first, second] = pageCards(pages[1] as PhotoBookPage, number, design);
    return Math.sign((second?.x ?? 0) - (first?.x ?? 0));
  };
  expect(firstIsLeft('ART_DEFAULT_CORAL', 1)).toBe(1);
  expect(firstIsLeft('ART_DEFAULT_CORAL', 2)).toBe(-1);
  expect(firstIsLeft('ART_OFFICIAL_PROOF', 1)).toBe(0);
});

test('the footer has the brand text and the page number, and gives up its room without them', () => {
  const named = { ...DEFAULT_WATERMARK_PREFERENCES, customAppName: ' Mia ' };
  const withFooter = testBook(photosOf(2), {}, named);
  // The footer draws the brand text before the number. The name has lost its outer spaces, and
  // page 1 is padded to two digits.
  expect(wordsOf(draw(withFooter, 1)).slice(-2)).toEqual(['Mia', '01']);
  const bare = testBook(photosOf(2), { showPageNumbers: false }, { ...named, showAppName: false });
  // Removing the footer must leave the other words of the page as they were.
  expect(wordsOf(draw(bare, 1))).toEqual(wordsOf(draw(withFooter, 1)).slice(0, -2));
  expect(contentBands(bare.design).bottom.height).toBe(0);
});

test('the running title of a midnight book is in the ink of its paper', () => {
  const photos = photosOf(2);
  const youthPop = applyArtworkTheme(testBook(photos).book, 'ART_YOUTH_POP');
  // The header comes before the cards and starts with the title, hence the first text. Its colour
  // is the brand ink of the interior theme.
  expect(textsOf(draw(testBook(photos, youthPop), 1))[0]).toMatchObject({
    text: 'Youth Pop',
    color: '#8c58b4',
  });
});

test("a photo's own stickers are on its card, unless its picture has them already", () => {
  const overlays = [newSticker('vesklume_girl_love', [])];
  // A flattened picture already contains its stickers, so drawing them again would show them
  // twice.
  const hasSticker = (renderingMode?: 'flattened-card') =>
    picturesOf(draw(testBook(photosOf(2, { overlays, renderingMode })), 1)).some((source) =>
      source.includes('girl_love'),
    );
  expect(hasSticker()).toBe(true);
  expect(hasSticker('flattened-card')).toBe(false);
});

test('a back cover shows its whole interior paper on every paper size', () => {
  for (const paperKey of PHOTO_BOOK_PAPER_KEYS) {
    const page = draw(testBook(photosOf(2), { paperKey, coverLayout: 'ART_OFFICIAL_GALLERY' }), -1);
    // The paper must be the lowest image of the page, since only the first one is looked at.
    const paper = placedNodes(page, 'image')[0];
    expect([paper?.fit, paper?.width, paper?.height]).toEqual(['stretch', page.width, page.height]);
  }
});

test('a stack cover has the cover photo on top of the first two others', () => {
  const { design } = testBook(photosOf(5), { coverLayout: 'STACK', coverPhotoId: '2' });
  // Photo 2 is taken out of the five, 1 and 3 are the first two left, and 2 goes on last. Three
  // cards use the angles -9, 8 and -1.5.
  expect(photoCoverLayout(design).cards.map((card) => [card.photo.id, card.rotation])).toEqual([
    ['1', -9],
    ['3', 8],
    ['2', -1.5],
  ]);
});

test('a photo cover without a title or dates says what it is', () => {
  const book = testBook(photosOf(2), { coverLayout: 'HERO', title: ' ', showDateRange: false });
  // The line above the title falls back to "Photo Book" in capitals, and a title of spaces counts
  // as none. The footer's words come after these two.
  expect(wordsOf(draw(book, 0)).slice(0, 2)).toEqual(['PHOTO BOOK', 'Vesklume Photo Book']);
});

test.each([
  ['STACK', 'The pages end here. The beautiful moments continue.'],
  ['ART_YOUTH_POP', 'Keep your curiosity. More wonderful days await.'],
  ['ART_CN_CITY_NIGHT', 'Keep a little light from every place you have been.'],
] as const)('the back of %s says "%s"', (coverLayout, message) => {
  // Comparing the whole list also proves that the back cover has no other text.
  expect(wordsOf(draw(testBook(photosOf(2), { coverLayout }), -1))).toEqual([message]);
});

// Kana settles the third case whatever the app's language is. The second has only ideographs, so
// it depends on the language not being Japanese.
test.each([
  ['For you', 'CaveatRoman-Regular'],
  ['冬天', 'MaShanZheng-Regular'],
  ['冬の日', 'KleeOne-Regular'],
])('the dedication "%s" is written in %s', (text, family) => {
  expect(getPhotoBookDedicationFontFamily(text)).toBe(family);
});

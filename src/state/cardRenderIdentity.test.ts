/*
 * Checks when a stored card picture still counts as current. The first table covers how updates
 * move a photo's content revision, the next tests the version string that records a card's inputs,
 * and the later ones how that string or a saved revision is compared with the present theme,
 * watermark and language. Expected strings without a language suffix rely on the app language
 * resolving to English.
 */
import { expect, onTestFinished, test } from 'vitest';
import { setActiveLanguagePreference } from '../localization/languages.ts';
import { getPreviewCardRenderVersion, isCardRenderIdentityCurrent } from './cardRenderIdentity.ts';
import { applyPhotoUpdates } from './contentRevision.ts';
import type { PhotoOverlay } from './photoOverlay.ts';
import { photo } from './testing.ts';
import {
  resolvePhotoWatermarkPreferences,
  DEFAULT_WATERMARK_PREFERENCES as watermark,
} from './watermarkPreferences.ts';

// The last column is the expected revision, starting from 2. A content change gives the larger of
// 2 + 1 and the offered revision, so 7 wins but 1 yields 3. Without a content change an offered
// revision is taken as it is, even a lower one.
test.each([
  ['an equal caption', { caption: 'a' }, 2],
  ['another caption', { caption: 'b' }, 3],
  ['a cleared caption', { caption: undefined }, 3],
  ['a field that stays without a value', { frameThemeKey: undefined }, 2],
  ['equal layers in a new list', { overlays: [{ id: 'star' } as PhotoOverlay] }, 2],
  ['another layer', { overlays: [{ id: 'heart' } as PhotoOverlay] }, 3],
  ['a new card picture', { cardRenderedPath: '/documents/new.png', savedCardRevision: 2 }, 2],
  ['a change with a higher revision', { caption: 'b', contentRevision: 7 }, 7],
  ['a change with a lower revision', { caption: 'b', contentRevision: 1 }, 3],
  ['a lower revision alone', { contentRevision: 1 }, 1],
])('%s', (_, updates, revision) => {
  const before = photo('1', {
    caption: 'a',
    overlays: [{ id: 'star' } as PhotoOverlay],
    contentRevision: 2,
  });
  expect(applyPhotoUpdates(before, updates).contentRevision).toBe(revision);
});

test('a card says with what it was drawn', () => {
  // The four digits are the custom watermark, app name, mascot and date flags, so hiding the
  // mascot turns only the third into 0.
  expect(getPreviewCardRenderVersion('girl', watermark, 3)).toBe('18_r3_girl_1_1_1_1_Vesklume');
  expect(getPreviewCardRenderVersion('boy')).toBe('18_r0_boy');
  const renamed = { ...watermark, showMascot: false, customAppName: ' @Studio ' };
  expect(getPreviewCardRenderVersion('boy', renamed)).toBe('18_r0_boy_1_1_0_1_Vesklume');
});

const card = { cardRenderedPath: '/documents/card.png' };
// Columns are the stored string, the photo's revision, theme, watermark and expected result.
// Without a watermark a longer string matches by prefix: `18_r2_girl` accepts
// `18_r2_girl_0_1_1_1_Vesklume`.
test.each([
  ['18_r2_girl_1_1_1_1_Vesklume', 2, 'girl', watermark, true],
  ['18_r2_girl_0_1_1_1_Vesklume', 2, 'girl', watermark, false],
  ['18_r2_girl_0_1_1_1_Vesklume', 2, 'girl', undefined, true],
  ['18_r2_girl_0_1_1_1_Vesklume', 2, undefined, undefined, true],
  ['18_r2_girl', 2, 'boy', undefined, false],
  ['18_r1_girl', 2, 'girl', undefined, false],
  // The form without a revision stands for revision 0.
  ['18_girl_1_1_1_1_Vesklume', 0, 'girl', watermark, true],
  ['18_girl_1_1_1_1_Vesklume', 1, 'girl', watermark, false],
  ['18', 0, undefined, undefined, true],
  ['17_girl', 0, 'girl', undefined, false],
])(
  'a card %s for revision %i, theme %s',
  (stored, contentRevision, theme, preferences, current) => {
    const drawn = photo('1', { ...card, contentRevision, previewCardRenderVersion: stored });
    expect(isCardRenderIdentityCurrent(drawn, theme, preferences)).toBe(current);
  },
);

test('a finished card outlives theme and watermark, until its content changes', () => {
  // Equal revisions decide before any version string is read. The new caption raises the content
  // revision to 5 while the saved one stays 4.
  const work = photo('1', { ...card, contentRevision: 4, savedCardRevision: 4 });
  expect(isCardRenderIdentityCurrent(work, 'boy', watermark)).toBe(true);
  expect(isCardRenderIdentityCurrent(applyPhotoUpdates(work, { caption: 'new' }))).toBe(false);
});

test('another language writes the date in another way, so the card is drawn again', () => {
  const english = photo('1', { ...card, previewCardRenderVersion: '18_r0_girl_1_1_1_1_Vesklume' });
  setActiveLanguagePreference('ja');
  // The language is shared module state, so it has to be reset even when an expectation fails.
  onTestFinished(() => setActiveLanguagePreference('system'));
  expect(isCardRenderIdentityCurrent(english, 'girl', watermark)).toBe(false);
  const previewCardRenderVersion = getPreviewCardRenderVersion('girl', watermark);
  const japanese = { ...english, previewCardRenderVersion };
  expect(isCardRenderIdentityCurrent(japanese, 'girl', watermark)).toBe(true);
});

test("a photo's own watermark wins where it says something", () => {
  // `toBe` demands the same object, not a copy, when the photo sets nothing.
  expect(resolvePhotoWatermarkPreferences(photo('1'), watermark)).toBe(watermark);
  const own = photo('1', {
    watermark_isCustomWatermarkEnabled: true,
    watermark_showDate: false,
    watermark_customAppName: 'studio',
  });
  expect(resolvePhotoWatermarkPreferences(own, { ...watermark, customAppName: 'Mine' })).toEqual({
    ...watermark,
    showDate: false,
  });
});

import { statSync } from 'node:fs';
import sharp from 'sharp';
import { expect, test } from 'vitest';
import { PHOTO_BOOK_ORIENTATIONS } from '../../state/book/bookSettings.ts';
import { PHOTO_BOOK_ARTWORK_COVER_KEYS } from '../../state/book/coverKeys.ts';
import type { CoverPicture } from './coverArtwork.ts';
import { getPhotoBookCoverArtwork, PHOTO_BOOK_COVER_ARTWORKS } from './coverCatalog.ts';
import { getPhotoBookCoverCategories } from './coverCategories.ts';
import { interiorLayer } from './interiorLayer.ts';
import { getPhotoBookInteriorInkPalette, getPhotoBookInteriorSource } from './interiorThemes.ts';
import { PHOTO_BOOK_THEME_PRESETS, type PhotoBookThemePreset } from './themePresets.ts';

const fileOf = (picture: CoverPicture) =>
  typeof picture === 'string'
    ? `.${picture.replace('?no-inline', '')}`
    : `public/downloads/native-themes-v1/${picture.file}`;

test('lists each cover that a draft can name once, the two series covers last', () => {
  const keys = PHOTO_BOOK_COVER_ARTWORKS.map(({ key }) => key);
  expect(keys.toSorted()).toEqual(PHOTO_BOOK_ARTWORK_COVER_KEYS.toSorted());
  const withBacks = PHOTO_BOOK_COVER_ARTWORKS.filter(({ backCoverAsset }) => backCoverAsset);
  expect(withBacks.map(({ key }) => key)).toEqual(['ART_MOON_ARCHIVE', 'ART_OSMANTHUS_LETTER']);
  expect(withBacks).toEqual(PHOTO_BOOK_COVER_ARTWORKS.slice(-2));
  expect(getPhotoBookCoverArtwork('HERO')).toBeUndefined();
});

test('each cover has pictures of its own, in the right orientation and sharp enough to print', async () => {
  const files: string[] = [];
  for (const { key, faces } of PHOTO_BOOK_COVER_ARTWORKS)
    for (const orientation of PHOTO_BOOK_ORIENTATIONS) {
      const { display, print = display, thumbnail } = faces[orientation].pictures;
      const { width, height } = await sharp(fileOf(print)).metadata();
      expect([width, height], key).toEqual(
        orientation === 'PORTRAIT' ? [2480, 3508] : [3508, 2480],
      );
      expect(statSync(fileOf(thumbnail)).size, key).toBeLessThan(80_000);
      files.push(fileOf(print));
    }
  expect(new Set(files).size).toBe(files.length);
});

test.each([
  ['ART_CN_FAMILY_HOME', ['FAMILY', 'CHINESE']],
  ['ART_DEFAULT_BRAND', ['JOURNAL']],
  ['ART_OFFICIAL_GIFT_BLUE', ['BRAND']],
  ['ART_MOON_ARCHIVE', ['SERIES']],
  ['ART_DEFAULT_NEUTRAL', ['MODERN']],
  ['HERO', ['MODERN']],
])('lists %s under %j', (key, categories) => {
  expect(getPhotoBookCoverCategories(key)).toEqual(categories);
});

test('presets take what they do not change from their kind of book', () => {
  const keysWhere = (holds: (preset: PhotoBookThemePreset) => boolean) =>
    Object.entries(PHOTO_BOOK_THEME_PRESETS).flatMap(([key, preset]) => (holds(preset) ? key : []));
  const gifts = ['ART_OFFICIAL_GIFT', 'ART_OFFICIAL_GIFT_BLUE'];
  expect(keysWhere(({ paperKey }) => paperKey === 'SIX_BY_EIGHT')).toEqual(gifts);
  expect(keysWhere(({ showPageNumbers }) => !showPageNumbers)).toEqual(gifts);
  expect(keysWhere(({ showDateRange }) => !showDateRange)).toEqual([
    'ART_OFFICIAL_GALLERY',
    'ART_OFFICIAL_GALLERY_CORAL',
    'ART_YOUTH_POP',
  ]);
  // A preset is spread over the book's settings, and must not bring its kind's cover along.
  expect(keysWhere((preset) => 'coverLayout' in preset || 'includeCover' in preset)).toEqual([]);
});

test('each interior paper exists in both orientations', async () => {
  const themes = new Set(Object.values(PHOTO_BOOK_THEME_PRESETS).map((row) => row.pageThemeKey));
  for (const theme of themes)
    for (const orientation of PHOTO_BOOK_ORIENTATIONS) {
      const source = getPhotoBookInteriorSource(theme, orientation) ?? '';
      const { width, height } = await sharp(fileOf(source)).metadata();
      expect(width > height, source).toBe(orientation === 'LANDSCAPE');
    }
});

test('the interior layer stretches the paper of the page’s orientation; NONE has only inks', () => {
  const size = { width: 1650, height: 1275 };
  const source = expect.stringContaining('city-night-landscape-v1.png');
  expect(interiorLayer('CITY_NIGHT', size, 0.38)).toMatchObject([
    { opacity: 0.38, children: [{ source, ...size, fit: 'stretch' }] },
  ]);
  expect(interiorLayer('NONE', size)).toEqual([]);
  expect(getPhotoBookInteriorInkPalette('NONE').rule).toBe('#6f686266');
});

/*
 * Checks getThemeVariant against the real series tables, so the expected numbers follow the
 * shipped artwork. The table of cases covers the sources that hold ready cards. The tests after it
 * reach the fallbacks by giving a real record an unknown key, which makes the lookups by key miss
 * while the record's own fields still steer the choice. The last test adds mascot fields to a
 * series that has baked cards, to fix the order of the sources.
 */
import { expect, test } from 'vitest';
import { getThemeVariant } from './getThemeVariant.ts';
import { getSeriesTheme } from './seriesCatalog.ts';
import type { SeriesThemeKey } from './seriesKeys.ts';
import type { SeriesTheme } from './seriesTheme.ts';
import { fakeAsset, nearRect, rect } from './testing.ts';
import { selectThemePhotoProfile } from './themeShapes.ts';

/**
 * The cast hides the undefined that getSeriesTheme returns for an unknown key, so a misspelt name
 * here shows up only later, when the record is used.
 */
const series = (name: string) => getSeriesTheme(`SERIES_${name}`) as SeriesTheme;
/** The same record under a key that no table has. */
const withoutTable = (name: string) => ({ ...series(name), key: 'SERIES_NEW' as SeriesThemeKey });

test.each([
  ['square', [1, 1.333, 0.9, 0, -1, Infinity, Number.NaN]],
  ['classic', [0.75, 0.774, 0.5625]],
  ['portrait', [0.775, 0.8, 0.894]],
])('the profile is %s for %j', (profile, aspects) => {
  // The aspect is passed as the message so that a failure names the value inside the row.
  for (const aspect of aspects) expect(selectThemePhotoProfile(aspect), `${aspect}`).toBe(profile);
});

// Each row lists only the fields that matter to it. In the first, the photo ends at 199 + 641 =
// 840 and the signature lies 24 lower, at 864. The date starts at 220 + 0.48 * 641, rounded to
// 528, and ends at the photo's right edge, 861. The last row asks for French and must get the
// English card.
test.each([
  [
    'MOON_ARCHIVE',
    1,
    'ORIGINAL',
    'en',
    {
      id: 'SERIES_MOON_ARCHIVE-square-square',
      height: 1080,
      photo: rect(220, 199, 641, 641),
      title: rect(340, 77, 400, 64),
      greeting: rect(330, 965, 500, 64),
      brand: rect(220, 864, 269, 42),
      date: rect(528, 864, 333, 42),
      signatureY: 864,
      frame: { file: 'moon-archive-frame.png' },
    },
  ],
  [
    'MOON_ARCHIVE',
    0.8,
    'STORY_9_16',
    'ja',
    {
      id: 'SERIES_MOON_ARCHIVE-portrait-story',
      brand: rect(178, 1346, 304, 42),
      date: rect(526, 1346, 377, 42),
    },
  ],
  [
    'OSMANTHUS_LETTER',
    0.8,
    'STORY_9_16',
    'en',
    {
      height: 1920,
      photo: rect(175, 488, 730, 913),
      title: rect(370, 320, 340, 64),
      greeting: rect(520, 1564, 480, 64),
      brand: rect(175, 1425, 307, 42),
      date: rect(525, 1425, 380, 42),
      frame: { file: 'v2-osmanthus-letter-portrait-story.png' },
    },
  ],
  [
    'JOY_STRIDE',
    1.333,
    'STORY_9_16',
    'ja',
    { id: 'SERIES_JOY_STRIDE-square-story', date: rect(424, 1822, 240, 54), signatureY: 1822 },
  ],
  [
    'JOY_STRIDE',
    0.77,
    'SQUARE_1_1',
    'en',
    {
      photo: nearRect(371.78, 23.89, 648.21, 864.28),
      brand: rect(24, 1028, 180, 38),
      dynamicBrand: true,
    },
  ],
  [
    'SEA_LETTER',
    0.8,
    'STORY_9_16',
    'en',
    { photo: nearRect(127.69, 318.22, 825.76, 1032.21), date: rect(820, 1837, 240, 54) },
  ],
  [
    'AUTUMN_CINEMA',
    0.8,
    'STORY_9_16',
    'ja',
    {
      id: 'SERIES_AUTUMN_CINEMA-portrait-story-ja',
      photo: nearRect(125.1, 455.21, 829.8, 1037.25),
      stamp: rect(231.88, 1653.41, 132, 132),
      frame: { file: 'autumn-baked-v1-4-5-9-16-ja.png' },
    },
  ],
  [
    'LITTLE_WORLD',
    1,
    'SQUARE_1_1',
    'fr',
    {
      id: 'SERIES_LITTLE_WORLD-square-square-en',
      stamp: rect(108.33, 940, 132, 132),
      thumbnail: { file: 'little-world-baked-v1-1-1-1-1-en-thumb.png' },
    },
  ],
] as const)('%s, aspect %d, %s, %s', (name, aspect, ratio, language, expected) => {
  expect(getThemeVariant(series(name), aspect, ratio, language)).toMatchObject(expected);
});

test('the defaults are a square card in English', () => {
  // The suffix "-en" is added only to baked cards, so this id also shows which source answered.
  expect(getThemeVariant(series('NEON_SLICES'), 1).id).toBe('SERIES_NEON_SLICES-square-square-en');
});

// The record still has completeCollection set, so the lookup must throw and not fall through to
// the later sources.
test('a collection without the combination is an error', () => {
  expect(() => getThemeVariant(withoutTable('JOY_STRIDE'), 1, 'PORTRAIT_3_4')).toThrow(
    'Missing complete theme variant: SERIES_NEW-square-classic',
  );
});

// The photo is 3:4 and the canvas is a story, yet the id and the height are those of the square
// card. The signature line is the record's own 874, where the slot table would give 864.
test('a framed series without tables gets the square card of its record', () => {
  expect(getThemeVariant(withoutTable('MOON_ARCHIVE'), 0.75, 'STORY_9_16')).toMatchObject({
    id: 'SERIES_NEW-square-square',
    height: 1080,
    title: rect(350, 95, 330, 62),
    signatureY: 874,
  });
});

test('an adaptive series without baked cards is laid out from the artwork of the output shape', () => {
  const theme = withoutTable('WHERE_LIGHT_LINGERS');
  // The photo stays square, and the frame is the one on the series record.
  expect(getThemeVariant(theme, 1)).toMatchObject({
    photo: nearRect(175.69, 184.84, 727.75, 727.75),
    title: nearRect(262.68, 26.16, 559.81, 126.43),
    frame: theme.frame,
  });
  // The aspect 0.77 lies below 0.775, so it counts as classic and is laid out as exactly 0.75.
  const story = getThemeVariant(theme, 0.77, 'STORY_9_16');
  expect(story).toMatchObject({
    height: 1920,
    sourceWidth: 941,
    signatureY: story.brand?.y,
    frame: theme.outputs?.story?.frame,
  });
  // With the default precision of two digits, a photo laid out at the raw 0.77 would fail here.
  expect(story.photo.width / story.photo.height).toBeCloseTo(0.75);
});

test('a mascot scene comes before a mascot collection, and both before baked cards', () => {
  const [scene, background] = [fakeAsset('scene.png'), fakeAsset('background.png')];
  const slot = rect(0, 0, 10, 10);
  // The key stays that of a series with baked cards. The scene exists for the story shape only, so
  // another shape has to go on to the collection.
  const theme: SeriesTheme = {
    ...series('NEON_SLICES'),
    mascotScenes: {
      story: {
        ...rect(0, 0, 500, 500),
        asset: scene,
        angle: 0,
        dynamicBrand: false,
        brand: slot,
        date: slot,
      },
    },
    mascotCollection: {
      layered: {
        kind: 'girl',
        background,
        decoration: scene,
        decorationWidth: 10,
        decorationHeight: 10,
      },
    },
  };
  // Identity is compared, which tells the two fake pictures apart: a scene uses its asset as the
  // frame, a layered mascot its background.
  expect(getThemeVariant(theme, 1, 'STORY_9_16').frame).toBe(scene);
  expect(getThemeVariant(theme, 1, 'PORTRAIT_4_5').frame).toBe(background);
});

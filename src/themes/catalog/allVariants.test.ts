// Walks every variant that the app can show and checks it against its rules and its files on the disk.
import { createHash } from 'node:crypto';
import { readFileSync } from 'node:fs';
import sharp from 'sharp';
import { describe, expect, test } from 'vitest';
import bookCovers from '../../../generated/seriesCovers.json';
import type { ThemeAsset } from '../../downloads/themeAsset.ts';
import { getThemeVariant } from './getThemeVariant.ts';
import { SERIES_THEMES } from './seriesCatalog.ts';
import type { SeriesTheme } from './seriesTheme.ts';
import { nearRect, rect } from './testing.ts';
import { type ThemeRect, type ThemeVariant, ZERO_RECT } from './themeVariant.ts';

/**
 * Relative to the working directory, so the tests must run from the folder that contains `public`.
 */
const FOLDER = 'public/downloads/native-themes-v1';

/**
 * `aspect` is the photo's width divided by its height, and `name` is the part of the baked file
 * names that stands for it.
 */
const PROFILES = [
  { aspect: 1, name: '1-1' },
  { aspect: 0.75, name: '3-4' },
  { aspect: 0.8, name: '4-5' },
];
/**
 * Cards are 1080 wide. `height` holds for the framed and the collection cards, `bakedHeight` for
 * the adaptive ones, whose heights need not be whole pixels.
 */
const OUTPUTS = [
  { ratio: 'SQUARE_1_1', name: '1-1', height: 1080, bakedHeight: 1080 },
  { ratio: 'PORTRAIT_3_4', name: '3-4', height: 1440, bakedHeight: 1440 },
  { ratio: 'PORTRAIT_4_5', name: '4-5', height: 1350, bakedHeight: 1349.51871657754 },
  { ratio: 'STORY_9_16', name: '9-16', height: 1920, bakedHeight: 1918.979808714134 },
] as const;

/** The start of the file names, and the date box: its least and greatest x, its width and height. */
const BAKED: Record<
  string,
  [stem: string, fromX: number, toX: number, width: number, height: number]
> = {
  SERIES_COSMIC_PLAYGROUND: ['cosmic-baked-v3', 380, 380, 320, 32],
  SERIES_AUTUMN_CINEMA: ['autumn-baked-v1', 825, 825, 168, 40],
  SERIES_LITTLE_EXPLORER: ['explorer-baked-v1', 620, 655, 135, 40],
  SERIES_POCKET_AUTUMN: ['pocket-baked-v1', 630, 700, 135, 40],
  SERIES_EVERYDAY_CINEMA: ['everyday-cinema-baked-v1', 831.6, 831.6, 183.6, 40],
  SERIES_LITTLE_WORLD: ['little-world-baked-v1', 801.6, 851.6, 183.6, 40],
  SERIES_POCKET_COLLECTION: ['pocket-collection-baked-v1', 806.6, 831.6, 183.6, 40],
  SERIES_NEON_SLICES: ['neon-slices-baked-v1', 693.6, 723.6, 162, 40],
  SERIES_WHERE_LIGHT_LINGERS: ['where-light-lingers-baked-v1', 464.4, 464.4, 151.2, 40],
};

/**
 * Keyed by variant id. A card listed here must have this height instead of its output's
 * `bakedHeight`, a difference of about two or three pixels.
 */
const IRREGULAR_HEIGHTS: Record<string, number> = {
  'SERIES_LITTLE_EXPLORER-classic-story-ja': 1922.1702127659576,
  'SERIES_POCKET_AUTUMN-classic-story-ja': 1922.1702127659576,
  'SERIES_EVERYDAY_CINEMA-square-story-en': 1921.021276595745,
  'SERIES_EVERYDAY_CINEMA-portrait-story-zh-CN': 1921.021276595745,
  'SERIES_POCKET_COLLECTION-square-story-en': 1921.021276595745,
  'SERIES_NEON_SLICES-square-story-zh-CN': 1921.021276595745,
  'SERIES_NEON_SLICES-classic-story-zh-CN': 1921.021276595745,
  'SERIES_NEON_SLICES-classic-story-en': 1921.021276595745,
  'SERIES_WHERE_LIGHT_LINGERS-square-story-en': 1921.021276595745,
  'SERIES_WHERE_LIGHT_LINGERS-square-story-ja': 1921.021276595745,
  'SERIES_WHERE_LIGHT_LINGERS-portrait-story-en': 1921.021276595745,
};

/**
 * Three profiles times four outputs make 12 cards. An adaptive series has them in three languages,
 * so 36; the artwork of the others does not depend on the language, so English alone is enough.
 */
const cardsOf = (theme: SeriesTheme) =>
  PROFILES.flatMap((profile) =>
    OUTPUTS.flatMap((output) =>
      (theme.adaptive ? ['zh-CN', 'en', 'ja'] : ['en']).map((language) => ({
        profile,
        output,
        language,
        variant: getThemeVariant(theme, profile.aspect, output.ratio, language),
      })),
    ),
  );
type Card = ReturnType<typeof cardsOf>[number];

const bottomOf = ({ y, height }: ThemeRect) => y + height;

/**
 * Touching the card's edge still counts as inside.
 */
const liesInside = (slot: ThemeRect, size: { width: number; height: number }) =>
  slot.x >= 0 && slot.y >= 0 && slot.x + slot.width <= size.width && bottomOf(slot) <= size.height;

function expectBetween(value: number, least: number, most: number, message: string) {
  expect(value, message).toBeGreaterThanOrEqual(least);
  expect(value, message).toBeLessThanOrEqual(most);
}

/**
 * Checks an adaptive card against its row in `BAKED`. A new adaptive series needs a row there,
 * since without one the expected file name starts with "undefined" and cannot match.
 */
function expectBaked(theme: SeriesTheme, { profile, output, language, variant }: Card) {
  const { id, photo, height, date = ZERO_RECT, brand = ZERO_RECT, stamp = ZERO_RECT } = variant;
  const [stem, fromX = 0, toX = 0, dateWidth = 0, dateHeight = 0] = BAKED[theme.key] ?? [];
  const name = `${stem}-${profile.name}-${output.name}-${language}`;
  // The expected stamp is 132 square, starts 42 before the brand's right end and is centred on the
  // brand's height, as 66 is half of 132. The minimum keeps it on the card: at a height of 1080 it
  // starts at 940 at the latest and ends 8 above the bottom edge.
  expect(variant, id).toMatchObject({
    height: expect.closeTo(IRREGULAR_HEIGHTS[id] ?? output.bakedHeight, 9),
    date: nearRect(date.x, variant.signatureY, dateWidth, dateHeight),
    stamp: nearRect(
      brand.x + brand.width - 42,
      Math.min(brand.y + brand.height / 2 - 66, height - 140),
      132,
      132,
    ),
    frame: { file: `${name}.png` },
    thumbnail: { file: `${name}-thumb.png` },
    bakedText: true,
    title: ZERO_RECT,
    greeting: ZERO_RECT,
  });
  // The match above takes `date.x` from the variant itself, so this is the real check of the
  // date's horizontal place.
  expectBetween(date.x, fromX, toX, id);
  // In pixels, the photo is between 475.2 and 955.8 wide.
  expectBetween(photo.width / 1080, 0.44, 0.885, id);
  expect(date.y - bottomOf(photo), id).toBeGreaterThanOrEqual(31.7);
  expect(stamp.y, id).toBeGreaterThan(bottomOf(photo));
  // The tighter limits below hold for this one series, whose photo must be centred on the card to
  // within 1.1 pixels of 540.
  if (theme.key !== 'SERIES_WHERE_LIGHT_LINGERS') return;
  expectBetween(photo.x + photo.width / 2, 538.9, 541.1, id);
  expectBetween(photo.width, 523.63, 853.66, id);
  expectBetween(stamp.x, 545.6, 582.06, id);
  expectBetween(height - date.y, 53, 89, id);
}

/**
 * Only the story output is higher than 1500, so it alone expects the larger date box.
 * `dynamicBrand` must be true on exactly the one card named here and false on the rest.
 */
function expectCollection(theme: SeriesTheme, { output, variant }: Card) {
  const { id, photo, frame } = variant;
  expect(variant, id).toMatchObject({
    height: output.height,
    aperture: photo,
    photoMatte: theme.background,
    thumbnail: frame,
    date: {
      y: variant.signatureY,
      ...(output.height > 1500 ? { width: 240, height: 54 } : { width: 200, height: 42 }),
    },
    dynamicBrand: id === 'SERIES_JOY_STRIDE-classic-square',
    artworkFit: 'contain',
    bakedText: true,
    hideMascot: true,
  });
}

/**
 * The theme goes unused, but the three checks are called through one variable and so take the same
 * arguments.
 */
function expectFramed(_theme: SeriesTheme, { output, variant }: Card) {
  const { id, photo, title, greeting, brand, date = ZERO_RECT } = variant;
  const signatureY = bottomOf(photo) + 24;
  expect(variant, id).toMatchObject({ height: output.height, signatureY });
  // A precision of -0.01 allows a difference of just over half a pixel, 10 ** 0.01 / 2 or about
  // 0.512. A width rounded to a whole pixel passes, even when it was rounded from exactly one
  // half.
  expect(brand, id).toEqual(
    rect(photo.x, signatureY, expect.closeTo(0.42 * photo.width, -0.01), 42),
  );
  expect(date.x + date.width, id).toBe(photo.x + photo.width);
  expect(bottomOf(title), id).toBeLessThan(photo.y);
  expect(greeting.y, id).toBeGreaterThan(bottomOf(date));
  // One assertion for two rules: a framed card has neither a thumbnail of its own nor the baked
  // flag.
  expect(variant.thumbnail ?? variant.bakedText, id).toBeUndefined();
}

/** The artwork must be transparent over the photo and nowhere else, and light under the date. */
async function expectArtworkFits({ id, frame, photo, date = ZERO_RECT, width }: ThemeVariant) {
  // The indexes below step by 4, so the decoded picture must have four channels, with alpha as the
  // last.
  const { data, info } = await sharp(`${FOLDER}/${frame.file}`)
    .raw()
    .toBuffer({ resolveWithObject: true });
  // Converts variant pixels to file pixels, as the file may have another resolution.
  const scale = info.width / width;
  let [first, last, open] = [-1, 0, 0];
  for (let pixel = 0; pixel < info.width * info.height; pixel++) {
    // Anything short of full opacity counts as open, so a soft edge around the window belongs to
    // it too.
    if (data[4 * pixel + 3] === 255) continue;
    if (first < 0) first = pixel;
    last = pixel;
    open++;
  }
  // Pixels are scanned row by row, so in a rectangular window the first open one is the top left
  // corner and the last the bottom right. The added 1 makes right and bottom exclusive. In a file
  // 1000 wide, first 20010 and last 30049 give left 10, top 20, right 50 and bottom 31.
  const [left, top] = [first % info.width, Math.floor(first / info.width)];
  const [right, bottom] = [(last % info.width) + 1, Math.floor(last / info.width) + 1];
  // How far the photo reaches under the artwork on each side, in file pixels. A negative value
  // would be a gap between photo and frame.
  const overlaps = [
    left - photo.x * scale,
    top - photo.y * scale,
    (photo.x + photo.width) * scale - right,
    bottomOf(photo) * scale - bottom,
  ];
  for (const overlap of overlaps) expectBetween(overlap, 0.5, 3, id);
  // The open pixels must fill the rectangle between the corners, 40 * 11 = 440 in the example
  // above. One hole elsewhere, or one opaque speck inside, breaks the equality.
  expect(open, id).toBe((right - left) * (bottom - top));

  // The row is rounded before it is multiplied by the width; otherwise the index could land in the
  // middle of another row.
  const row = Math.round((date.y + date.height / 2) * scale) * info.width;
  // Samples the green channel at five points along the middle of the date. The narrowest baked
  // date box is 135 wide and reaches 67.5 to each side, so offsets of 60 stay within it. A point
  // beyond the data reads as 0 and fails the test.
  const greens = [-60, -30, 0, 30, 60].map(
    (dx) => data[4 * (row + Math.round((date.x + date.width / 2 + dx) * scale)) + 1] ?? 0,
  );
  expect(Math.min(...greens), id).toBeGreaterThan(180);
}

describe.each(SERIES_THEMES.map((theme) => [theme.key, theme] as const))('%s', (_key, theme) => {
  test('every card keeps the rules of its kind and fits its artwork', {
    timeout: 60_000,
  }, async () => {
    // The order matters only in that whatever is neither adaptive nor pro is taken for a complete
    // collection.
    const expectKind = theme.adaptive ? expectBaked : theme.pro ? expectFramed : expectCollection;
    for (const card of cardsOf(theme)) {
      const { id, width, photo, title, greeting, brand, name, date, stamp } = card.variant;
      expect(width, id).toBe(1080);
      // Framed cards have whole pixels, so their ratio is exact only to a pixel.
      expect(Math.abs(photo.height * card.profile.aspect - photo.width), id).toBeLessThan(
        theme.pro ? 1 : 1e-9,
      );
      // Optional slots that a variant leaves out are replaced by `ZERO_RECT`.
      for (const slot of [photo, title, greeting, brand, name, date, stamp])
        expect(liesInside(slot ?? ZERO_RECT, card.variant), id).toBe(true);
      expectKind(theme, card);
      await expectArtworkFits(card.variant);
    }
  });
});

test('the fallback layouts have the title above the window and the other texts below it', () => {
  // Each adaptive series contributes its own layout and one for each of its outputs; the other
  // series contribute none.
  const layouts = SERIES_THEMES.flatMap(({ key, adaptive, outputs = {} }) =>
    adaptive
      ? [adaptive, ...Object.values(outputs).map((output) => output.adaptive)].map((layout) => ({
          key,
          ...layout,
        }))
      : [],
  );
  // Without the count, an empty list would pass the loop below unchecked.
  expect(layouts).toHaveLength(36);
  for (const { key, width, height, photo, title, greeting, brand, date } of layouts) {
    const id = `${key} ${width}`;
    for (const slot of [title, greeting, brand, date])
      expect(liesInside(slot, { width, height }), id).toBe(true);
    // The smaller of the two side margins must be positive, so the window touches neither side of
    // the card.
    expect(Math.min(photo.x, width - photo.x - photo.width), id).toBeGreaterThan(0);
    expect(bottomOf(title), id).toBeLessThanOrEqual(photo.y);
    expect(Math.min(greeting.y, brand.y, date.y), id).toBeGreaterThanOrEqual(bottomOf(photo));
  }
});

test('every file has the size and digest that its record states, and no two are alike', () => {
  const variants = SERIES_THEMES.flatMap(cardsOf).map(({ variant }) => variant);
  // Nine adaptive series with 36 cards and four others with 12 make 324 + 48 = 372. Adding a
  // series, shape or language changes this number.
  expect(new Set(variants.map(({ id }) => id)).size).toBe(372);
  const records: ThemeAsset[] = [
    ...variants.flatMap(({ frame, thumbnail = frame }) => [frame, thumbnail]),
    ...SERIES_THEMES.flatMap((theme) => [
      theme.frame,
      theme.thumbnail,
      theme.cover,
      theme.coverThumbnail,
    ]),
    ...SERIES_THEMES.flatMap(({ outputs = {} }) =>
      Object.values(outputs).map(({ frame }) => frame),
    ),
    ...Object.values(bookCovers),
  ];
  // Many records name the same file, for example a collection's frame and thumbnail, so each file
  // is read only once.
  const files = new Map(records.map((record) => [record.file, record]));
  for (const { file, bytes, sha256 } of files.values()) {
    const content = readFileSync(`${FOLDER}/${file}`);
    expect(file).toMatch(/^[\w-]+\.(png|jpg)$/);
    expect([content.length, createHash('sha256').update(content).digest('hex')], file).toEqual([
      bytes,
      sha256,
    ]);
  }
  // Counts digests over all records, not just those kept in the map. Two files with equal content
  // make the count too small, and two records that disagree about one file make it too large.
  expect(new Set(records.map(({ sha256 }) => sha256)).size).toBe(files.size);
});

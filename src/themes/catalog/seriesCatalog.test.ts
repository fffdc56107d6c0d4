/*
 * Checks how the framed, adaptive and collection records are merged into one ordered catalogue,
 * and which pictures and signature line each kind takes over. Most tests read the catalogue built
 * from the shipped tables, and one builds its own from a made-up set of collections. The language
 * preference is shared state, so it is reset after each test.
 */
import { afterEach, expect, test } from 'vitest';
import { loadDictionary } from '../../localization/dictionaries.ts';
import { setActiveLanguagePreference } from '../../localization/languages.ts';
import { ADAPTIVE_SERIES_THEMES } from './adaptiveSeries.ts';
import { COMPLETE_COLLECTION_THEMES, type CompleteCollectionTheme } from './completeCollections.ts';
import {
  buildSeriesCatalog,
  getAvailableSeriesThemes,
  getSeriesTheme,
  SERIES_THEMES,
} from './seriesCatalog.ts';
import { SERIES_THEME_KEYS } from './seriesKeys.ts';

const joy = COMPLETE_COLLECTION_THEMES.SERIES_JOY_STRIDE as CompleteCollectionTheme;

afterEach(() => setActiveLanguagePreference('system'));

test('the catalogue holds every key in order, and callers get a copy to sort', () => {
  // reverse() works in place, so a shared list would come out reordered in the checks below.
  getAvailableSeriesThemes().reverse();
  // The key list is written by hand while the catalogue's order is computed. A new series
  // therefore needs its key at the place where the sort puts it.
  expect(SERIES_THEMES.map(({ key }) => key)).toEqual(SERIES_THEME_KEYS);
  expect(getAvailableSeriesThemes()).toEqual(SERIES_THEMES);
  // "constructor" is a name that every plain object inherits, so a lookup by property would find
  // something for it.
  for (const key of ['', 'POLAROID', 'constructor']) expect(getSeriesTheme(key)).toBeUndefined();
});

test('further collections are placed by priority, and a preview replaces their thumbnails', () => {
  const preview = { file: 'preview.png', bytes: 1, sha256: '0'.repeat(64) };
  // One record serves under four keys, so only the key can decide the place. The unranked key
  // comes first here to show that the input order doesn't put it ahead of ranked ones.
  const catalog = buildSeriesCatalog({
    SERIES_UNRANKED: joy,
    SERIES_FIELD_COORDINATES: joy,
    SERIES_JOY_STRIDE: joy,
    SERIES_BEACH: { ...joy, preview },
  });
  // Framed series lead because of `pro`. The adaptive series and the unranked collection share the
  // lowest priority, and the stable sort keeps them in the order in which they were joined.
  expect(catalog.map(({ key }) => key)).toEqual([
    'SERIES_MOON_ARCHIVE',
    'SERIES_OSMANTHUS_LETTER',
    'SERIES_BEACH',
    'SERIES_JOY_STRIDE',
    ...Object.keys(ADAPTIVE_SERIES_THEMES),
    'SERIES_UNRANKED',
  ]);
  expect(catalog[2]).toMatchObject({ thumbnail: preview, coverThumbnail: preview });
});

// After the key come the signature line, frame, thumbnail and cover. Without a preview, a
// collection takes its thumbnail from the square card and the rest from the portrait one.
test.each([
  [
    'SERIES_MOON_ARCHIVE',
    874,
    'moon-archive-frame.png',
    'moon-archive-thumb.jpg',
    'moon-archive-cover.jpg',
  ],
  [
    'SERIES_JOY_STRIDE',
    1243,
    'six-v1-joy-stride-portrait-portrait.png',
    'six-v1-joy-stride-square-square.png',
    'six-v1-joy-stride-portrait-portrait.png',
  ],
  [
    'SERIES_SEA_LETTER',
    1283,
    'six-v1-sea-letter-portrait-portrait-outer.png',
    'six-v1-sea-letter-square-square.png',
    'six-v1-sea-letter-portrait-portrait-outer.png',
  ],
  [
    'SERIES_POCKET_COLLECTION',
    1190,
    'adaptive-v1-pocket-collection.png',
    'adaptive-v1-pocket-collection-thumb.jpg',
    'adaptive-v1-pocket-collection.png',
  ],
])('%s takes its signature line and pictures from its main layout', (key, ...expected) => {
  const theme = getSeriesTheme(key);
  expect([theme?.signatureY, theme?.frame.file, theme?.thumbnail.file, theme?.cover.file]).toEqual(
    expected,
  );
});

test("a framed series' title follows the language", async () => {
  // The title is read synchronously below, so the Japanese dictionary has to be loaded first. The
  // same record is then read twice, which shows that the title isn't fixed when the record is
  // fetched.
  await loadDictionary('ja');
  const moon = getSeriesTheme('SERIES_MOON_ARCHIVE');
  setActiveLanguagePreference('ja');
  expect(moon?.title).toBe('月明かりの記録');
  setActiveLanguagePreference('en');
  expect(moon?.title).toBe('Moonlight Archive');
});

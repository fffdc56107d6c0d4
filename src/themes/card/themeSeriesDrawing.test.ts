import { afterEach, expect, test, vi } from 'vitest';
import { themeAssetPath } from '../../downloads/themeAsset.ts';
import type { Group, Warp } from '../../drawing/drawing.ts';
import { boxOf, placedNodes } from '../../drawing/testing/placedNodes.ts';
import type { StoredPhoto } from '../../state/storedPhoto.ts';
import { photo } from '../../state/testing.ts';
import { getThemePalette } from '../../state/themePalettes.ts';
import { DEFAULT_WATERMARK_PREFERENCES } from '../../state/watermarkPreferences.ts';
import { getThemeVariant } from '../catalog/getThemeVariant.ts';
import { getSeriesTheme } from '../catalog/seriesCatalog.ts';
import type { SeriesTheme } from '../catalog/seriesTheme.ts';
import type { ThemeVariant } from '../catalog/themeVariant.ts';
import { findPhotoVariant } from './photoVariant.ts';
import { getThemePhotoViewport } from './themePhoto.ts';
import { themeSeriesDrawing } from './themeSeriesDrawing.ts';

const appearance = {
  themePalette: getThemePalette('girl'),
  watermarkPreferences: DEFAULT_WATERMARK_PREFERENCES,
};
const createdAt = new Date(2026, 6, 24, 14, 5).getTime();
const series = (key: string) => getSeriesTheme(`SERIES_${key}`) as SeriesTheme;
const rect = (x: number, y: number, width: number, height: number) => ({ x, y, width, height });

function draw(key: string, changes: Partial<ThemeVariant> = {}, more: Partial<StoredPhoto> = {}) {
  const theme = series(key);
  const variant = { ...getThemeVariant(theme, 1, 'PORTRAIT_3_4'), ...changes };
  return themeSeriesDrawing({
    theme,
    variant,
    photo: photo('1', { createdAt, ...more }),
    appearance,
  });
}

afterEach(() => vi.restoreAllMocks());

const own = { watermark_isCustomWatermarkEnabled: true };
const moon = ['Moonlight Archive', 'Together under the same moon'];

test.each<
  [string, Partial<ThemeVariant>, Partial<StoredPhoto>, texts: string[], hasStamp: boolean]
>([
  ['MOON_ARCHIVE', {}, {}, [...moon, 'Vesklume', '07/24/26 14:05'], false],
  [
    'MOON_ARCHIVE',
    {},
    { ...own, watermark_customAppName: '  ', watermark_showDate: false },
    [...moon, 'Vesklume'],
    false,
  ],
  ['MOON_ARCHIVE', {}, { watermark_isCustomWatermarkEnabled: false }, moon, false],
  ['NEON_SLICES', {}, {}, ['07/24/26'], true],
  [
    'NEON_SLICES',
    { dynamicBrand: true },
    { ...own, watermark_customAppName: ' Mia ', watermark_showMascot: false },
    ['Mia', '07/24/26'],
    false,
  ],
  ['NEON_SLICES', { hideMascot: true }, {}, ['07/24/26'], false],
])('%s with %o signs a photo with %o', (key, changes, more, texts, hasStamp) => {
  const drawing = draw(key, changes, more);
  expect(placedNodes(drawing, 'text').map(({ text }) => text)).toEqual(texts);
  expect(JSON.stringify(drawing).includes('"circle"')).toBe(hasStamp);
});

test.each([
  ['COSMIC_PLAYGROUND', 'en', true],
  ['WHERE_LIGHT_LINGERS', 'en', true],
  ['WHERE_LIGHT_LINGERS', 'zh-CN', true],
  ['WHERE_LIGHT_LINGERS', 'ja', false],
  ['AUTUMN_CINEMA', 'en', false],
])('the stamp of the square %s card in %s makes way for the date: %s', (key, language, moves) => {
  const variant = getThemeVariant(series(key), 1, 'SQUARE_1_1', language);
  const stampLeft = (more?: Partial<StoredPhoto>) =>
    3 * ((draw(key, variant, more).children[2] as Group).x ?? 0);
  // On the first three cards the date ends near x = 597, and the ring begins 7 inside the stamp's box.
  if (moves) expect(stampLeft() + 7).toBeGreaterThan(597);
  else expect(stampLeft()).toBeCloseTo(variant.stamp?.x ?? 0);
  expect(stampLeft({ ...own, watermark_showDate: false })).toBeCloseTo(variant.stamp?.x ?? 0);
});

test('a text is no larger than its slot allows', () => {
  const title = (height: number) =>
    placedNodes(draw('MOON_ARCHIVE', { title: rect(0, 0, 300, height) }), 'text')[0]?.font.size;
  expect([title(62), title(40)]).toEqual([12, expect.closeTo(10.4)]);
});

test.each([
  [false, false, ['photo', 'artwork', 'decoration']],
  [true, true, ['artwork', 'decoration', 'photo']],
])('with photoAboveArtwork %s and behindPhoto %s', (photoAboveArtwork, behindPhoto, order) => {
  const asset = { file: 'kid.png', sha256: 'a'.repeat(64), bytes: 1 };
  const decoration = {
    asset,
    behindPhoto,
    rect: rect(300, 600, 150, 300),
    crop: rect(100, 0, 100, 200),
    sourceWidth: 400,
    sourceHeight: 200,
  };
  const { children } = draw('NEON_SLICES', { photoAboveArtwork, decoration });
  const pictures = children
    .slice(0, 3)
    .map((node) => placedNodes({ children: [node] }, 'image')[0]);
  expect(
    pictures.map((image) =>
      !image ? 'photo' : image.source === themeAssetPath(asset) ? 'decoration' : 'artwork',
    ),
  ).toEqual(order);
  expect(boxOf(pictures[order.indexOf('decoration')])).toEqual([50, 200, 200, 100]);
});

test('a slice stretches exactly its source over its place', () => {
  const slices = [{ source: rect(100, 50, 200, 50), dest: rect(30, 60, 1200, 75) }];
  const slice = draw('NEON_SLICES', { slices, sourceWidth: 400, sourceHeight: 400 }).children[1];
  expect(slice).toMatchObject({
    clip: rect(10, 20, 400, 25),
    children: [rect(-190, -5, 800, 200)],
  });
});

test('a tilted photo lands on the same points of the artwork at the size of the card', () => {
  const photoTransform = [1, 0.1, 0, 0.0002, -0.1, 1, 0, 0.0001, 0, 0, 1, 0, 170, 172, 0, 1];
  const project = (matrix: readonly number[], x: number, y: number) => {
    const row = (index: number) =>
      (matrix[index] ?? 0) * x + (matrix[index + 4] ?? 0) * y + (matrix[index + 12] ?? 0);
    return [row(0) / row(3), row(1) / row(3)];
  };
  const warp = draw('NEON_SLICES', { photoTransform, aperture: rect(0, 0, 600, 900) })
    .children[0] as Warp;
  const expected = project(photoTransform, 600, 900).map((length) => expect.closeTo(length / 3));
  expect(project(warp.matrix, warp.width, warp.height)).toEqual(expected);
});

test.each<[Partial<StoredPhoto>, box: number[], fit: string]>([
  [{ source: 'camera', viewfinderMode: 'mini' }, [0, 0, 300, 300], 'contain'],
  [{ source: 'imported', customAspectRatio: 0.5 }, [0, 0, 300, 300], 'contain'],
  [{ source: 'imported', customAspectRatio: 0.5, cropOffsetX: 0 }, [75, 0, 150, 300], 'cover'],
  [
    { captureMode: 'dual', secondaryPath: 'front.jpg', dualLayout: 'split-vertical' },
    [0, 75, 300, 150],
    'cover',
  ],
])('the viewport of %o', (more, box, fit) => {
  const viewport = getThemePhotoViewport(photo('1', more), rect(0, 0, 300, 300));
  expect([boxOf(viewport), viewport.fit]).toEqual([box, fit]);
});

test('a missing variant is an answer, not an exception', () => {
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  const incomplete = { ...series('NEON_SLICES'), completeCollection: true };
  expect(findPhotoVariant(incomplete, photo('1'), 'SQUARE_1_1')).toBeUndefined();
});

import { afterEach, expect, test, vi } from 'vitest';
import { themeAssetPath } from '../../downloads/themeAsset.ts';
import type { Group, Text, Warp } from '../../drawing/drawing.ts';
import { layoutText } from '../../drawing/paint/text/layout.ts';
import { boxOf, placedNodes } from '../../drawing/testing/placedNodes.ts';
import type { StoredPhoto } from '../../state/storedPhoto.ts';
import { completePhoto, photo } from '../../state/testing.ts';
import { getThemePalette } from '../../state/themePalettes.ts';
import { DEFAULT_WATERMARK_PREFERENCES } from '../../state/watermarkPreferences.ts';
import { getThemeVariant } from '../catalog/getThemeVariant.ts';
import { getSeriesTheme, SERIES_THEMES } from '../catalog/seriesCatalog.ts';
import type { SeriesTheme } from '../catalog/seriesTheme.ts';
import { type ThemeVariant, ZERO_RECT } from '../catalog/themeVariant.ts';
import { findPhotoVariant } from './photoVariant.ts';
import { scaleRect } from './scaleRect.ts';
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
  ['NEON_SLICES', {}, {}, ['Vesklume', '07/24/26'], true],
  ['NEON_SLICES', {}, { ...own, watermark_showAppName: false }, ['07/24/26'], true],
  [
    'NEON_SLICES',
    {},
    { ...own, watermark_customAppName: ' Mia ', watermark_showMascot: false },
    ['Mia', '07/24/26'],
    false,
  ],
  ['NEON_SLICES', { hideMascot: true }, {}, ['Vesklume', '07/24/26'], false],
  [
    'JOY_STRIDE',
    { dynamicBrand: true, brand: rect(24, 1028, 180, 38) },
    {},
    ['Vesklume', '07/24/26'],
    false,
  ],
])('%s with %o signs a photo with %o', (key, changes, more, texts, hasStamp) => {
  const drawing = draw(key, changes, more);
  expect(placedNodes(drawing, 'text').map(({ text }) => text)).toEqual(texts);
  expect(JSON.stringify(drawing).includes('"circle"')).toBe(hasStamp);
});

test('the stamp lies clear of the name and the date, and keeps its place when there is neither', () => {
  for (const { key } of SERIES_THEMES.filter(({ adaptive }) => adaptive))
    for (const aspect of [1, 0.75, 0.8])
      for (const ratio of ['SQUARE_1_1', 'PORTRAIT_3_4', 'PORTRAIT_4_5', 'STORY_9_16'] as const)
        for (const language of ['en', 'zh-CN', 'ja']) {
          const variant = getThemeVariant(series(key.slice(7)), aspect, ratio, language);
          const { id, name = ZERO_RECT, date: slot = ZERO_RECT, stamp = ZERO_RECT } = variant;
          const stampOf = (more?: Partial<StoredPhoto>) => {
            const { x = 0, y = 0 } = draw(key.slice(7), variant, more).children[2] as Group;
            return { x: 3 * x, y: 3 * y };
          };
          const { x, y } = stampOf();
          expect(x + 132, id).toBeLessThan(variant.width);
          // The ring has a radius of 59 around the middle of the stamp.
          const middle = slot.x + slot.width / 2;
          const date = rect(middle - 55, slot.y + slot.height / 2 - 9, 110, 18);
          for (const text of [name, date]) {
            const [right, bottom] = [text.x + text.width, text.y + text.height];
            const across = x + 66 - Math.min(Math.max(x + 66, text.x), right);
            const down = y + 66 - Math.min(Math.max(y + 66, text.y), bottom);
            expect(Math.hypot(across, down), id).toBeGreaterThan(64);
          }
          const nothing = { ...own, watermark_showDate: false, watermark_showAppName: false };
          expect(stampOf(nothing), id).toEqual({
            x: expect.closeTo(stamp.x),
            y: expect.closeTo(stamp.y),
          });
        }
});

test.each([
  ['Mrs. Lee Album', ['Mrs.', 'Lee']],
  ['小明和小红的相册', [...'小明和小红']],
  ['岚册家庭相册', [...'岚册家']],
  ['岚册家庭相册！', [...'岚册家']],
])('the name %s begins with the line %j, so no letter is alone on the second', (name, first) => {
  const drawing = draw('AUTUMN_CINEMA', {}, { ...own, watermark_customAppName: name });
  const node = placedNodes(drawing, 'text').find(({ text }) => text === name) as Text;
  const ink = { left: 0, top: -1, right: 1, bottom: 0 };
  const width = (run: string) => run.length * (/[ -~]/.test(run) ? 0.55 : 1);
  const { runs } = layoutText(node, { width, ink: () => ink, middle: 0.3 });
  expect(runs.filter(({ y }) => y === runs[0]?.y).map(({ text }) => text)).toEqual(first);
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
  [{ source: 'camera', viewfinderMode: 'mini' }, [37.5, 0, 225, 300], 'cover'],
  [{ source: 'imported', customAspectRatio: 0.5 }, [75, 0, 150, 300], 'cover'],
  [{ viewfinderMode: 'full', sourceAspectRatio: 1.5 }, [0, 50, 300, 200], 'cover'],
  [{ viewfinderMode: 'full' }, [0, 0, 300, 300], 'contain'],
  [
    { captureMode: 'dual', secondaryPath: 'front.jpg', dualLayout: 'split-vertical' },
    [0, 75, 300, 150],
    'cover',
  ],
])('the viewport of %o', (more, box, fit) => {
  const viewport = getThemePhotoViewport(photo('1', more), rect(0, 0, 300, 300));
  expect([boxOf(viewport), viewport.fit]).toEqual([box, fit]);
});

test.each([
  ['card', false],
  ['tile', true],
])(
  'on a %s, a finished card is shown whole, without a second film look and layers',
  (_, fillsSlot) => {
    const theme = series('POCKET_AUTUMN');
    const variant = getThemeVariant(theme, 1);
    const card = completePhoto('1', { renderingMode: 'flattened-card' });
    const drawing = themeSeriesDrawing({ theme, variant, photo: card, appearance, fillsSlot });
    const picture = placedNodes(drawing, 'image').find(({ source }) => source.includes(card.path));
    expect(picture?.fit).toBe('contain');
    expect(boxOf(picture)).toEqual(boxOf(scaleRect(variant.photo, 360 / variant.width)));
    expect(placedNodes(drawing, 'film')).toEqual([]);
    expect(placedNodes(drawing, 'text').map(({ text }) => text)).not.toContain('Hello');
  },
);

test('a missing variant is an answer, not an exception', () => {
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  const incomplete = { ...series('NEON_SLICES'), completeCollection: true };
  expect(findPhotoVariant(incomplete, photo('1'), 'SQUARE_1_1')).toBeUndefined();
});

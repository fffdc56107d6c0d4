/*
 * Checks share cards through the drawing that `shareCardDrawing` returns. `draw` supplies a
 * default style and one photo, so a case names just what it changes. Layout and text are read from
 * the placed nodes, while the backdrop and mascot tests paint the drawing and compare pixels, and
 * the last tests compare it with stored images.
 */
import { readFile } from 'node:fs/promises';
import { describe, expect, test } from 'vitest';
import { expectGolden } from '../../drawing/testing/golden.ts';
import { paintInNode } from '../../drawing/testing/nodeKit.ts';
import { boxOf, placedNodes } from '../../drawing/testing/placedNodes.ts';
import { FILM_PRESETS } from '../../state/filmPresets.ts';
import type { StoredPhoto } from '../../state/storedPhoto.ts';
import { completePhoto, photo } from '../../state/testing.ts';
import { getThemePalette } from '../../state/themePalettes.ts';
import { DEFAULT_WATERMARK_PREFERENCES } from '../../state/watermarkPreferences.ts';
import { DEFAULT_SHARE_STYLE } from '../style/shareStyleSelection.ts';
import { shareCardDrawing } from './shareCardDrawing.ts';
import type { ShareCardContent } from './shareCardOptions.ts';
import { ellipsizeForShare } from './signature/classicStrip.ts';

const appearance = {
  themePalette: getThemePalette('girl'),
  watermarkPreferences: DEFAULT_WATERMARK_PREFERENCES,
};
/**
 * The picture travels inside the path as a data URI, so painting needs no stored photo file.
 * Resolving it from this module keeps the test independent of the working directory.
 */
const path = `data:image/png;base64,${await readFile(new URL('../../drawing/testing/cat.png', import.meta.url), 'base64')}`;
/**
 * Months count from 0, so 6 is July, as in the date that the signature tests expect.
 */
const createdAt = new Date(2026, 6, 24, 14, 5).getTime();

type Style = Partial<ShareCardContent>;

/**
 * `style` is spread last, so a style with its own `photos` replaces the default photo, and `more`
 * then has no effect.
 */
const draw = (style: Style = {}, more: Partial<StoredPhoto> = {}) =>
  shareCardDrawing({
    ...DEFAULT_SHARE_STYLE,
    photos: [photo('1', { path, createdAt, viewfinderMode: 'mini', ...more })],
    appearance,
    ...style,
  });

const textsOf = (...args: Parameters<typeof draw>) =>
  placedNodes(draw(...args), 'text').map(({ text }) => text);

// Boxes are x, y, width and height on the canvas. The second and third rows differ just by the
// default margin of 16, which moves the photo from 18, 16 to 34, 32 and adds 32 to both canvas
// sides. In the full strip, the photo's 402 and a signature of 48 make up the canvas height of
// 450.
test.each<[Style, canvas: number[], photoBox: number[]]>([
  [{}, [360, 450], [58, 35, 244, 325]],
  [{ shareCanvasRatioKey: undefined }, [362, 517], [34, 32, 294, 392]],
  [
    { shareCanvasRatioKey: 'ORIGINAL', paddingHorizontal: 0, paddingVertical: 0 },
    [330, 485],
    [18, 16, 294, 392],
  ],
  [{ shareCanvasRatioKey: 'STORY_9_16' }, [360, 640], [47, 112, 266, 355]],
  [{ shareCardLayoutKey: 'INSTANT_FILM' }, [360, 450], [44, 56.5, 271, 271]],
  [
    { shareCardLayoutKey: 'INSTANT_FILM', shareCanvasRatioKey: 'SQUARE_1_1' },
    [360, 360],
    [60.77, 32, 239, 239],
  ],
  [{ shareCardLayoutKey: 'PHOTO_STRIP' }, [360, 450], [42.5, 20, 275, 366]],
  [{ shareCardLayoutKey: 'PHOTO_STRIP_FULL' }, [360, 450], [0, 0, 360, 402]],
  [
    { shareCardLayoutKey: 'PHOTO_STRIP', shareCanvasRatioKey: 'ORIGINAL' },
    [330, 488],
    [0, 0, 330, 440],
  ],
  [{ shareCardLayoutKey: 'GLASS_BORDERLESS' }, [360, 450], [29, 23.5, 302, 403]],
  [{ shareCardLayoutKey: 'BRAND_GLASS' }, [360, 450], [0, 0, 360, 450]],
  [
    { shareCardLayoutKey: 'BRAND_BORDERLESS_FULL', shareCanvasRatioKey: 'ORIGINAL' },
    [330, 440],
    [0, 0, 330, 440],
  ],
  [{ shareCardLayoutKey: 'SERIES_NEON_SLICES', stripCard: true }, [244, 325], [0, 0, 244, 325]],
])('places the photo for %o', (style, canvas, photoBox) => {
  const drawing = draw(style);
  expect([drawing.width, drawing.height]).toEqual(canvas);
  // Comparing the whole list also fails when a second film node appears.
  expect(placedNodes(drawing, 'film').map(boxOf)).toEqual([photoBox]);
});

test('a "full" photo keeps the shape of its own picture', () => {
  const [box] = placedNodes(draw({}, { viewfinderMode: 'full', sourceAspectRatio: 2 }), 'film');
  // The width of 266 divided by the aspect of 2 gives 133.
  expect([box?.width, box?.height]).toEqual([266, 133]);
});

test('a dual shot has its film look on the card, and none in the blurred backdrop', () => {
  const dual = completePhoto('1', { preset: FILM_PRESETS[1] });
  const drawing = draw({ photos: [dual], shareBackgroundStyleKey: 'BLUR_PHOTO' });
  // A dual shot has two pictures, hence two looks. A film look in the backdrop would add to this
  // list.
  expect(placedNodes(drawing, 'film').map(({ look }) => look.id)).toEqual(['vesk-35', 'vesk-35']);
  // The backdrop is drawn before the card, so the first image is the blurred one, and it uses the
  // composited file.
  expect(placedNodes(drawing, 'image')[0]?.source).toContain('1-both.jpg');
});

test('a flattened card gets no second frame or signature, but keeps the share layers', () => {
  const { overlays } = completePhoto('1');
  // Just the text layers are passed as share layers, while the photo keeps its full set.
  const shareOverlays = overlays?.filter(({ type }) => type === 'text');
  const drawing = draw(
    { shareOverlays, shareThemeKey: 'NIGHT_CONFETTI' },
    { renderingMode: 'flattened-card', overlays },
  );
  expect(drawing.background).toBe('#272C43');
  // The flattened picture is centred: 42 + 276 + 42 is 360, and 20 + 410 + 20 is 450.
  expect(placedNodes(drawing, 'image').map(boxOf)).toEqual([[42, 20, 276, 410]]);
  // The paper and the white signature strip would both be drawn as rectangles, so an empty list
  // rules them out.
  expect(placedNodes(drawing, 'rect')).toEqual([]);
  // Share layers come last, on top of the card, and are placed by fractions of the canvas, not of
  // the card: here 108 and 180.
  expect(drawing.children.at(-1)).toMatchObject({ x: 0.3 * 360, y: 0.4 * 450 });
});

// Each corner is red, green, blue and alpha. The second row shows that a custom colour wins over
// the theme, and the last that a transparent background leaves alpha at 0.
test.each<[Style, corner: number[]]>([
  [{ shareThemeKey: 'CLASSIC_GREY' }, [0xd7, 0xdc, 0xe3, 255]],
  [{ shareThemeKey: 'CORAL_KEEPSAKE', customBackgroundColor: '#102030' }, [0x10, 0x20, 0x30, 255]],
  [{ shareThemeKey: 'BLUE_KEEPSAKE', shareBackgroundStyleKey: 'BLUR_PHOTO' }, [168, 189, 229, 255]],
  [{ transparentBackground: true }, [0, 0, 0, 0]],
])('paints the backdrop of %o', async (style, corner) => {
  const { data } = await paintInNode(draw(style), 90);
  // The first four values are the top left pixel, which the card does not cover. A difference of 2
  // is allowed for rounding when colours are blended.
  for (const [index, value] of corner.entries())
    expect(Math.abs((data[index] as number) - value)).toBeLessThanOrEqual(2);
});

describe('the signature', () => {
  const date = '07/24/26 14:05';
  const unsigned = { watermark_isCustomWatermarkEnabled: false };

  // Switching the watermark off removes both name and date, so a glass signature without a caption
  // has nothing to show and loses its glass too. The classic signature cuts a caption of 30
  // letters to 24 and adds dots, while the borderless brand one keeps it whole.
  test.each<[Style, Partial<StoredPhoto>, texts: string[], glassLayers: number]>([
    [{}, {}, ['Vesklume', date], 0],
    [{}, { ...unsigned, caption: 'x'.repeat(30) }, [`${'x'.repeat(24)}...`], 0],
    [{ shareCardLayoutKey: 'GLASS_BORDERLESS' }, { caption: 'Hi' }, ['Vesklume', date, 'Hi'], 2],
    [{ shareCardLayoutKey: 'GLASS_BORDERLESS' }, unsigned, [], 0],
    [{ shareCardLayoutKey: 'BRAND_FROSTED_GLASS' }, {}, [date], 2],
    [
      { shareCardLayoutKey: 'BRAND_BORDERLESS' },
      { ...unsigned, caption: 'x'.repeat(30) },
      ['x'.repeat(30)],
      0,
    ],
  ])('of %o with %o', (style, more, texts, glassLayers) => {
    expect(textsOf(style, more)).toEqual(texts);
    expect(placedNodes(draw(style, more), 'glass')).toHaveLength(glassLayers);
  });

  // In the first case the limit of 24 falls between the two UTF-16 units of the wave, and in the
  // second inside a family joined from four emoji. Both times the whole emoji has to go.
  test('a caption is never cut inside an emoji', () => {
    expect(ellipsizeForShare(`${'a'.repeat(23)}🌊`, 24)).toBe(`${'a'.repeat(23)}...`);
    expect(ellipsizeForShare(`${'a'.repeat(20)}👨‍👩‍👧‍👦`, 24)).toBe(`${'a'.repeat(20)}...`);
  });

  test('a long name and caption change nothing from the mascot on', async () => {
    // Name and caption grow together, so one comparison covers both lines of text.
    const named = (name: string) =>
      paintInNode(
        draw(
          {},
          {
            watermark_isCustomWatermarkEnabled: true,
            watermark_customAppName: name,
            caption: name,
          },
        ),
        360,
      );
    const [short, long] = [await named('W'), await named('W'.repeat(20))];
    const columns = new Set<number>();
    // The data holds four values per pixel in rows of 360 pixels. Index 2000 is pixel 500, which
    // lies in column 140.
    for (const [index, value] of long.data.entries())
      if (value !== short.data[index]) columns.add(Math.floor(index / 4) % 360);
    const mascotLeft = 180 - 39.38 / 2;
    // The lower bound proves that the long text really comes close to the mascot. Without it, text
    // cut far too early would pass as well. It also fails if the two pictures are identical, since
    // the maximum of no columns is -Infinity.
    expect(Math.max(...columns)).toBeGreaterThan(mascotLeft - 15);
    expect(Math.max(...columns)).toBeLessThanOrEqual(mascotLeft);
  });

  const layouts = [
    'POLAROID',
    'PHOTO_STRIP',
    'GLASS_BORDERLESS',
    'BRAND_GLASS_FULL',
    'BRAND_BORDERLESS',
  ] as const;
  // Five layouts with a very wide and a very tall photo give ten tests, and each one runs on a
  // free and on a square canvas.
  test.each(layouts.flatMap((layout) => [20, 0.05].map((aspect) => [layout, aspect] as const)))(
    'of %s stays within the width of a photo of aspect %d, and on the canvas',
    (shareCardLayoutKey, customAspectRatio) => {
      for (const shareCanvasRatioKey of ['ORIGINAL', 'SQUARE_1_1'] as const) {
        const drawing = draw({ shareCardLayoutKey, shareCanvasRatioKey }, { customAspectRatio });
        // The photo's own box sets the limits, because an extreme aspect leaves it much narrower
        // than the canvas.
        const [left = 0, , width = 0] = boxOf(placedNodes(drawing, 'film')[0]);
        for (const { x, y } of [
          ...placedNodes(drawing, 'text'),
          ...placedNodes(drawing, 'glass'),
        ]) {
          expect(x).toBeGreaterThanOrEqual(left);
          expect(x).toBeLessThan(left + width);
          expect(y).toBeGreaterThan(0);
          expect(y).toBeLessThan(drawing.height);
        }
      }
    },
  );
});

// The mascot and the brand mark are left out, because their artwork may change.
test.each<[string, Style]>([
  ['frosted-on-botanical', { frameThemeKey: 'FROSTED_GLASS', shareThemeKey: 'SAGE_BOTANICAL' }],
  [
    'glass-on-blur',
    { shareCardLayoutKey: 'GLASS_BORDERLESS', shareBackgroundStyleKey: 'BLUR_PHOTO' },
  ],
])('a share card looks as it did: %s', async (name, style) => {
  const more = {
    caption: 'A quiet evening',
    watermark_isCustomWatermarkEnabled: true,
    watermark_showMascot: false,
  };
  // The case name is also the name of the stored image, so renaming a case means renaming its
  // file.
  await expectGolden(draw(style, more), 240, new URL(`./golden/${name}.png`, import.meta.url));
});

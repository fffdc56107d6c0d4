// The samples of the share card page, by section.
import { SHARE_CANVAS_RATIO_OPTIONS } from '../../src/card/canvasRatios.ts';
import { FRAME_TEXTURES, FRAME_THEMES } from '../../src/film/frameStyleTable.ts';
import type { ShareCardContent } from '../../src/share/card/shareCardOptions.ts';
import {
  COLLAGE_STYLES,
  getAvailableCollageStyleOptions,
} from '../../src/share/style/collageStyles.ts';
import {
  getShareStylePresetConfig,
  SHARE_STYLE_PRESETS,
} from '../../src/share/style/shareStylePresets.ts';
import { DEFAULT_SHARE_STYLE } from '../../src/share/style/shareStyleSelection.ts';
import { SHARE_THEMES } from '../../src/share/style/shareThemes.ts';
import { FILM_PRESETS } from '../../src/state/filmPresets.ts';
import type { StoredPhoto } from '../../src/state/storedPhoto.ts';
import { SERIES_THEME_KEYS } from '../../src/themes/catalog/seriesKeys.ts';

/**
 * The name serves as caption, as the value of the `name` filter and as React key on the page, so
 * it must be unique within its section.
 */
export type Sample = ShareCardContent & { name: string };

/**
 * `as const` keeps the literal names, so each one is checked against the type of
 * `shareCardLayoutKey` where it is used.
 */
const LAYOUTS = [
  'POLAROID',
  'POLAROID_SQUARE',
  'INSTANT_FILM',
  'PHOTO_STRIP',
  'PHOTO_STRIP_FULL',
  'GLASS_BORDERLESS',
  'GLASS_BORDERLESS_FULL',
  'BRAND_GLASS',
  'BRAND_GLASS_FULL',
  'BRAND_FROSTED_GLASS',
  'BRAND_FROSTED_GLASS_FULL',
  'BRAND_BORDERLESS',
  'BRAND_BORDERLESS_FULL',
] as const;
/** One layout for each way of signing. */
const SIGNED_LAYOUTS = [
  'POLAROID',
  'INSTANT_FILM',
  'PHOTO_STRIP',
  'GLASS_BORDERLESS',
  'BRAND_GLASS',
  'BRAND_BORDERLESS',
] as const;

/**
 * `Object.keys` is typed as plain strings; the cast restores the literal keys, which holds as long
 * as a table has no keys beyond its type.
 */
const keysOf = <Key extends string>(table: Record<Key, unknown>) => Object.keys(table) as Key[];

/** `pictures` are addresses; the samples use them in turn. */
export function shareCardSamples(pictures: readonly string[]): Record<string, Sample[]> {
  // There must be at least one picture, or the remainder has no value. The first round of pictures
  // uses the first preset; with three pictures, index 3 shows the first picture again, but with
  // preset 3 (modulo their number). The seed depends on the index alone, so it is the same on each
  // run. The date is built in local time and reads 14:05 on 24 July in any time zone.
  const photo = (index: number, more?: Partial<StoredPhoto>): StoredPhoto => ({
    id: `photo-${index}`,
    path: pictures[index % pictures.length] as string,
    preset: FILM_PRESETS[
      index < pictures.length ? 0 : index % FILM_PRESETS.length
    ] as StoredPhoto['preset'],
    effectSeed: 737 + index,
    source: 'imported',
    viewfinderMode: 'mini',
    cropScale: 1,
    createdAt: new Date(2026, 6, 24, 14, 5).getTime(),
    ...more,
  });
  // The index is wrapped before `photo` sees it, so it stays below the number of pictures and the
  // first preset is used. With three pictures, index 4 gives `photo-1`. `style` is spread last and
  // wins over the defaults.
  const single = (
    name: string,
    index: number,
    style: Partial<ShareCardContent>,
    more?: Partial<StoredPhoto>,
  ): Sample => ({
    name,
    ...DEFAULT_SHARE_STYLE,
    photos: [photo(index % pictures.length, more)],
    ...style,
  });
  // The index is not wrapped here, so repeated pictures still get their own id and seed. The count
  // leads the name, because one style occurs with several counts in the same section.
  const collage = (name: string, count: number, style: Partial<ShareCardContent>): Sample => ({
    name: `${count} ${name}`,
    ...DEFAULT_SHARE_STYLE,
    photos: Array.from({ length: count }, (_, index) => photo(index)),
    layout: 9,
    ...style,
  });
  // Gives six samples, one for each signed layout, which take the pictures in turn. `style` comes
  // after the layout key and could replace it.
  const signed = (name: string, more: Partial<StoredPhoto>, style?: Partial<ShareCardContent>) =>
    SIGNED_LAYOUTS.map((key, index) =>
      single(`${name} ${key}`, index, { shareCardLayoutKey: key, ...style }, more),
    );

  // `layouts` crosses each picture with each layout, 3 × 13 = 39 cards for three pictures. `pairs`
  // goes through the whole table of collage styles, while the larger collages ask which styles are
  // available for their count. The GRID pairs pass no collage style and so rest on the default
  // one. In `awkward`, the ratios 20 and 0.4 push the crop to extremes, and the dual samples take
  // the second picture as their inset.
  return {
    layouts: pictures.flatMap((_, index) =>
      LAYOUTS.map((key) => single(`${key} ${index + 1}`, index, { shareCardLayoutKey: key })),
    ),
    ratios: (['ORIGINAL', ...SHARE_CANVAS_RATIO_OPTIONS.map(({ key }) => key)] as const).flatMap(
      (key) => signed(key, {}, { shareCanvasRatioKey: key }),
    ),
    frames: [
      ...keysOf(FRAME_THEMES).map((key, index) => single(key, index, { frameThemeKey: key })),
      ...keysOf(FRAME_TEXTURES).map((key, index) => single(key, index, { frameTextureKey: key })),
    ],
    backdrops: [
      ...keysOf(SHARE_THEMES).map((key, index) => single(key, index, { shareThemeKey: key })),
      ...(['CLEAN', 'SOFT_GRADIENT', 'BLUR_PHOTO', 'GRID', 'PAPER'] as const).map((key) =>
        single(key, 0, { shareBackgroundStyleKey: key }),
      ),
    ],
    presets: keysOf(SHARE_STYLE_PRESETS).map((key, index) =>
      single(key, index, getShareStylePresetConfig(key)),
    ),
    pairs: [
      ...keysOf(COLLAGE_STYLES).map((key) => collage(key, 2, { collageStyleKey: key })),
      ...SIGNED_LAYOUTS.map((key) =>
        collage(`PIP ${key}`, 2, { collageStyleKey: 'PIP', shareCardLayoutKey: key }),
      ),
      ...SIGNED_LAYOUTS.map((key) => collage(`GRID ${key}`, 2, { shareCardLayoutKey: key })),
    ],
    collages: [3, 4, 5, 6, 7, 8, 9].flatMap((count) =>
      getAvailableCollageStyleOptions(count).map(({ key }) =>
        collage(key, count, { collageStyleKey: key }),
      ),
    ),
    borderlessCollages: [2, 3, 5, 9].flatMap((count) =>
      getAvailableCollageStyleOptions(count).flatMap(({ key }) =>
        (['PHOTO_STRIP', 'PHOTO_STRIP_FULL'] as const).map((layout) =>
          collage(`${key} ${layout}`, count, { collageStyleKey: key, shareCardLayoutKey: layout }),
        ),
      ),
    ),
    awkward: [
      ...signed('long texts', {
        caption: 'A long afternoon by the harbour wall',
        watermark_isCustomWatermarkEnabled: true,
        watermark_customAppName: 'Wilhelmina Wondersmw',
      }),
      ...signed('emoji', { caption: '海辺の午後 🌊👨‍👩‍👧‍👦🎈🎈🎈🎈🎈🎈' }),
      ...signed('panorama', { customAspectRatio: 20 }, { shareCanvasRatioKey: 'ORIGINAL' }),
      ...signed('tall', { customAspectRatio: 0.4 }, { shareCanvasRatioKey: 'SQUARE_1_1' }),
      ...signed('dual', {
        captureMode: 'dual',
        dualLayout: 'picture-in-picture',
        secondaryPath: pictures[1],
      }),
    ],
    series: SERIES_THEME_KEYS.map((key, index) => single(key, index, { shareCardLayoutKey: key })),
  };
}

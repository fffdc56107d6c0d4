// Fits one artwork to any card size and photo shape by nine-slice scaling: the edges of the photo
// window cut the artwork into three columns and three rows, and each is stretched on its own.
import type { ThemeRect, VariantSlice } from './themeVariant.ts';

/** The geometry of one artwork, in its pixels. The photo window has a margin on all four sides. */
export interface AdaptiveThemeLayout {
  width: number;
  height: number;
  photo: ThemeRect;
  title: ThemeRect;
  greeting: ThemeRect;
  brand: ThemeRect;
  date: ThemeRect;
}

/** Along one axis: the start, the two edges of the photo, and the end. */
type Stops = readonly [number, number, number, number];
interface Axis {
  source: Stops;
  dest: Stops;
}

const MAX_PHOTO_WIDTH_SHARE = 0.86;
const BANDS = [0, 1, 2] as const;
type Band = (typeof BANDS)[number];

export function layoutAdaptiveTheme(
  adaptive: AdaptiveThemeLayout,
  photoAspect: number,
  outputWidth: number,
  outputHeight: number,
) {
  const window = adaptive.photo;
  const scale = outputWidth / adaptive.width;
  const availableHeight = outputHeight - (adaptive.height - window.height) * scale;
  const width = Math.min(
    MAX_PHOTO_WIDTH_SHARE * outputWidth,
    window.width * scale,
    availableHeight * photoAspect,
  );
  const height = width / photoAspect;
  // The margins keep the proportion that they have in the artwork.
  const x = ((outputWidth - width) * window.x) / (adaptive.width - window.width);
  const y = ((outputHeight - height) * window.y) / (adaptive.height - window.height);

  const columns: Axis = {
    source: [0, window.x, window.x + window.width, adaptive.width],
    dest: [0, x, x + width, outputWidth],
  };
  const rows: Axis = {
    source: [0, window.y, window.y + window.height, adaptive.height],
    dest: [0, y, y + height, outputHeight],
  };

  function mapRect(rect: ThemeRect): ThemeRect {
    const [left, top] = [mapAlong(columns, rect.x), mapAlong(rows, rect.y)];
    const right = mapAlong(columns, rect.x + rect.width);
    const bottom = mapAlong(rows, rect.y + rect.height);
    return { x: left, y: top, width: right - left, height: bottom - top };
  }

  const slices = BANDS.flatMap((row) =>
    BANDS.filter((column) => row !== 1 || column !== 1).map(
      (column): VariantSlice => ({
        source: cellOf(columns.source, rows.source, column, row),
        dest: cellOf(columns.dest, rows.dest, column, row),
      }),
    ),
  );

  return {
    photo: { x, y, width, height },
    title: mapRect(adaptive.title),
    greeting: mapRect(adaptive.greeting),
    brand: mapRect(adaptive.brand),
    date: mapRect(adaptive.date),
    slices,
    sourceWidth: adaptive.width,
    sourceHeight: adaptive.height,
  };
}

const lengthOf = (stops: Stops, band: Band) => stops[(band + 1) as 1 | 2 | 3] - stops[band];

function mapAlong({ source, dest }: Axis, value: number) {
  const band = value < source[1] ? 0 : value <= source[2] ? 1 : 2;
  return dest[band] + ((value - source[band]) / lengthOf(source, band)) * lengthOf(dest, band);
}

const cellOf = (columns: Stops, rows: Stops, column: Band, row: Band): ThemeRect => ({
  x: columns[column],
  y: rows[row],
  width: lengthOf(columns, column),
  height: lengthOf(rows, row),
});

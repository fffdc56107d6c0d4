import type { Rect, Shadow } from '../../drawing/drawing.ts';
import type { CollageStyleKey } from '../style/collageStyles.ts';

/** The cell of one photo, measured from the top left corner of the photo area. Later cells lie on top. */
export interface CollageFrame extends Rect {
  /** In degrees, clockwise about the cell's centre. */
  rotation?: number;
  shadow?: Shadow;
  borderWidth?: number;
  borderColor?: string;
  borderRadius?: number;
  /** Wins over the layout's fit. */
  fit?: 'cover' | 'contain';
}

export interface CollageLayout {
  /** One for each photo, in the order of the photos. */
  frames: CollageFrame[];
  height: number;
}

interface CollageRequest {
  style: CollageStyleKey;
  count: number;
  width: number;
  /** Between neighbouring cells. */
  gap: number;
}

/** Arranges any number of photos in an area of the given width. */
export function getCollageFrames({ style, count, width, gap }: CollageRequest): CollageLayout {
  const frames =
    count <= 1
      ? [cell(0, 0, width)]
      : (fixedFrames(style, count, width, gap) ?? layOutRows(rowsOf(style, count), width, gap));
  return { frames, height: Math.max(1, ...frames.map(({ y, height }) => y + height)) };
}

/** A square unless it is given a height. */
export const cell = (x: number, y: number, width: number, height = width): CollageFrame => ({
  x,
  y,
  width,
  height,
});

/** Three and four photos have arrangements of their own in most styles. */
function fixedFrames(
  style: CollageStyleKey,
  count: number,
  width: number,
  gap: number,
): CollageFrame[] | undefined {
  if (count !== 3 && count !== 4) return undefined;
  const half = (width - gap) / 2;
  const third = (width - 2 * gap) / 3;
  const squareRow = (cells: number, y: number) => {
    const side = (width - (cells - 1) * gap) / cells;
    return Array.from({ length: cells }, (_, index) => cell(index * (side + gap), y, side));
  };

  // One tall panel beside a column of squares that holds all other photos.
  const side = (count === 3 ? 0.34 : 0.28) * width;
  const panelWidth = width - side - gap;
  const panel = (x: number) => cell(x, 0, panelWidth, (count - 1) * (side + gap) - gap);
  const column = (x: number) =>
    Array.from({ length: count - 1 }, (_, index) => cell(x, index * (side + gap), side));

  switch (`${style} ${count}`) {
    case 'GRID 3':
      return [cell((width - half) / 2, 0, half), ...squareRow(2, half + gap)];
    case 'GRID 4':
      return [...squareRow(2, 0), ...squareRow(2, half + gap)];
    case 'HERO_STACK 3':
      return [cell(0, 0, width, 0.56 * width), ...squareRow(2, 0.56 * width + gap)];
    case 'HERO_STACK 4':
      return [cell(0, 0, width, 0.5 * width), ...squareRow(3, 0.5 * width + gap)];
    case 'CENTERPIECE 3':
      return [...squareRow(2, 0), cell(0, half + gap, width, 0.54 * width)];
    case 'TRIPTYCH 4':
      return [...squareRow(3, 0), cell(0.14 * width, third + gap, 0.72 * width)];
    case 'TRIPTYCH 3':
    case 'CENTERPIECE 4':
      return [panel(0), ...column(panelWidth + gap)];
    case 'FILM_STRIP 3':
    case 'FILM_STRIP 4':
      return [...column(0), panel(side + gap)];
    default:
      return undefined;
  }
}

/** The two ratios are fractions of the area's width: the row's height, and the width of a lone cell. */
type CollageRow = readonly [count: number, heightScale: number, singleWidthRatio?: number];

// biome-ignore format: one line for each arrangement reads as a table
function rowsOf(style: CollageStyleKey, n: number): CollageRow[] {
  if (n <= 2) return [[2, 0.86]];
  if (n <= 4) return [[2, 0.56], [n - 2, 0.56]];
  if (style === 'FILM_STRIP') return [[n, 0.62]];
  if (style === 'HERO_STACK') return [[1, 1], [3, 0.42], [n - 4, 0.32]];
  if (n <= 6) {
    if (style === 'TRIPTYCH') return [[3, 0.62], [n - 3, 0.52]];
    if (style === 'CENTERPIECE') return [[1, 0.76], [2, 0.38], [n - 3, 0.34]];
    return [[3, 0.42], [n - 3, 0.42]];
  }
  if (style === 'TRIPTYCH') return [[3, 0.52], [3, 0.52], [n - 6, 0.3, 0.52]];
  if (style === 'CENTERPIECE') return [[1, 0.7], [3, 0.34], [n - 4, 0.28]];
  return [[3, 0.34], [3, 0.34], [n - 6, 0.3]];
}

function layOutRows(rows: readonly CollageRow[], width: number, gap: number): CollageFrame[] {
  const frames: CollageFrame[] = [];
  let y = 0;
  for (const [count, heightScale, singleWidthRatio = 1] of rows) {
    const cellWidth = count > 1 ? (width - gap * (count - 1)) / count : width * singleWidthRatio;
    const left = count > 1 ? 0 : (width - cellWidth) / 2;
    for (let index = 0; index < count; index++)
      frames.push(cell(left + index * (cellWidth + gap), y, cellWidth, heightScale * width));
    y += heightScale * width + gap;
  }
  return frames;
}

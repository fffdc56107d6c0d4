import { getPhysicalCardLayout } from '../../export/paper/printFormats.ts';
import type { Point, Size } from '../../platform/geometry.ts';
import type { PrintFormat } from '../../state/printPreferences.ts';

/** In the order in which the size chip steps through them. */
export const PAPER_SIZE_KEYS = ['A4', 'A5', '4x6', '5x7'] as const;
export type PaperSizeKey = (typeof PAPER_SIZE_KEYS)[number];
export type PrintCollageMode = 'default' | 'dense';

/** An upright sheet: its size in print pixels, and that of its PDF page in points. */
export interface PaperSize extends Size {
  name: string;
  page: Size;
}

export const PAPER_SIZES: Record<PaperSizeKey, PaperSize> = {
  A4: { name: 'A4', width: 2480, height: 3508, page: { width: 595, height: 842 } },
  A5: { name: 'A5', width: 1748, height: 2480, page: { width: 420, height: 595 } },
  '4x6': { name: '4x6"', width: 1200, height: 1800, page: { width: 288, height: 432 } },
  '5x7': { name: '5x7"', width: 1500, height: 2100, page: { width: 360, height: 504 } },
};

interface PaperGridLayout {
  columns: number;
  rows: number;
  capacity: number;
  /** Every card is turned a quarter clockwise. */
  rotate: boolean;
}

const upright = (columns: number, rows: number): PaperGridLayout => ({
  columns,
  rows,
  capacity: columns * rows,
  rotate: false,
});
const turned = (columns: number, rows: number) => ({ ...upright(columns, rows), rotate: true });

type Layouts = Record<PrintFormat, Record<PrintCollageMode, PaperGridLayout>>;

const PAPER_LAYOUTS: Record<PaperSizeKey, Layouts> = {
  A4: {
    INSTAX_MINI: { default: upright(3, 3), dense: turned(2, 5) },
    INSTAX_SQ: { default: upright(2, 3), dense: turned(2, 4) },
    INSTAX_WIDE: { default: upright(1, 3), dense: turned(2, 2) },
    XIAOMI_POCKET: { default: upright(3, 3), dense: upright(4, 3) },
  },
  A5: {
    INSTAX_MINI: { default: upright(2, 2), dense: upright(2, 2) },
    INSTAX_SQ: { default: upright(1, 2), dense: upright(2, 2) },
    INSTAX_WIDE: { default: upright(1, 2), dense: upright(1, 2) },
    XIAOMI_POCKET: { default: upright(2, 2), dense: upright(2, 2) },
  },
  '4x6': {
    INSTAX_MINI: { default: upright(1, 1), dense: turned(1, 2) },
    INSTAX_SQ: { default: upright(1, 1), dense: upright(1, 1) },
    INSTAX_WIDE: { default: turned(1, 1), dense: turned(1, 1) },
    XIAOMI_POCKET: { default: turned(1, 2), dense: upright(2, 2) },
  },
  '5x7': {
    INSTAX_MINI: { default: upright(2, 1), dense: upright(2, 2) },
    INSTAX_SQ: { default: upright(1, 2), dense: upright(1, 2) },
    INSTAX_WIDE: { default: upright(1, 1), dense: upright(1, 2) },
    XIAOMI_POCKET: { default: upright(2, 2), dense: upright(2, 2) },
  },
};

/** What decides where the cards lie on a sheet. */
export interface SheetLayout {
  paper: PaperSizeKey;
  format: PrintFormat;
  mode: PrintCollageMode;
}

export const getPaperGridLayout = ({ paper, format, mode }: SheetLayout) =>
  PAPER_LAYOUTS[paper][format][mode];

/** The slot of each card, row by row, in print pixels. The gaps between cards equal those at the edges. */
export function getPaperCardPositions(layout: SheetLayout): (Point & Size)[] {
  const { columns, rows, capacity, rotate } = getPaperGridLayout(layout);
  const { paperWidth, paperHeight } = getPhysicalCardLayout(layout.format);
  const [width, height] = rotate ? [paperHeight, paperWidth] : [paperWidth, paperHeight];
  const paper = PAPER_SIZES[layout.paper];
  const gapAcross = (paper.width - columns * width) / (columns + 1);
  const gapDown = (paper.height - rows * height) / (rows + 1);
  return Array.from({ length: capacity }, (_, index) => ({
    x: gapAcross + (index % columns) * (width + gapAcross),
    y: gapDown + Math.floor(index / columns) * (height + gapDown),
    width,
    height,
  }));
}

/** Splits a list into pages. There is always one page at least; the last holds the rest. */
export function paginatePaperItems<Item>(items: readonly Item[], perPage: number): Item[][] {
  const size = Math.max(1, Math.floor(perPage));
  return Array.from({ length: Math.max(1, Math.ceil(items.length / size)) }, (_, page) =>
    items.slice(page * size, (page + 1) * size),
  );
}

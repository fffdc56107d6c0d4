/*
 * Builds one large `Drawing` as plain data and paints nothing itself. `samples` gives a record
 * from label to nodes, whose coordinates start at the corner of their own cell, and `contactSheet`
 * sets the entries out row by row with a label, a backdrop and a clip for each. A new sample
 * therefore needs just one more entry: its place and the height of the sheet follow from the
 * number of entries. Apart from the address of the photo all values are constants, so the same
 * address gives an equal drawing.
 */
import type { Drawing, DrawingNode, FilmLook, Font, Text } from '../../src/drawing/drawing.ts';

// Every kind of node in a small box of its own, to look at and to compare engines with.

const CELL = { width: 110, height: 82 };
/**
 * Fixes the width of the sheet; more samples only make it taller.
 */
const COLUMNS = 4;
/**
 * Height of the strip above each cell that holds its name. The names are set at size 7, so one
 * line fits.
 */
const LABEL = 12;
/**
 * Used between the cells and also as the margin around the whole sheet.
 */
const GAP = 6;

/**
 * No adjustment is left at zero and both the leak and the dust are on, so an engine that skips one
 * of these steps gives a visibly different picture.
 */
const look: FilmLook = {
  id: 'warm',
  saturation: 1.1,
  contrast: 1.05,
  brightness: 1.04,
  warmth: 0.2,
  fade: 0.1,
  grain: 0.2,
  vignette: 0.35,
  hasLightLeak: true,
  hasDust: true,
  colorCast: 'rgba(255, 180, 120, 0.08)',
};

/**
 * Without a weight the field is undefined, and the choice is left to the engine.
 */
const system = (size: number, weight?: number): Font => ({ family: 'system', size, weight });
/**
 * Takes the complete family name, so callers add endings such as `-Regular` themselves; `serif`
 * goes through it as well.
 */
const hand = (family: string, size: number): Font => ({ family, size });
/**
 * Draws the outline of the box that `inFrame` sets its text in, with the same x, y and width, so
 * that wrong wrapping or shrinking shows at once. Two lines of size 11 at line height 1.3 take
 * 28.6 of its 42.
 */
const frame: DrawingNode = {
  kind: 'rect',
  x: 5,
  y: 20,
  width: 100,
  height: 42,
  stroke: { paint: '#c9bfb8', width: 0.5 },
};
/**
 * Lacks the text and the font, which each sample adds after spreading it. The values must stay in
 * step with `frame`, or the outline no longer shows the real limits of the text.
 */
const inFrame: Pick<Text, 'kind' | 'x' | 'y' | 'width' | 'color'> = {
  kind: 'text',
  x: 5,
  y: 20,
  width: 100,
  color: '#121318',
};

/** `photo` is the address of a picture of 480 x 320 pixels. */
function samples(photo: string): Record<string, DrawingNode[]> {
  // Has no `kind`, since image and film nodes both spread it. The cell is narrower in proportion
  // than the photo, so `cover` crops the sides: the scale is 82 / 320, about 0.256, which makes
  // the photo 123 wide for a cell of 110.
  const whole = { source: photo, x: 0, y: 0, ...CELL };
  // Within a cell the order of nodes is the order of painting: the blend and glass samples put the
  // photo first because they act on what lies beneath. In the opacity sample the two boxes
  // overlap, and the red one must not shine through the blue. The handwriting lists step by 13 and
  // 16, so six and five lines just fit into a height of 82; one more would be cut off. Their first
  // Chinese or Japanese font gets a Japanese sentence, the others a Chinese one.
  return {
    'rect, circle, path': [
      { kind: 'rect', x: 6, y: 8, width: 30, height: 30, fill: '#ff5f57' },
      { kind: 'rect', x: 6, y: 46, width: 30, height: 30, radius: 9, fill: '#5461a5' },
      { kind: 'circle', x: 56, y: 41, radius: 15, fill: '#36a269' },
      {
        kind: 'path',
        d: 'M92 12 L106 70 H78 Z M92 36 L86 60 H98 Z',
        evenOdd: true,
        fill: '#b42318',
      },
    ],
    'strokes and dashes': [
      {
        kind: 'path',
        d: 'M10 20 L40 60 L70 20',
        stroke: { paint: '#121318', width: 7, join: 'round', cap: 'round' },
      },
      {
        kind: 'circle',
        x: 88,
        y: 30,
        radius: 14,
        stroke: { paint: '#b42318', width: 2, dash: [5, 3] },
      },
      { kind: 'path', d: 'M6 74 H104', stroke: { paint: '#5461a5', width: 1 } },
    ],
    'linear and radial gradients': [
      {
        kind: 'rect',
        x: 5,
        y: 6,
        width: 50,
        height: 70,
        radius: 6,
        fill: {
          kind: 'linear',
          from: [5, 6],
          to: [55, 76],
          stops: [
            [0, '#e26354'],
            [1, '#faeae9'],
          ],
        },
      },
      {
        kind: 'circle',
        x: 82,
        y: 41,
        radius: 24,
        fill: {
          kind: 'radial',
          center: [75, 33],
          radius: 30,
          stops: [
            [0, '#ffffff'],
            [0.5, '#9fb4ff'],
            [1, '#2b3670'],
          ],
        },
      },
    ],
    'opacity as one picture': [
      {
        kind: 'group',
        opacity: 0.5,
        children: [
          { kind: 'rect', x: 10, y: 10, width: 50, height: 40, fill: '#ff5f57' },
          { kind: 'rect', x: 40, y: 30, width: 50, height: 40, radius: 8, fill: '#5461a5' },
        ],
      },
    ],
    'multiply, screen, soft light': [
      { kind: 'image', ...whole, fit: 'cover' },
      {
        kind: 'group',
        blend: 'multiply',
        children: [{ kind: 'circle', x: 25, y: 41, radius: 18, fill: '#ff5f57' }],
      },
      {
        kind: 'group',
        blend: 'screen',
        children: [{ kind: 'circle', x: 55, y: 41, radius: 18, fill: '#ff5f57' }],
      },
      {
        kind: 'group',
        blend: 'soft-light',
        children: [{ kind: 'circle', x: 85, y: 41, radius: 18, fill: '#000000' }],
      },
    ],
    'clips: even-odd path, round box': [
      {
        kind: 'group',
        clip: { kind: 'path', d: 'M28 4 L54 78 H2 Z M28 36 L40 68 H16 Z', evenOdd: true },
        children: [{ kind: 'image', ...whole, fit: 'cover' }],
      },
      {
        kind: 'group',
        clip: { kind: 'rect', x: 62, y: 16, width: 44, height: 50, radius: 22 },
        children: [{ kind: 'image', ...whole, fit: 'cover' }],
      },
    ],
    'blur and shadows': [
      {
        kind: 'group',
        blur: 4,
        children: [{ kind: 'rect', x: 12, y: 20, width: 30, height: 40, fill: '#36a269' }],
      },
      {
        kind: 'group',
        rotation: 10,
        pivot: [80, 40],
        shadows: [
          { dy: 1, blur: 0.8, color: 'rgba(0, 0, 0, 0.3)' },
          { dy: 6, blur: 5, color: 'rgba(0, 0, 0, 0.35)' },
        ],
        children: [
          { kind: 'rect', x: 60, y: 14, width: 40, height: 50, radius: 3, fill: '#ffffff' },
        ],
      },
    ],
    'image: contain, stretch, part': [
      { kind: 'image', source: photo, x: 2, y: 6, width: 34, height: 70 },
      { kind: 'image', source: photo, x: 38, y: 6, width: 34, height: 70, fit: 'stretch' },
      {
        kind: 'image',
        source: photo,
        x: 74,
        y: 6,
        width: 34,
        height: 70,
        fit: 'cover',
        part: { x: 160, y: 80, width: 80, height: 160 },
      },
    ],
    'film look, leaks and dust': [{ kind: 'film', ...whole, look, seed: 736 }],
    'film: contain, zoom, mirror': [
      {
        kind: 'film',
        source: photo,
        x: 2,
        y: 4,
        width: 52,
        height: 74,
        look,
        seed: 5,
        fit: 'contain',
      },
      {
        kind: 'film',
        source: photo,
        x: 56,
        y: 4,
        width: 52,
        height: 74,
        look,
        zoom: 2,
        shift: [0.2, 0],
        mirrored: true,
      },
    ],
    'glass with mist': [
      { kind: 'image', ...whole, fit: 'cover' },
      { kind: 'glass', x: 8, y: 10, width: 94, height: 26, radius: 13, strength: 4, mist: 4 },
      {
        kind: 'glass',
        x: 8,
        y: 46,
        width: 94,
        height: 26,
        radius: 13,
        strength: 4,
        mist: 4,
        frosted: true,
      },
    ],
    'warped sheet in a turned group': [
      {
        kind: 'group',
        x: 12,
        y: 8,
        rotation: 6,
        children: [
          {
            kind: 'warp',
            width: 90,
            height: 64,
            matrix: [1, 0.15, 0, 0.002, 0.1, 1, 0, 0.001, 0, 0, 1, 0, 0, 0, 0, 1],
            children: [
              { kind: 'rect', x: 0, y: 0, width: 90, height: 64, fill: '#ffffff' },
              { kind: 'film', source: photo, x: 4, y: 4, width: 82, height: 46, look },
              {
                kind: 'text',
                text: 'a tilted print',
                x: 4,
                y: 52,
                width: 82,
                align: 'center',
                font: system(8, 700),
                color: '#5c504d',
              },
            ],
          },
        ],
      },
    ],
    'wraps, then ends in …': [
      frame,
      {
        ...inFrame,
        text: 'Two lines at most, then an ellipsis because this is long',
        maxLines: 2,
        lineHeight: 1.3,
        font: system(11),
      },
    ],
    'shrinks to fit its box': [
      frame,
      {
        ...inFrame,
        text: 'shrinks to fit 自动缩小',
        height: 42,
        place: 'middle',
        align: 'center',
        maxLines: 1,
        minScale: 0.35,
        font: system(24, 800),
      },
    ],
    'Japanese line breaks': [
      frame,
      {
        ...inFrame,
        text: '「標点」は、行頭に来ない。（括弧）も同じ。',
        align: 'right',
        lineHeight: 1.25,
        font: system(11),
      },
    ],
    'outline, halo, plate, spacing': [
      {
        kind: 'text',
        text: 'Outline',
        x: 4,
        y: 4,
        font: system(20, 800),
        color: '#ffffff',
        outline: { color: '#b42318', width: 3 },
      },
      {
        kind: 'text',
        text: 'Halo 文字',
        x: 4,
        y: 30,
        font: system(14, 700),
        color: '#ffffff',
        halo: { dy: 1, blur: 1.5, color: '#2249b1' },
      },
      {
        kind: 'text',
        text: 'plate',
        x: 72,
        y: 32,
        font: system(11, 600),
        color: '#ffffff',
        plate: { fill: '#121318', radius: 99, padding: [8, 3] },
      },
      {
        kind: 'text',
        text: 'SPACED AVA',
        x: 4,
        y: 56,
        font: { family: 'SpaceMono-Regular', size: 12, letterSpacing: 1.5 },
        color: '#5c504d',
      },
    ],
    'handwriting: Latin': [
      ...['PatrickHand', 'Kalam', 'CaveatRoman', 'Pacifico', 'DancingScript', 'IndieFlower'].map(
        (name, index): DrawingNode => ({
          kind: 'text',
          text: 'Sunny day, 2026',
          x: 4,
          y: 1 + index * 13,
          font: hand(`${name}-Regular`, 11),
          color: '#121318',
        }),
      ),
    ],
    'handwriting: Chinese, Japanese': [
      ...['KleeOne', 'MaShanZheng', 'ZhiMangXing', 'LongCang', 'ZCOOLKuaiLe'].map(
        (name, index): DrawingNode => ({
          kind: 'text',
          text: index === 0 ? '夏の写真、湖のほとり' : '夏天的照片，在湖边',
          x: 4,
          y: 1 + index * 16,
          font: hand(`${name}-Regular`, 12),
          color: '#121318',
        }),
      ),
    ],
    'weights, serif, emoji': [
      {
        kind: 'text',
        text: 'Figtree 400 700 900',
        x: 4,
        y: 2,
        font: system(10, 400),
        color: '#121318',
      },
      {
        kind: 'text',
        text: 'Figtree 400 700 900',
        x: 4,
        y: 16,
        font: system(10, 700),
        color: '#121318',
      },
      {
        kind: 'text',
        text: 'Figtree 400 700 900',
        x: 4,
        y: 30,
        font: system(10, 900),
        color: '#121318',
      },
      {
        kind: 'text',
        text: 'A serif title',
        x: 4,
        y: 44,
        font: hand('serif', 12),
        color: '#121318',
      },
      { kind: 'text', text: '☀️ 👩‍👩‍👧 🇯🇵 👍🏽', x: 4, y: 61, font: system(14), color: '#121318' },
    ],
    'baselines and letters': [
      { kind: 'path', d: 'M4 30 H106 M4 60 H106', stroke: { paint: '#c9bfb8', width: 0.5 } },
      {
        kind: 'text',
        text: 'Hxg 26',
        x: 4,
        y: 30,
        place: 'baseline',
        font: system(22, 700),
        color: '#121318',
      },
      {
        kind: 'text',
        text: '直骨今 12/26',
        x: 4,
        y: 60,
        place: 'baseline',
        font: system(16),
        color: '#121318',
      },
    ],
  };
}

/**
 * Each sample becomes two nodes, a label and a group, in one flat list. The sizes are in the
 * drawing's own units, so whoever renders it chooses the number of pixels.
 */
export function contactSheet(photo: string): Drawing {
  // Entries come in the order they are written, as long as no label looks like a whole number;
  // JavaScript would move such a key to the front.
  const cells = Object.entries(samples(photo));
  // Rounded up so that a last row that is not full still gets its height: 20 samples fill 5 rows,
  // and a 21st would start a sixth.
  const rows = Math.ceil(cells.length / COLUMNS);
  // The step from one cell to the next, 110 + 6 = 116, with the gap on the right included.
  const across = CELL.width + GAP;
  // The step from row to row also carries the label: 82 + 12 + 6 = 100.
  const down = CELL.height + LABEL + GAP;
  // Each step already ends in a gap, so one more is added for the margin at the left and the top.
  // With 20 samples the sheet is 4 * 116 + 6 = 470 wide and 5 * 100 + 6 = 506 high.
  return {
    width: COLUMNS * across + GAP,
    height: rows * down + GAP,
    background: '#fbf2f1',
    children: cells.flatMap(([name, children], index): DrawingNode[] => {
      // The remainder is the column and the whole quotient the row. Index 5 is in column 1 of row
      // 1, so x is 6 + 116 = 122 and y is 6 + 100 = 106.
      const x = GAP + (index % COLUMNS) * across;
      const y = GAP + Math.floor(index / COLUMNS) * down;
      // The group moves the origin below the label, which is why the samples and the clip can
      // count from 0, 0. The clip keeps shadows, blur and long text out of neighbouring cells. The
      // backdrop must be the first child, or it would cover the sample.
      return [
        { kind: 'text', text: name, x, y, font: system(7), color: '#5c504d' },
        {
          kind: 'group',
          x,
          y: y + LABEL,
          clip: { kind: 'rect', x: 0, y: 0, ...CELL },
          children: [{ kind: 'rect', x: 0, y: 0, ...CELL, fill: '#f3e3de' }, ...children],
        },
      ];
    }),
  };
}

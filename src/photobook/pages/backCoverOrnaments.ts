// The small line drawings above the closing message of a back cover, on a grid of 200 by 80.
import type { Shape } from '../../drawing/drawing.ts';

/**
 * `backCover` takes its scale from the width and the start of the message from the height, so
 * changing either number moves the finished page even if no path is touched.
 */
export const ORNAMENT_GRID = { width: 200, height: 80 };

/**
 * SVG path data in grid coordinates. Each M lifts the pen and starts a separate stroke, and the
 * line breaks count as plain spaces. The keys also form the motif type.
 */
const MOTIF_PATHS = {
  botanical: `M50 69Q106 55 151 13 M83 54Q59 52 66 31Q87 34 83 54
    M107 40Q100 16 119 12Q128 30 107 40 M119 33Q139 26 151 43Q130 55 119 33`,
  stars: `M100 8L108 28L130 30L113 44L118 66L100 54L82 66L87 44L70 30L92 28Z
    M45 23V43 M35 33H55 M154 45V63 M145 54H163`,
  home: `M59 38L100 8L141 38 M67 33V70H133V33 M91 70V48H109V70
    M41 58Q25 43 34 37Q41 33 46 41Q52 31 59 39Q65 47 41 58`,
  city: `M37 70V34H66V70 M79 70V12H109V70 M123 70V42H157V70
    M44 46H58 M44 56H58 M87 24H101 M87 36H101 M87 48H101 M133 54H147 M25 71H174`,
  journey: `M30 57Q54 18 84 49Q109 79 136 36
    M137 16Q155 16 155 33Q155 46 137 62Q119 46 119 33Q119 16 137 16Z M132 30H142 M137 25V35`,
  frame: 'M78 17H44V56H78 M122 17H156V56H122 M88 36H112 M100 24V48 M67 69H133',
};

export type BackCoverMotif = keyof typeof MOTIF_PATHS;

/**
 * The stroke width is in grid units and grows with the ornament: at a scale of 1.1 the line is
 * 1.76 wide.
 */
export const motifOrnament = (motif: BackCoverMotif, paint: string): Shape[] => [
  {
    kind: 'path',
    d: MOTIF_PATHS[motif],
    stroke: { paint, width: 1.6, cap: 'round', join: 'round' },
  },
];

const dot = (x: number, y: number, radius: number, fill: string): Shape => ({
  kind: 'circle',
  x,
  y,
  radius,
  fill,
});

/** A moon between two dots and two dashes, in pale gold. */
export const MOON_ORNAMENT: Shape[] = [
  { kind: 'circle', x: 100, y: 36, radius: 20, stroke: { paint: '#F4DEAE', width: 1.5 } },
  {
    kind: 'path',
    d: 'M100 16C78 27 78 46 100 56C110 44 110 27 100 16Z',
    fill: 'rgba(244,222,174,0.75)',
  },
  dot(44, 36, 2.2, '#F4DEAE'),
  dot(156, 36, 2.2, '#F4DEAE'),
  {
    kind: 'path',
    d: 'M15 36H33 M167 36H185',
    stroke: { paint: 'rgba(244,222,174,0.65)', width: 0.9 },
  },
];

/**
 * The four petals have centres 6 apart and a radius of 3.6, so neighbours overlap by 1.2. They
 * stop about 0.6 short of the middle, and the pale dot covers that hole. It must come last to lie
 * on top. A blossom reaches 6.6 from its centre, which matters when placing one near the edge of
 * the grid.
 */
const blossom = (x: number, y: number): Shape[] => [
  ...[-3, 3].flatMap((dy) => [-3, 3].map((dx) => dot(x + dx, y + dy, 3.6, '#BE923C'))),
  dot(x, y, 1.6, '#F8E6B0'),
];

/** A branch with three leaves and three blossoms. */
export const BLOSSOM_ORNAMENT: Shape[] = [
  {
    kind: 'path',
    d: `M50 59Q104 51 150 18 M91 47Q88 23 70 22Q72 41 91 47
      M111 38Q130 48 141 39Q127 30 111 38 M123 30Q122 12 110 10Q108 22 123 30`,
    stroke: { paint: '#79633E', width: 1.6 },
  },
  ...blossom(62, 48),
  ...blossom(103, 29),
  ...blossom(146, 26),
];

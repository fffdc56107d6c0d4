import type { Shape } from '../../drawing/drawing.ts';
import type { Size } from '../../platform/geometry.ts';
import type { DecorationKey } from '../style/shareThemes.ts';
import { bar, diagonalWash, dot, ring, times } from './backdropShapes.ts';

/**
 * The drawn scene of a decorated share theme: a wash, its shapes and a fine grain. Positions are fractions
 * of the size, so one scene serves a swatch and a share canvas alike. Some shapes reach past the edges.
 */
export function decorativeBackdrop(key: DecorationKey, size: Size): Shape[] {
  const { wash, shapes } = SCENES[key];
  return [diagonalWash(size, wash), ...shapes(size.width, size.height), ...grain(size)];
}

interface Scene {
  wash: readonly [string, string];
  /** For a backdrop `w` wide and `h` high; later shapes lie over earlier ones. */
  shapes(w: number, h: number): Shape[];
}

const SCENES: Record<DecorationKey, Scene> = {
  // Two coral blobs with rings, in opposite corners.
  CORAL_KEEPSAKE: {
    wash: ['#FFF8F3', '#F8E7E1'],
    shapes: (w, h) => [
      dot(-0.04 * w, -0.025 * h, 0.34 * w, '#F5A094'),
      dot(0.06 * w, 0.02 * h, 0.25 * w, 'rgba(255,184,173,0.58)'),
      dot(1.04 * w, 1.02 * h, 0.31 * w, '#F47F74'),
      dot(0.98 * w, 0.96 * h, 0.22 * w, 'rgba(255,190,181,0.54)'),
      ring(-0.04 * w, -0.025 * h, 0.285 * w, 'rgba(255,251,245,0.82)'),
      ring(1.04 * w, 1.02 * h, 0.255 * w, 'rgba(255,251,245,0.76)'),
      ...accentDots(w, h),
    ],
  },
  // The same in blue, with one ring.
  BLUE_KEEPSAKE: {
    wash: ['#F7FAFE', '#E8F0FA'],
    shapes: (w, h) => [
      dot(-0.03 * w, -0.02 * h, 0.33 * w, '#8EA5D9'),
      dot(0.05 * w, 0.015 * h, 0.24 * w, 'rgba(181,201,235,0.66)'),
      dot(1.04 * w, 1.02 * h, 0.3 * w, '#AFC4E7'),
      dot(0.98 * w, 0.96 * h, 0.21 * w, 'rgba(207,221,243,0.74)'),
      ring(-0.03 * w, -0.02 * h, 0.278 * w, 'rgba(255,255,255,0.78)'),
      ...accentDots(w, h),
    ],
  },
  // Three pale blobs and four dashes.
  HAPPY_JOURNAL: {
    wash: ['#FFFCF2', '#FFF3D9'],
    shapes: (w, h) => [
      dot(0.04 * w, 0.03 * h, 0.19 * w, 'rgba(255,190,76,0.44)'),
      dot(0.98 * w, 0.08 * h, 0.15 * w, 'rgba(112,188,218,0.38)'),
      dot(0.96 * w, 0.98 * h, 0.2 * w, 'rgba(255,128,115,0.34)'),
      bar(0.09 * w, 0.22 * h, 0.025 * w, 2, '#F0A43B'),
      bar(0.88 * w, 0.27 * h, 2, 0.025 * w, '#679CC7'),
      bar(0.12 * w, 0.77 * h, 2, 0.022 * w, '#EF756D'),
      bar(0.84 * w, 0.73 * h, 0.023 * w, 2, '#E5AE32'),
      ...accentDots(w, h),
    ],
  },
  // A grid of 10 by 13 cells with two rules and two dots.
  EDITORIAL_GRID: {
    wash: ['#FAF8F3', '#E8EDF4'],
    shapes: (w, h) => [
      ...times(9, (index) => bar(((index + 1) * w) / 10, 0, 0.7, h, 'rgba(72,87,116,0.09)')),
      ...times(12, (index) => bar(0, ((index + 1) * h) / 13, w, 0.7, 'rgba(72,87,116,0.08)')),
      bar(0, 0.11 * h, 0.19 * w, 3, '#6D80B7'),
      bar(0.81 * w, 0.86 * h, 0.19 * w, 3, '#F07870'),
      dot(0.11 * w, 0.17 * h, 0.012 * w, '#F1B949'),
      dot(0.9 * w, 0.8 * h, 0.009 * w, '#6D80B7'),
    ],
  },
  // Two green blobs, then two sprigs of a stem and three leaves each.
  SAGE_BOTANICAL: {
    wash: ['#FAF8EF', '#E7EFE3'],
    shapes: (w, h) => [
      dot(-0.02 * w, 0.08 * h, 0.22 * w, 'rgba(132,161,122,0.26)'),
      dot(1.02 * w, 0.92 * h, 0.24 * w, 'rgba(101,139,105,0.22)'),
      bar(0.08 * w, 0.04 * h, 1.5, 0.22 * h, 'rgba(74,112,76,0.48)'),
      dot(0.06 * w, 0.1 * h, 0.025 * w, 'rgba(104,143,99,0.54)'),
      dot(0.105 * w, 0.16 * h, 0.028 * w, 'rgba(128,160,112,0.48)'),
      dot(0.055 * w, 0.22 * h, 0.022 * w, 'rgba(92,133,91,0.46)'),
      bar(0.91 * w, 0.76 * h, 1.5, 0.2 * h, 'rgba(74,112,76,0.42)'),
      dot(0.88 * w, 0.8 * h, 0.024 * w, 'rgba(104,143,99,0.5)'),
      dot(0.935 * w, 0.86 * h, 0.027 * w, 'rgba(128,160,112,0.46)'),
      dot(0.88 * w, 0.92 * h, 0.021 * w, 'rgba(92,133,91,0.44)'),
      ...accentDots(w, h, '#E9786D', '#E8B84D', '#7797C5'),
    ],
  },
  // Two dim blobs, five pieces of confetti and three sparks.
  NIGHT_CONFETTI: {
    wash: ['#3A446C', '#20243A'],
    shapes: (w, h) => [
      dot(-0.02 * w, -0.01 * h, 0.24 * w, 'rgba(96,116,182,0.32)'),
      dot(1.02 * w, 1.01 * h, 0.25 * w, 'rgba(73,91,153,0.30)'),
      bar(0.08 * w, 0.16 * h, 0.026 * w, 3, '#FF8075'),
      bar(0.16 * w, 0.24 * h, 3, 0.026 * w, '#F2C24F'),
      bar(0.88 * w, 0.2 * h, 0.024 * w, 3, '#85B7DC'),
      bar(0.82 * w, 0.78 * h, 3, 0.028 * w, '#FF8075'),
      bar(0.91 * w, 0.7 * h, 0.026 * w, 3, '#F2C24F'),
      dot(0.12 * w, 0.72 * h, 0.009 * w, '#8BC0E2'),
      dot(0.9 * w, 0.31 * h, 0.008 * w, '#F7D36D'),
      dot(0.18 * w, 0.83 * h, 0.007 * w, '#FF8B82'),
    ],
  },
};

const accentDots = (
  w: number,
  h: number,
  coral = '#FF756D',
  yellow = '#F3BE4E',
  blue = '#6C83C6',
) => [
  dot(0.13 * w, 0.27 * h, 0.009 * w, coral),
  dot(0.18 * w, 0.31 * h, 0.006 * w, yellow),
  dot(0.87 * w, 0.68 * h, 0.008 * w, blue),
  dot(0.82 * w, 0.74 * h, 0.006 * w, coral),
];

const grain = ({ width, height }: Size) =>
  times(30, (index) =>
    dot(
      (((47 * index + 13) % 101) / 100) * width,
      (((31 * index + 19) % 103) / 102) * height,
      0.45 + (index % 3) * 0.24,
      index % 2 ? 'rgba(255,255,255,0.30)' : 'rgba(103,78,66,0.045)',
    ),
  );

/*
 * Draws the sheet under a framed photo from the bottom up: the coloured shape with its shadow,
 * then the surface on top. Frosted paper returns before any texture is looked up, so the two never
 * combine. All shapes start from the card's own top left corner, so the caller has to move them to
 * the card's place on the canvas.
 */
import type { DrawingNode, Shadow } from '../../drawing/drawing.ts';
import { evenStops } from '../../drawing/evenStops.ts';
import { framePaperTexture } from '../../film/framePaperTexture.ts';
import type { Size } from '../../platform/geometry.ts';
import type { CardStyle } from './cardStyle.ts';

const SHADOWS: Record<CardStyle['paper']['shadowIntensity'], Shadow[]> = {
  none: [],
  normal: [{ dy: 5, blur: 5, color: 'rgba(43,33,29,0.14)' }],
  strong: [{ dy: 7, blur: 7, color: 'rgba(43,33,29,0.2)' }],
};

/** The sheet that a framed card is printed on: its shadow, its colour, and its texture or frosted glass. */
export function cardPaper(paper: CardStyle['paper'], { width, height }: Size): DrawingNode[] {
  const { radius } = paper;
  const sheet: DrawingNode = {
    kind: 'group',
    shadows: SHADOWS[paper.shadowIntensity],
    children: [{ kind: 'rect', x: 0, y: 0, width, height, radius, fill: paper.color }],
  };
  if (paper.isFrosted) return [sheet, ...glassFrameSurface({ width, height }, radius)];
  // A paper without a texture node leaves the plain sheet alone.
  const texture = framePaperTexture(paper.texture, width, height, radius);
  return texture ? [sheet, texture] : [sheet];
}

/** A sheen across the sheet, a bright rim, and a highlight along the top. */
function glassFrameSurface({ width, height }: Size, radius: number): DrawingNode[] {
  const sheen = evenStops([
    'rgba(255,255,255,0.56)',
    'rgba(255,255,255,0.22)',
    'rgba(255,255,255,0.42)',
  ]);
  // Follows the corner radius so that the highlight keeps clear of the rounding: a radius of 10
  // gives 4.5 at each end, and a square corner still gives 2.
  const highlightInset = Math.max(2, 0.45 * radius);
  // The order matters, as the rim and highlight lie over the sheen. The rim is moved in by 0.75,
  // half its stroke, so its outer edge meets the sheet's edge. The lower limits of 0 keep a tiny
  // sheet from getting negative sizes.
  return [
    {
      kind: 'rect',
      x: 0,
      y: 0,
      width,
      height,
      radius,
      fill: { kind: 'linear', from: [0, 0], to: [width, height], stops: sheen },
    },
    {
      kind: 'rect',
      x: 0.75,
      y: 0.75,
      width: Math.max(0, width - 1.5),
      height: Math.max(0, height - 1.5),
      radius: Math.max(0, radius - 0.75),
      stroke: { paint: 'rgba(255,255,255,0.72)', width: 1.5 },
    },
    {
      kind: 'rect',
      x: highlightInset,
      y: 2,
      width: Math.max(0, width - 2 * highlightInset),
      height: 1.25,
      radius: 0.625,
      fill: 'rgba(255,255,255,0.66)',
    },
  ];
}

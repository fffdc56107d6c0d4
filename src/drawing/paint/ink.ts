import type { DrawingNode, Group, Outline, Shadow, Stack, Stroke, Text } from '../drawing.ts';
import {
  type Bounds,
  boundsOf,
  groupMatrix,
  grow,
  intersect,
  isEmpty,
  join,
  mapBounds,
  move,
  NOWHERE,
} from './geometry.ts';
import { pathBounds } from './pathBounds.ts';
import { placeItems } from './stack.ts';
import type { TextLayout } from './text/layout.ts';
import { warpBounds } from './warp.ts';

/** A Gaussian leaves nothing visible beyond this many sigmas. */
export const BLUR_REACH = 3;

type Layout = (text: Text) => TextLayout;

/** Returns a node's "ink": the bounds of everything that it can paint, in its parent's units. */
export function inkOf(node: DrawingNode, layout: Layout): Bounds {
  switch (node.kind) {
    case 'group':
      return mapBounds(groupMatrix(node), groupInk(node, layout));
    case 'text':
      return textInk(node, layout(node));
    case 'stack':
      return groupInk(arrangeStack(node, layout), layout);
    case 'warp':
      return warpBounds(node);
    case 'rect':
    case 'circle':
    case 'path':
      if (!node.fill && !node.stroke) return NOWHERE;
      return grow(outlineBounds(node), node.stroke ? reachOf(node.stroke, node.kind) : 0);
    default:
      return boundsOf(node);
  }
}

/** Returns the painted bounds of a group, in its own units. */
export function groupInk(group: Group, layout: Layout): Bounds {
  const content = contentInk(group, layout);
  if (isEmpty(content)) return NOWHERE;
  const blur = Math.max(0, group.blur ?? 0);
  return withShadows(grow(content, blur * BLUR_REACH), group.shadows);
}

/** Returns the painted bounds of a group's children, limited by its clip. */
export function contentInk({ children, clip }: Group, layout: Layout): Bounds {
  let ink = NOWHERE;
  for (const child of children) {
    const bounds = inkOf(child, layout);
    if (!isEmpty(bounds)) ink = join(ink, bounds);
  }
  return clip ? intersect(ink, outlineBounds(clip)) : ink;
}

/** Converts a stack to the group that is painted for it. */
export const arrangeStack = (stack: Stack, layout: Layout): Group =>
  placeItems(stack, (node) =>
    node.kind === 'text' ? boundsOf(layout(node).lines) : inkOf(node, layout),
  );

function textInk({ outline, halo, plate }: Text, layout: TextLayout): Bounds {
  const letters = grow(layout.ink, (outline?.width ?? 0) / 2);
  const ink = withShadows(letters, halo && [halo]);
  if (!plate) return ink;
  const { x, y, width, height } = layout.lines;
  const [across, down] = plate.padding;
  const box = boundsOf({
    x: x - across,
    y: y - down,
    width: width + 2 * across,
    height: height + 2 * down,
  });
  return join(ink, grow(box, plate.stroke ? reachOf(plate.stroke) : 0));
}

function withShadows(ink: Bounds, shadows: readonly Shadow[] = []): Bounds {
  if (isEmpty(ink)) return ink;
  return shadows.reduce(
    (all, { dx = 0, dy = 0, blur }) =>
      join(all, move(grow(ink, Math.max(0, blur) * BLUR_REACH), dx, dy)),
    ink,
  );
}

export function outlineBounds(outline: Outline): Bounds {
  if (outline.kind === 'path') return pathBounds(outline.d);
  if (outline.kind === 'rect') return boundsOf(outline);
  const { x, y, radius } = outline;
  return { left: x - radius, top: y - radius, right: x + radius, bottom: y + radius };
}

/**
 * Returns how far a stroke extends beyond its outline. Mitred corners of a path stand out by up to
 * ten times the half width.
 */
function reachOf({ width, join: corner = 'miter', cap }: Stroke, kind = 'rect'): number {
  const factor = kind !== 'path' ? 1 : corner === 'miter' ? 10 : cap === 'square' ? Math.SQRT2 : 1;
  return (Math.max(0, width) / 2) * factor;
}

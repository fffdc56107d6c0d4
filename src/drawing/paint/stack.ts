import type { DrawingNode, Group, Stack } from '../drawing.ts';
import { type Bounds, isEmpty, join, move, NOWHERE } from './geometry.ts';

const SHARE_BEFORE_ANCHOR = { start: 0, middle: 0.5, end: 1 };

type Measure = (node: DrawingNode) => Bounds;

/**
 * Positions the items of a stack one after the other. `measure` returns the space that a node
 * takes.
 */
export function placeItems(stack: Stack, measure: Measure): Group {
  const children = offsetsOf(stack, measure).map(
    ({ node, x, y }): Group => ({ kind: 'group', x, y, children: [node] }),
  );
  return { kind: 'group', children };
}

/** Items that take no space, such as an empty text, are left out together with their gap. */
function offsetsOf({ direction, at, anchor = 'start', items }: Stack, measure: Measure) {
  const isDown = direction === 'down';
  const placed: { node: DrawingNode; room: Bounds; offset: number }[] = [];
  let length = 0;
  for (const { node, gap = 0 } of items) {
    const room = roomOf(node, measure);
    if (isEmpty(room)) continue;
    const [from, to] = isDown ? [room.top, room.bottom] : [room.left, room.right];
    if (placed.length) length += gap;
    placed.push({ node, room, offset: length - from });
    length += to - from;
  }
  const start = at - length * SHARE_BEFORE_ANCHOR[anchor];
  return placed.map(({ node, room, offset }) => ({
    node,
    room,
    x: isDown ? 0 : start + offset,
    y: isDown ? start + offset : 0,
  }));
}

const roomOf = (node: DrawingNode, measure: Measure): Bounds =>
  node.kind === 'stack'
    ? offsetsOf(node, measure).reduce((all, { room, x, y }) => join(all, move(room, x, y)), NOWHERE)
    : measure(node);

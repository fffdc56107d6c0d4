import type { DrawingNode } from '../drawing.ts';

type NodeOf<Kind> = DrawingNode & { kind: Kind };

/** Every node of one kind in painting order, with the groups' shifts and even scales applied to its box. */
export function placedNodes<Kind extends 'film' | 'image' | 'text' | 'rect' | 'glass'>(
  { children }: { children: readonly DrawingNode[] },
  kind: Kind,
  origin = { x: 0, y: 0, scale: 1 },
): NodeOf<Kind>[] {
  const at = ({ x = 0, y = 0 }) => ({
    x: origin.x + x * origin.scale,
    y: origin.y + y * origin.scale,
  });
  return children.flatMap((node) => {
    if (node.kind === 'group')
      return placedNodes(node, kind, {
        ...at(node),
        scale: origin.scale * (typeof node.scale === 'number' ? node.scale : 1),
      });
    if (node.kind !== kind) return [];
    const { width = 0, height = 0, ...rest } = node as NodeOf<'text'>;
    return [
      {
        ...rest,
        ...at(rest),
        width: width * origin.scale,
        height: height * origin.scale,
      } as NodeOf<Kind>,
    ];
  });
}

/** A box as x, y, width and height, to two decimals. */
export const boxOf = ({ x = 0, y = 0, width = 0, height = 0 } = {}) =>
  [x, y, width, height].map((length) => Number(length.toFixed(2)));

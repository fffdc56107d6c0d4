import type { Drawing, DrawingNode, Group, Text } from '../drawing.ts';
import { filmRecipe } from '../film/filmRecipe.ts';
import { densityFor } from './blur.ts';
import { groupMatrix, scaleOf } from './geometry.ts';
import { fullWidth } from './paintPicture.ts';
import type { NeededWidth } from './pictures.ts';
import { warpScale } from './warp.ts';

export interface Needs {
  /** For each source, the largest width at which it is drawn, in pixels. */
  pictures: Map<string, NeededWidth>;
  texts: Text[];
}

/** Returns what has to be loaded before a drawing can be painted at `scale` pixels per unit. */
export function needsOf({ children }: Drawing, scale: number): Needs {
  const pictures = new Map<string, NeededWidth>();
  const texts: Text[] = [];

  const addPicture = (source: string, needed: NeededWidth) => {
    const other = pictures.get(source);
    pictures.set(source, other ? (size) => Math.max(other(size), needed(size)) : needed);
  };

  const visit = (node: DrawingNode, density: number): void => {
    switch (node.kind) {
      case 'group': {
        const inside = density * scaleOf(groupMatrix(node));
        // Blurred pictures are painted with fewer pixels.
        const blurred = node.blur ? densityFor(node.blur * inside) : 1;
        for (const child of node.children) visit(child, inside * blurred);
        break;
      }
      case 'stack':
        for (const item of node.items) visit(item.node, density);
        break;
      case 'warp':
        for (const child of node.children) visit(child, density * warpScale(node));
        break;
      case 'image':
        addPicture(node.source, (size) => fullWidth(node, size) * density);
        break;
      case 'film':
        addPicture(
          node.source,
          ({ width, height }) => filmRecipe(node, width / height).picture.width * density,
        );
        break;
      case 'text':
        texts.push(node);
    }
  };
  for (const child of children) visit(child, scale);
  return { pictures, texts };
}

/**
 * Splits nodes before the first one that needs a picture or a font. Painting the two lists one after the
 * other gives the same pixels as painting them together.
 */
export function splitAtFirstNeed(
  nodes: readonly DrawingNode[],
): [ready: DrawingNode[], rest: DrawingNode[]] {
  const index = nodes.findIndex((node) => {
    const { pictures, texts } = needsOf({ width: 1, height: 1, children: [node] }, 1);
    return pictures.size > 0 || texts.length > 0;
  });
  const node = nodes[index];
  if (!node) return [[...nodes], []];
  const [before, after] = [nodes.slice(0, index), nodes.slice(index + 1)];
  if (node.kind !== 'group' || !isOnlyMoved(node)) return [before, [node, ...after]];
  const [ready, rest] = splitAtFirstNeed(node.children);
  return [
    [...before, { ...node, children: ready }],
    [{ ...node, children: rest }, ...after],
  ];
}

/** Such a group can be split. Any other group flattens its content into one picture. */
const isOnlyMoved = ({ opacity = 1, blend, clip, blur, shadows, keep }: Group) =>
  opacity === 1 && !blend && !clip && !blur && !shadows && !keep;

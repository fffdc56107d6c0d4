import type { Group } from './drawing.ts';

/**
 * The CSS transform of a layer; `unit` is the number of CSS pixels per unit. While a finger moves the
 * layer, write it to the layer's element directly.
 */
export function layerTransform(
  { x = 0, y = 0, rotation = 0, scale = 1, pivot = [0, 0] }: Omit<Group, 'kind' | 'children'>,
  unit: number,
): string {
  const [across, down] = typeof scale === 'number' ? [scale, scale] : scale;
  const [px, py] = pivot;
  return `translate(${(x + px) * unit}px,${(y + py) * unit}px) rotate(${rotation}deg) scale(${across},${down}) translate(${-px * unit}px,${-py * unit}px)`;
}

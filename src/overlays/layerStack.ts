import type { PhotoOverlay } from '../state/photoOverlay.ts';

/** That of a new layer, over all others. */
export const zIndexAbove = (overlays: readonly PhotoOverlay[]) =>
  Math.max(0, ...overlays.map(({ zIndex }) => zIndex)) + 1;

/** The layers from the lowest to the highest, numbered from 1. */
export const normalizeOverlayStack = (overlays: readonly PhotoOverlay[]): PhotoOverlay[] =>
  numbered([...overlays].sort((a, b) => a.zIndex - b.zIndex));

const numbered = (stack: PhotoOverlay[]) =>
  stack.map((overlay, index) => ({ ...overlay, zIndex: index + 1 }));

/** The stack after a layer has traded places with its neighbour; nothing when there is none. */
export function stepOverlay(
  overlays: readonly PhotoOverlay[],
  id: string,
  direction: 'forward' | 'backward',
): PhotoOverlay[] | undefined {
  const stack = normalizeOverlayStack(overlays);
  const from = stack.findIndex((overlay) => overlay.id === id);
  const to = direction === 'forward' ? from + 1 : from - 1;
  const [layer, neighbour] = [stack[from], stack[to]];
  if (!layer || !neighbour) return undefined;
  stack[from] = neighbour;
  stack[to] = layer;
  return numbered(stack);
}

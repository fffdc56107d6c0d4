import type { PhotoOverlay } from '../state/photoOverlay.ts';

export type StackDirection = 'forward' | 'backward';
export type FlipAxis = 'horizontal' | 'vertical';

/** How far a copy lies from its layer, and how far out at most, in fractions of the card. */
const COPY_OFFSET = 0.04;
const COPY_LIMIT = 0.96;

/** Returns an id made of the layer's type and the time, which no other layer has. */
export function newLayerId(type: PhotoOverlay['type'], others: readonly PhotoOverlay[]): string {
  let time = Date.now();
  while (others.some(({ id }) => id === `${type}-${time}`)) time++;
  return `${type}-${time}`;
}

/** The `zIndex` of a new layer, above all others. */
export const zIndexAbove = (overlays: readonly PhotoOverlay[]) =>
  Math.max(0, ...overlays.map(({ zIndex }) => zIndex)) + 1;

/** The layers from the lowest to the highest, numbered from 1. */
export const normalizeOverlayStack = (overlays: readonly PhotoOverlay[]): PhotoOverlay[] =>
  numbered([...overlays].sort((a, b) => a.zIndex - b.zIndex));

const numbered = (stack: PhotoOverlay[]) =>
  stack.map((overlay, index) => ({ ...overlay, zIndex: index + 1 }));

/**
 * Returns the stack with a layer and its neighbour swapped, or undefined when there is no
 * neighbour.
 */
export function stepOverlay(
  overlays: readonly PhotoOverlay[],
  id: string,
  direction: StackDirection,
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

/** Whether the layer has a neighbour in that direction. */
export const canStepOverlay = (
  overlays: readonly PhotoOverlay[],
  id: string,
  direction: StackDirection,
) => !!stepOverlay(overlays, id, direction);

/** Returns the list with some fields of one layer changed. The other layers stay the same objects. */
export const patchOverlay = (
  overlays: readonly PhotoOverlay[],
  id: string,
  patch: Partial<PhotoOverlay>,
): PhotoOverlay[] =>
  overlays.map((overlay) =>
    overlay.id === id ? ({ ...overlay, ...patch } as PhotoOverlay) : overlay,
  );

/** The change that mirrors a layer. */
export const flipPatch = ({ flipX, flipY }: PhotoOverlay, axis: FlipAxis) =>
  axis === 'horizontal' ? { flipX: !flipX } : { flipY: !flipY };

/** Returns a copy of a layer, a little lower and to the right, above all of `overlays`. */
export const duplicateOverlay = (
  overlay: PhotoOverlay,
  overlays: readonly PhotoOverlay[],
): PhotoOverlay => ({
  ...overlay,
  id: newLayerId(overlay.type, overlays),
  x: Math.min(COPY_LIMIT, overlay.x + COPY_OFFSET),
  y: Math.min(COPY_LIMIT, overlay.y + COPY_OFFSET),
  zIndex: zIndexAbove(overlays),
});

import type { Point, Size } from '../../platform/geometry.ts';
import type { PhotoOverlay } from '../../state/photoOverlay.ts';
import { degrees, type OverlayHandleGestureVector } from './layerHandles.ts';
import {
  clampNormalized,
  clampOverlayGestureScale,
  getShortestOverlayRotationDelta,
  normalizeOverlayRotation,
} from './layerLimits.ts';

/** What a gesture changes of a layer. */
export type LayerPlacement = Pick<PhotoOverlay, 'x' | 'y' | 'scale' | 'rotation'>;

/** Which of the card's two middle lines a layer has snapped to. */
export interface OverlaySnapGuide {
  x: boolean;
  y: boolean;
}

const SNAP = 0.025;

/** One finger: `by` and `card` are in the same pixels. */
export function moveLayer(
  from: LayerPlacement,
  by: Point,
  card: Size,
): Pick<LayerPlacement, 'x' | 'y'> {
  return {
    x: clampNormalized(from.x + by.x / card.width),
    y: clampNormalized(from.y + by.y / card.height),
  };
}

/** Snaps a layer to the card's centre lines when it is close to them. */
export function snapLayer({ x, y }: Point): { place: Point; guide: OverlaySnapGuide } {
  const guide = { x: Math.abs(x - 0.5) < SNAP, y: Math.abs(y - 0.5) < SNAP };
  return { place: { x: guide.x ? 0.5 : x, y: guide.y ? 0.5 : y }, guide };
}

export type TwoFingers = readonly [Point, Point];

/** Two fingers: moved with the point between them, scaled and turned about the layer's own middle. */
export function pinchLayer(
  from: LayerPlacement,
  type: PhotoOverlay['type'],
  before: TwoFingers,
  now: TwoFingers,
  card: Size,
): LayerPlacement {
  const [a, b] = [between(before), between(now)];
  return {
    ...moveLayer(from, { x: b.x - a.x, y: b.y - a.y }, card),
    scale: clampOverlayGestureScale((from.scale * b.distance) / a.distance, type),
    rotation: normalizeOverlayRotation(
      from.rotation + getShortestOverlayRotationDelta(a.angle, b.angle),
    ),
  };
}

function between([one, other]: TwoFingers) {
  const line = { x: other.x - one.x, y: other.y - one.y };
  return {
    x: (one.x + other.x) / 2,
    y: (one.y + other.y) / 2,
    distance: Math.max(1, Math.hypot(line.x, line.y)),
    angle: degrees(line),
  };
}

/** A handle grows its layer a little faster than it moves away from the middle. */
export function scaleByHandle(
  from: LayerPlacement,
  type: PhotoOverlay['type'],
  handle: OverlayHandleGestureVector,
  by: Point,
): Pick<LayerPlacement, 'scale'> {
  const outward = (by.x * handle.x + by.y * handle.y) / handle.distance;
  const factor = Math.max(0.01, 1 + (outward * 1.3) / handle.distance);
  return { scale: clampOverlayGestureScale(from.scale * factor, type) };
}

export function rotateByHandle(
  from: LayerPlacement,
  handle: OverlayHandleGestureVector,
  by: Point,
): Pick<LayerPlacement, 'rotation'> {
  const angle = degrees({ x: handle.x + by.x, y: handle.y + by.y });
  const turn = getShortestOverlayRotationDelta(handle.angle, angle);
  return { rotation: normalizeOverlayRotation(from.rotation + 1.15 * turn) };
}

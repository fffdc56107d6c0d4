import type { Rect } from '../../drawing/drawing.ts';
import type { Point, Size } from '../../platform/geometry.ts';
import { boundsOfPoints } from '../handwriteStrokes.ts';

/** The handles that are dragged, at the top right and the bottom right corner. */
export type OverlayHandleKind = 'rotate' | 'scale';

/** The direction of a line from 0, 0: 0 to the right, 90 down. */
export const degrees = ({ x, y }: Point) => (Math.atan2(y, x) * 180) / Math.PI;

/** Handles would cover a layer whose frame is smaller than this, in CSS pixels. */
const SMALL = 96;
/** How much further out they then stand. */
const OFFSET = 24;

/**
 * Returns how far the handles stand from the corners of a frame, along its sides. `room` is what the surface leaves
 * free left or right of the frame, whichever is less.
 */
export function handleOffset({ width, height }: Size, rotation: number, room: number): Point {
  const offset = {
    // Those of a long line of text only move up and down.
    x: width < SMALL && height < SMALL ? OFFSET : 0,
    y: height < SMALL ? OFFSET : 0,
  };
  if (room >= OFFSET) return offset;
  // Further out they could leave the window, so they stand above and below the frame.
  const isOnItsSide = Math.abs(Math.sin((rotation * Math.PI) / 180)) > Math.SQRT1_2;
  return { ...offset, [isOnItsSide ? 'y' : 'x']: 0 };
}

/** From the middle of a layer to one of its handles. */
export interface OverlayHandleGestureVector extends Point {
  /** At least 1. */
  distance: number;
  /** Degrees: 0 to the right, 90 down. */
  angle: number;
}

export function getOverlayHandleGestureVector(
  handle: OverlayHandleKind,
  size: Size,
  rotation: number,
  offset: Point,
): OverlayHandleGestureVector {
  const across = size.width / 2 + offset.x;
  const down = (size.height / 2 + offset.y) * (handle === 'rotate' ? -1 : 1);
  const turn = (rotation * Math.PI) / 180;
  const x = across * Math.cos(turn) - down * Math.sin(turn);
  const y = across * Math.sin(turn) + down * Math.cos(turn);
  return { x, y, distance: Math.max(1, Math.hypot(x, y)), angle: degrees({ x, y }) };
}

/** Half the width of a handle. */
const RADIUS = 20;

/** Returns the box around the handles of a frame with its middle at `x`, `y`. */
export function handlesBox(size: Size, { x, y }: Point, rotation: number, offset: Point): Rect {
  const scale = getOverlayHandleGestureVector('scale', size, rotation, offset);
  const rotate = getOverlayHandleGestureVector('rotate', size, rotation, offset);
  const edit = { x: -scale.x, y: -scale.y };
  const box = boundsOfPoints([edit, rotate, scale]);
  return {
    x: x + box.x - RADIUS,
    y: y + box.y - RADIUS,
    width: box.width + 2 * RADIUS,
    height: box.height + 2 * RADIUS,
  };
}

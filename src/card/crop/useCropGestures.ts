import { type RefObject, useRef } from 'react';
import type { Point } from '../../platform/geometry.ts';
import { gestures } from '../../ui/gestures/gestures.ts';
import type { Pose } from '../../ui/gestures/pose.ts';
import { useGesture } from '../../ui/gestures/useGesture.ts';

/** One step of a crop: a factor for the zoom, and a shift in fractions of the window. */
export interface CropStep {
  zoom?: number;
  x?: number;
  y?: number;
}

const KEY_SHIFT = 0.03;
const KEY_ZOOM = 1.1;

export const CROP_KEYS: Record<string, CropStep | undefined> = {
  ArrowLeft: { x: -KEY_SHIFT },
  ArrowRight: { x: KEY_SHIFT },
  ArrowUp: { y: -KEY_SHIFT },
  ArrowDown: { y: KEY_SHIFT },
  '+': { zoom: KEY_ZOOM },
  '=': { zoom: KEY_ZOOM },
  '-': { zoom: 1 / KEY_ZOOM },
};

const difference = (to: Point, from: Point): Point => ({ x: to.x - from.x, y: to.y - from.y });

const AT_REST: Pose = { x: 0, y: 0, scale: 1, angle: 0 };

/**
 * Reports drags, pinches and the wheel over the crop window as steps. Steps, unlike totals, let the
 * picture follow at once when a finger turns back from a limit.
 */
export function useCropGestures(
  ref: RefObject<HTMLElement | null>,
  onStep: (step: CropStep) => void,
) {
  const last = useRef<{ pose: Pose; middle?: Point }>({ pose: AT_REST });
  const size = useRef({ width: 1, height: 1 });

  useGesture(ref, gestures, {
    start() {
      size.current = (ref.current as HTMLElement).getBoundingClientRect();
      last.current = { pose: AT_REST };
      return AT_REST;
    },
    move(pose, [first, second]) {
      const before = last.current;
      const middle = first &&
        second && { x: (first.x + second.x) / 2, y: (first.y + second.y) / 2 };
      last.current = { pose, middle };
      // The zoom is about the picture's centre, so only the fingers' own movement shifts the picture.
      let shift = { x: 0, y: 0 };
      if (middle) shift = difference(middle, before.middle ?? middle);
      else if (first) shift = difference(pose, before.pose);
      onStep({
        zoom: pose.scale / before.pose.scale,
        x: shift.x / size.current.width,
        y: shift.y / size.current.height,
      });
    },
  });
}

import { type KeyboardEvent, useRef, useState } from 'react';
import { clamp } from '../../platform/clamp.ts';
import type { Point } from '../../platform/geometry.ts';
import { gestures } from '../../ui/gestures/gestures.ts';
import { type Pose, turn } from '../../ui/gestures/pose.ts';
import { useGesture } from '../../ui/gestures/useGesture.ts';

const AT_REST: Pose = { x: 0, y: 0, scale: 1, angle: 0 };
const CENTRE: Point = { x: 0, y: 0 };
const MAX_ZOOM = 4;

/** How far each key moves the sheet, in CSS pixels, or by what factor it zooms. */
const KEYS: Record<string, Partial<Pose>> = {
  ArrowLeft: { x: -40 },
  ArrowRight: { x: 40 },
  ArrowUp: { y: -40 },
  ArrowDown: { y: 40 },
  '+': { scale: 1.25 },
  '=': { scale: 1.25 },
  '-': { scale: 0.8 },
};

/**
 * Zooms and moves `sheet` inside `stage` by fingers, mouse, wheel and keys. It writes the transform
 * directly; `zoom` follows when a gesture has ended.
 */
export function useSheetZoom() {
  const stage = useRef<HTMLDivElement>(null);
  const sheet = useRef<HTMLDivElement>(null);
  const view = useRef(AT_REST);
  /** The gesture at its last step. Its points count from the centre of the stage. */
  const last = useRef({ focus: CENTRE, fingers: 0, scale: 1 });
  const [zoom, setZoom] = useState(1);

  /** Zooms about `from`, and brings that point to `to`. */
  function move(from: Point, to: Point, factor: number) {
    const { scale: before } = view.current;
    view.current = turn(view.current, from, to, clamp(before * factor, 1, MAX_ZOOM) / before, 0);
    const { x, y, scale } = view.current;
    sheet.current?.style.setProperty('transform', `translate(${x}px, ${y}px) scale(${scale})`);
  }

  // Only the scale of the gesture's own pose is used, because a sheet does not turn.
  useGesture(stage, gestures, {
    start({ clientX, clientY }) {
      const { x, y, width, height } = (stage.current as HTMLElement).getBoundingClientRect();
      const focus = { x: clientX - x - width / 2, y: clientY - y - height / 2 };
      last.current = { focus, fingers: 1, scale: 1 };
      return AT_REST;
    },
    move({ scale }, fingers) {
      const before = last.current;
      const focus = fingers.length > 0 ? midpoint(fingers) : before.focus;
      // The midpoint jumps when a finger joins or leaves, and the sheet must not.
      move(fingers.length === before.fingers ? before.focus : focus, focus, scale / before.scale);
      last.current = { focus, fingers: fingers.length, scale };
    },
    end: () => setZoom(view.current.scale),
  });

  function onKeyDown(event: KeyboardEvent) {
    const step = KEYS[event.key];
    if (!step || event.ctrlKey || event.metaKey || event.altKey) return;
    event.preventDefault();
    const { x, y, scale } = { ...AT_REST, ...step };
    move(CENTRE, { x, y }, scale);
    setZoom(view.current.scale);
  }

  return { stage, sheet, zoom, onKeyDown };
}

const midpoint = (points: readonly Point[]): Point => ({
  x: points.reduce((sum, { x }) => sum + x, 0) / points.length,
  y: points.reduce((sum, { y }) => sum + y, 0) / points.length,
});

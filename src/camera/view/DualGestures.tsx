import { type KeyboardEvent, useRef } from 'react';
import { t } from '../../localization/translate.ts';
import { gestures } from '../../ui/gestures/gestures.ts';
import type { Pose } from '../../ui/gestures/pose.ts';
import { useGesture } from '../../ui/gestures/useGesture.ts';
import type { CameraModel } from '../cameraModel.ts';
import { pipCornerAfter, pipCornerAt, pipSizeStep } from './pipGestures.ts';

/** Shorter movements count as taps. */
const DRAG = 10; // px

/**
 * Handles the gestures on the two pictures of dual mode: a double tap swaps them, a drag moves the inset
 * to another corner, and a pinch or the wheel resizes it. Enter, the arrow keys, + and - do the same.
 */
export function DualGestures({ camera, className }: { camera: CameraModel; className?: string }) {
  const ref = useRef<HTMLButtonElement>(null);
  const from = useRef<Pose>(undefined);
  const last = useRef<{ pose: Pose; isPinch: boolean }>(undefined);

  useGesture(ref, gestures, {
    start(event) {
      const { offsetWidth, offsetHeight } = ref.current as HTMLElement;
      const x = event.offsetX - offsetWidth / 2;
      const y = event.offsetY - offsetHeight / 2;
      last.current = undefined;
      from.current = { x, y, scale: 1, angle: 0 };
      return from.current;
    },
    move(pose, fingers) {
      last.current = { pose, isPinch: last.current?.isPinch || fingers.length !== 1 };
    },
    end() {
      if (!last.current || !from.current) return;
      const { pose, isPinch } = last.current;
      const { offsetWidth, offsetHeight } = ref.current as HTMLElement;
      const step = pipSizeStep(pose.scale);
      if (isPinch) return step ? camera.resizePiP(step) : undefined;
      if (Math.hypot(pose.x - from.current.x, pose.y - from.current.y) < DRAG) return;
      camera.setSelectedPiPCorner(
        pipCornerAt(pose.x / offsetWidth + 0.5, pose.y / offsetHeight + 0.5),
      );
    },
    doubleTap: camera.toggleDualSwapOrder,
  });

  function press({ key }: KeyboardEvent) {
    if (key === '+' || key === '-') camera.resizePiP(key === '+' ? 1 : -1);
    else camera.setSelectedPiPCorner(pipCornerAfter(camera.selectedPiPCorner, key));
  }

  return (
    <button
      ref={ref}
      type="button"
      className={className}
      aria-label={t('Arrange the two pictures')}
      onKeyDown={press}
      // A click without a pointer is the Enter key.
      onClick={({ detail }) => detail === 0 && camera.toggleDualSwapOrder()}
    />
  );
}

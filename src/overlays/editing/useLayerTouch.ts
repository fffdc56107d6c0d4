import { type MouseEvent, type RefObject, useRef } from 'react';
import type { Point } from '../../platform/geometry.ts';
import type { PhotoOverlay } from '../../state/photoOverlay.ts';
import { gestures } from '../../ui/gestures/gestures.ts';
import { useGesture } from '../../ui/gestures/useGesture.ts';
import { clampOverlayGestureScale, normalizeOverlayRotation } from './layerLimits.ts';
import {
  moveLayer,
  type OverlaySnapGuide,
  pinchLayer,
  snapLayer,
  type TwoFingers,
} from './layerMoves.ts';
import type { LayerSession } from './layerSession.ts';

interface LayerTouch {
  root: RefObject<HTMLDivElement | null>;
  session: LayerSession;
  /** Returns the displayed layer to which this element belongs. */
  layerAt: (target: EventTarget | null) => PhotoOverlay | undefined;
  selected: PhotoOverlay | undefined;
  selectionRequiresDoubleTap: boolean;
  begin: (id: string) => void;
  end: () => void;
  showGuide: (guide?: OverlaySnapGuide) => void;
  onSelect: (id: string) => void;
  onDoubleTap: (overlay: PhotoOverlay) => void;
  onClear: (() => void) | undefined;
}

/** The layer being touched, and the state of the fingers when the gesture began. */
interface Touch {
  overlay: PhotoOverlay;
  /** The first finger landed outside the layer, since two fingers hardly fit on a small sticker. */
  beside: boolean;
  /** The distance moved with one finger since the start. */
  moved: Point;
  /** Set once a second finger has joined. */
  fingers?: TwoFingers;
  /** The layer as it was when the second finger joined. */
  from?: PhotoOverlay;
}

/** Moves layers by finger, mouse, wheel and trackpad. */
export function useLayerTouch(on: LayerTouch) {
  const { root, session, selectionRequiresDoubleTap } = on;
  const touch = useRef<Touch>(undefined);
  const besideAll = useRef(false);
  const isSurface = (target: EventTarget) =>
    target === root.current || (target as Element).matches('[data-surface]');

  useGesture(root, gestures, {
    start(event) {
      if (session.from()) return undefined;
      const { selected } = on;
      const touched = on.layerAt(event.target);
      const beside = !touched && isSurface(event.target as Element);
      besideAll.current = beside;
      const overlay = touched ?? (beside ? selected : undefined);
      if (!overlay) return undefined;
      const isSelected = overlay.id === selected?.id;
      // The wheel scrolls the page, except over the layer that is being edited.
      if (event.type !== 'pointerdown' && (beside || !isSelected || overlay.locked))
        return undefined;
      touch.current = { overlay, beside, moved: { x: 0, y: 0 } };
      if (!isSelected && !selectionRequiresDoubleTap) on.onSelect(overlay.id);
      return { x: 0, y: 0, scale: 1, angle: 0 };
    },

    move(pose, fingers) {
      const current = touch.current;
      const area = root.current;
      if (!current || !area || current.overlay.locked) return;
      if (current.beside && !current.fingers && fingers.length < 2) return;
      if (selectionRequiresDoubleTap && current.overlay.id !== on.selected?.id) return;
      besideAll.current = false;
      if (!session.from()) on.begin(current.overlay.id);
      const start = session.from();
      if (!start) return;
      const card = { width: area.offsetWidth, height: area.offsetHeight };
      const { type } = start;
      const [first, second] = fingers;

      if (!first) {
        session.change({
          scale: clampOverlayGestureScale(start.scale * pose.scale, type),
          rotation: normalizeOverlayRotation(start.rotation + (pose.angle * 180) / Math.PI),
        });
      } else if (!second) {
        // After a pinch the layer waits until the other finger has left, too.
        if (current.fingers) return;
        current.moved = { x: pose.x, y: pose.y };
        const { place, guide } = snapLayer(moveLayer(start, current.moved, card));
        on.showGuide(guide);
        session.change(place);
      } else if (!current.fingers || !current.from) {
        current.fingers = [first, second];
        current.from = { ...start, ...moveLayer(start, current.moved, card) };
      } else {
        session.change(pinchLayer(current.from, type, current.fingers, [first, second], card));
      }
    },

    end() {
      on.showGuide();
      if (session.from()) on.end();
    },

    doubleTap() {
      if (!touch.current || touch.current.beside) return;
      const { overlay } = touch.current;
      if (!selectionRequiresDoubleTap) on.onDoubleTap(overlay);
      else if (overlay.id !== on.selected?.id) on.onSelect(overlay.id);
    },
  });

  return {
    /**
     * The browser also sends a click after a layer was dragged. That is not a press outside the
     * layers.
     */
    onClick({ target, detail }: MouseEvent) {
      const fromKeys = detail === 0;
      if (isSurface(target) && (fromKeys || besideAll.current)) on.onClear?.();
    },
  };
}

import type { PhotoOverlay } from '../../state/photoOverlay.ts';
import type { PhotoOverlayLayerProps } from './photoOverlayLayerProps.ts';

type Owner = Pick<
  PhotoOverlayLayerProps,
  'onBeginOverlayGesture' | 'onUpdateOverlay' | 'onEndOverlayGesture' | 'deferGestureUpdates'
>;

/**
 * Tracks one gesture on one layer, by finger, handle, wheel or key. `display` updates the DOM. The
 * owner's callback is called at each step, or once at the end.
 */
export function createLayerSession(owner: () => Owner, display: (overlay: PhotoOverlay) => void) {
  let from: PhotoOverlay | undefined;
  let now: PhotoOverlay | undefined;
  let patch: Partial<PhotoOverlay> = {};

  function change(changes: Partial<PhotoOverlay>) {
    const { onUpdateOverlay, deferGestureUpdates } = owner();
    if (!now || !onUpdateOverlay) return;
    now = { ...now, ...changes } as PhotoOverlay;
    patch = { ...patch, ...changes };
    display(now);
    if (!deferGestureUpdates) onUpdateOverlay(now.id, changes);
  }

  return {
    change,
    /** Returns the layer as it was when the gesture began, or undefined between gestures. */
    from: () => from,
    /** `drawn` is the layer as displayed, and `stored` is the layer as its owner holds it. */
    begin(drawn: PhotoOverlay, stored: PhotoOverlay) {
      from = drawn;
      now = drawn;
      patch = {};
      owner().onBeginOverlayGesture?.();
      if (drawn === stored || drawn.type !== 'handwrite') return;
      const { x, y, width, height, strokes } = drawn;
      change({ x, y, width, height, strokes });
    },
    end() {
      if (!now) return;
      const { id } = now;
      const { onUpdateOverlay, onEndOverlayGesture, deferGestureUpdates } = owner();
      from = undefined;
      now = undefined;
      if (deferGestureUpdates && Object.keys(patch).length > 0) onUpdateOverlay?.(id, patch);
      onEndOverlayGesture?.();
    },
    /** Returns a layer as displayed, which during a gesture may be ahead of the owner's state. */
    shown: (overlay: PhotoOverlay) => (now?.id === overlay.id ? now : overlay),
  };
}

export type LayerSession = ReturnType<typeof createLayerSession>;

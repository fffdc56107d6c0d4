import type { PhotoOverlay } from '../../state/photoOverlay.ts';
import type { PhotoOverlayLayerProps } from './photoOverlayLayerProps.ts';

type Owner = Pick<
  PhotoOverlayLayerProps,
  'onBeginOverlayGesture' | 'onUpdateOverlay' | 'onEndOverlayGesture' | 'deferGestureUpdates'
>;

/**
 * One change of one layer, from the first touch of finger, handle, wheel or key to its end. `display`
 * moves what is on the page; the owner hears at each step, or once at the end.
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
    /** The layer as it was at the start; nothing between two gestures. */
    from: () => from,
    /** `drawn`: the layer as it lies there; `stored`: as its owner knows it. */
    begin(drawn: PhotoOverlay, stored: PhotoOverlay) {
      from = drawn;
      now = drawn;
      patch = {};
      owner().onBeginOverlayGesture?.();
      if (drawn === stored || drawn.type !== 'handwrite') return;
      const { x, y, width, height, strokes } = drawn;
      change({ x, y, width, height, strokes, points: undefined });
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
    /** A layer as it is shown: a gesture may be ahead of its owner. */
    shown: (overlay: PhotoOverlay) => (now?.id === overlay.id ? now : overlay),
  };
}

export type LayerSession = ReturnType<typeof createLayerSession>;

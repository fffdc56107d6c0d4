import {
  type CSSProperties,
  type ReactNode,
  type Ref,
  type RefObject,
  useLayoutEffect,
  useRef,
} from 'react';
import { createPortal } from 'react-dom';
import type { Rect } from '../../drawing/drawing.ts';
import { t } from '../../localization/translate.ts';
import type { Point } from '../../platform/geometry.ts';
import type { PhotoOverlay } from '../../state/photoOverlay.ts';
import { drag } from '../../ui/gestures/drag.ts';
import { useGesture } from '../../ui/gestures/useGesture.ts';
import { Icon } from '../../ui/icons/Icon.tsx';
import type { IconShape } from '../../ui/icons/iconShape.ts';
import { lockIcon, rotateIcon, scaleIcon } from '../../ui/icons/layerIcons.ts';
import { editIcon } from '../../ui/icons/workspaceIcons.ts';
import { contentScale, frameSize, frameStyle, type ShownSurface } from './layerFrame.ts';
import {
  getOverlayHandleGestureVector,
  handleOffset,
  handlesBox,
  type OverlayHandleGestureVector,
  type OverlayHandleKind,
} from './layerHandles.ts';
import { rotateByHandle, scaleByHandle } from './layerMoves.ts';
import type { LayerSession } from './layerSession.ts';
import css from './SelectionFrame.module.css';

interface SelectionFrameProps {
  /** The layer as currently displayed. */
  overlay: PhotoOverlay;
  ink: Rect;
  surface: ShownSurface;
  /** Receives each element that carries `frameStyle`. */
  ref: Ref<HTMLDivElement>;
  /** Where the handles are placed, if not over the layers. */
  handlesRoot: RefObject<HTMLElement | null> | undefined;
  /** The element that the layers lie on. */
  root: RefObject<HTMLDivElement | null>;
  session: LayerSession;
  begin: (id: string) => void;
  end: () => void;
  /** False while the card is written on: the frame then only marks the drawing. */
  showHandles: boolean;
  onHandlesPlaced: ((box: Rect) => void) | undefined;
  onEdit?: () => void;
}

/** Frame, handles and lock of the selected layer. */
export function SelectionFrame(props: SelectionFrameProps) {
  const { overlay, ink, surface, ref, handlesRoot, session, showHandles, onEdit } = props;
  const { onHandlesPlaced } = props;
  const { locked } = overlay;
  // While a gesture runs the handles keep their distance, or they would jump under the finger.
  const basis = session.from() ?? overlay;
  const size = frameSize(ink, contentScale(basis, surface));
  const surfaceWidth = surface.width * surface.unit;
  const beside = (0.5 - Math.abs(basis.x - 0.5)) * surfaceWidth - size.width / 2;
  const offset = handleOffset(size, basis.rotation, beside);
  const style = {
    ...frameStyle(overlay, ink, surface),
    '--out-across': offset.x,
    '--out-down': offset.y,
  } as CSSProperties;

  const isMoving = !!session.from();
  const middle = {
    x: overlay.x * surfaceWidth,
    y: overlay.y * surface.height * surface.unit,
  };
  const { x, y, width, height } = handlesBox(size, middle, overlay.rotation, offset);
  useLayoutEffect(() => {
    // Nothing on the page moves out of the way before the finger has left.
    if (!isMoving) onHandlesPlaced?.({ x, y, width, height });
  }, [isMoving, onHandlesPlaced, x, y, width, height]);

  const frame = (children: ReactNode) => (
    <div ref={ref} className={css.frame} data-locked={locked || undefined} style={style}>
      {children}
    </div>
  );
  const handle = (kind: OverlayHandleKind, icon?: IconShape) => (
    <Handle
      {...props}
      kind={kind}
      icon={icon}
      vector={() => getOverlayHandleGestureVector(kind, size, basis.rotation, offset)}
    />
  );

  const handles = showHandles && (
    <>
      {onEdit && (
        <button
          type="button"
          className={css.handle}
          data-kind="edit"
          aria-label={t('Edit')}
          disabled={locked}
          onClick={onEdit}
        >
          <Icon icon={editIcon} size={22} />
        </button>
      )}
      {handle('rotate', rotateIcon)}
      {handle('scale', scaleIcon)}
      {locked && (
        <span className={css.lock}>
          <Icon icon={lockIcon} size={16} />
        </span>
      )}
    </>
  );
  return (
    <>
      {frame(
        <>
          {['top', 'right', 'bottom', 'left'].map((side) => (
            <i key={side} className={css.side} data-side={side} />
          ))}
          {showHandles && (
            <>
              {onEdit && !locked && (
                <div className={css.reach} data-kind="edit" aria-hidden onClick={onEdit} />
              )}
              {handle('rotate')}
              {handle('scale')}
            </>
          )}
        </>,
      )}
      {handlesRoot?.current ? createPortal(frame(handles), handlesRoot.current) : frame(handles)}
    </>
  );
}

interface HandleProps extends SelectionFrameProps {
  kind: OverlayHandleKind;
  /** Without an icon, this is the invisible area around a handle, where a finger may miss it. */
  icon?: IconShape;
  vector: () => OverlayHandleGestureVector;
}

/** Handles are for pointers only. The keyboard acts on the layer itself. */
function Handle(props: HandleProps) {
  const { kind, vector, root, overlay, session, begin, end, icon } = props;
  const element = useRef<HTMLDivElement>(null);
  const touch = useRef<{ at: Point; vector: OverlayHandleGestureVector }>(undefined);
  useGesture(element, drag, {
    frame: () => root.current as HTMLElement,
    start(at) {
      if (overlay.locked || session.from()) return false;
      touch.current = { at, vector: vector() };
      begin(overlay.id);
    },
    move(points) {
      const from = session.from();
      const to = points.at(-1);
      if (!from || !to || !touch.current) return;
      const by = { x: to.x - touch.current.at.x, y: to.y - touch.current.at.y };
      session.change(
        kind === 'scale'
          ? scaleByHandle(from, from.type, touch.current.vector, by)
          : rotateByHandle(from, touch.current.vector, by),
      );
    },
    end,
  });
  return (
    // A mouse click moves the focus here, so key events keep reaching the layer.
    <div
      ref={element}
      className={icon ? css.handle : css.reach}
      data-kind={kind}
      tabIndex={-1}
      aria-hidden
    >
      {icon && <Icon icon={icon} size={20} />}
    </div>
  );
}

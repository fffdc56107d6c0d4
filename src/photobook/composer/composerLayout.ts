import type { Rect } from '../../drawing/drawing.ts';
import type { AppWindowDimensions } from '../../ui/layout/AdaptiveSurface.tsx';
import { isExpandedWorkspace, isLowWindow } from '../../ui/layout/layoutMetrics.ts';

export interface ComposerLayout {
  /** `tall` has a header and a dock, `wide` a rail, and `low` the dock upright beside the page. */
  shape: 'tall' | 'wide' | 'low';
  /** Where the page lies in the window. */
  page: Rect;
  /** The upper edge of the bar for the selected layer where it stands below the page. */
  layerBarTop: number;
}

/** The room at the left and right of the page, together. It holds the controls, or in a tall window margins. */
const SIDE_ROOM = { tall: 64, wide: 272, low: 352 };
export const HEADER_HEIGHT = 70;
const DOCK_HEIGHT = 50;
/** From the window's bottom to above the bar for the pen or the selected layer, which lies over the dock. */
const BAR_AND_DOCK_ROOM = 126;
/** The room for the bar beside or above the page, with the gaps at both sides. */
export const LAYER_BAR_ROOM = 64;
/** The room for the pen bar under the page in a low window. */
const PEN_BAR_ROOM = 52;

/** Places a page of this width over height in the window, clear of the composer's controls. */
export function composerLayout(
  { width, height, insets }: AppWindowDimensions,
  aspect: number,
  isDrawing = false,
): ComposerLayout {
  const across = width - insets.left - insets.right;

  /** Centres the page between `top` and `bottom`, as large as that and `maxWidth` allow. */
  function place(shape: ComposerLayout['shape'], maxWidth: number, top: number, bottom: number) {
    const pageWidth = Math.round(Math.min(maxWidth, Math.max(120, bottom - top) * aspect));
    const pageHeight = pageWidth / aspect;
    const middle = shape === 'wide' ? width / 2 : insets.left + across / 2;
    const [x, y] = [middle - pageWidth / 2, (top + bottom - pageHeight) / 2];
    const page = { x: Math.round(x), y: Math.round(y), width: pageWidth, height: pageHeight };
    return { shape, page, layerBarTop: height - insets.bottom - BAR_AND_DOCK_ROOM };
  }

  if (isExpandedWorkspace(width, height)) {
    // A desktop browser reports no safe areas, and the page would almost touch the window's edges.
    const [top, bottom] = [Math.max(24, insets.top), height - Math.max(20, insets.bottom)];
    // The page is in the middle of the window, so the larger of two unequal insets counts on both sides.
    const maxWidth = across - Math.abs(insets.right - insets.left) - SIDE_ROOM.wide;
    return place('wide', Math.min(maxWidth, 900), top + 76, bottom - 12);
  }
  if (isLowWindow(width, height)) {
    const bottom = height - Math.max(16, insets.bottom) - (isDrawing ? PEN_BAR_ROOM : 0);
    return place('low', across - SIDE_ROOM.low, insets.top + 16, bottom);
  }
  const maxWidth = Math.min(across - SIDE_ROOM.tall, 720);
  if (width >= 600) {
    const bottom = height - Math.max(12, insets.bottom) - DOCK_HEIGHT - 22;
    return place('tall', maxWidth, insets.top + HEADER_HEIGHT + 12, bottom);
  }
  const placed = place('tall', maxWidth, insets.top + 108, height - insets.bottom - 108);
  // In a short window the page stands higher, so that the bar does not cover its foot.
  const { page, layerBarTop } = placed;
  const y = Math.min(page.y, Math.floor(layerBarTop - page.height));
  return { ...placed, page: { ...page, y } };
}

/**
 * Whether the bar for the selected layer moves from the right of the page to its left, or from below to above, because
 * it would cover the layer's handles and the other side is free. `handles` is the box around them, on the page.
 */
export function movesLayerBar({ shape, page, layerBarTop }: ComposerLayout, handles: Rect) {
  if (shape === 'wide') return false;
  if (shape === 'low') return handles.x + handles.width > page.width + 10 && handles.x > -10;
  const isFreeAbove = page.y - LAYER_BAR_ROOM >= HEADER_HEIGHT && handles.y > -16;
  return isFreeAbove && page.y + handles.y + handles.height > layerBarTop;
}

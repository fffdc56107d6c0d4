// Where the card, the open panel and the layer action bar stand in the window, in CSS pixels.
import type { Rect } from '../../drawing/drawing.ts';
import { clamp } from '../../platform/clamp.ts';
import type { Size } from '../../platform/geometry.ts';
import type { AppWindowDimensions } from '../../ui/layout/AdaptiveSurface.tsx';
import { clearOf } from '../../ui/layout/clearOf.ts';
import { cardPlace } from '../../workspace/cardPlace.ts';
import { type WorkspaceShape, workspaceLayout } from '../../workspace/workspaceLayout.ts';

/**
 * What stands beside the card while it can still be touched. The compact layout has the two docks; the
 * wide one has panels next to the tool rail and, for the context toolbar, next to the card.
 */
export type StagePanel = 'textDock' | 'penDock' | 'railPanel' | 'cardPanel';

export interface StageLayout {
  shape: WorkspaceShape;
  /** The card without a panel. It is painted at this size. */
  card: Rect;
  /** The card as it is shown: moved, and shrunk if need be, to stay clear of the panel. */
  shownCard: Rect;
  /** A dock fills this box. A panel starts at its top and is at most as high. */
  panel?: Rect;
  /** In a tall window, the distance of Undo and Redo from the lower edge of the safe area. */
  historyBottom: number;
}

/** The header of a tall window, or the context toolbar of a wide one. */
export const WORKSPACE_HEADER_HEIGHT = 68;
/** Above the card of a tall window stand the header and the layer action bar. */
const TALL_TOP = WORKSPACE_HEADER_HEIGHT + 48;
/** The side columns of a wide window, and those of a low one with the upright layer action bar. */
const WIDE_SIDE = 88;
const LOW_SIDE = 128;
const DOCK_HEIGHT = { textDock: 178, penDock: 158 };
const GAP = 16;

export function stageLayout(
  window: AppWindowDimensions,
  geometry: Size,
  open?: StagePanel,
): StageLayout {
  const historyBottom = clamp(window.height - 708, 88, 136);
  const { shape, room } = workspaceLayout(window, {
    tall: [TALL_TOP, 20, historyBottom + 52, 20],
    wide: [WORKSPACE_HEADER_HEIGHT, WIDE_SIDE + 20, 80, WIDE_SIDE + 20],
    low: [14, LOW_SIDE, 14, LOW_SIDE],
  });
  const { left, top, width } = cardPlace(geometry, room);
  const card = { x: left, y: top, width, height: (width * geometry.height) / geometry.width };
  if (!open) return { shape, card, shownCard: card, historyBottom };

  const panel =
    open === 'textDock' || open === 'penDock'
      ? dockBox(window, shape, DOCK_HEIGHT[open])
      : panelBox(window, open === 'cardPanel' ? card : undefined);
  return { shape, card, shownCard: clearOf(card, panel, room), panel, historyBottom };
}

/** A dock lies along the bottom of a tall window, and left of the buttons in a low one. */
function dockBox(window: AppWindowDimensions, shape: WorkspaceShape, height: number): Rect {
  const { insets } = window;
  const y = window.height - insets.bottom - GAP - height;
  if (shape === 'low') {
    const width = Math.min(360, window.width / 2 - 20);
    return { x: window.width - insets.right - 72 - width, y, width, height };
  }
  const width = Math.min(560, window.width - (window.width < 380 ? 24 : 40));
  return { x: (window.width - width) / 2, y, width, height };
}

/** A panel of the wide layout stands next to the rail, or as close to `card` as there is room. */
function panelBox({ width: across, height, insets }: AppWindowDimensions, card?: Rect): Rect {
  const width = Math.min(380, across - 400);
  const besideRail = insets.left + WIDE_SIDE;
  const x = card ? Math.max(besideRail, card.x - 2 * GAP - width) : besideRail;
  const y = insets.top + 72;
  return { x, y, width, height: height - y - insets.bottom - GAP };
}

/** The middle of the layer action bar: above the card, below it, or upright at its left. */
export function layerBarCentre({ shape, shownCard: { x, y, width, height } }: StageLayout) {
  if (shape === 'low') return { x: x - 34, y: y + height / 2 };
  return { x: x + width / 2, y: shape === 'tall' ? y - 30 : y + height + 36 };
}

// Where the card, the open panel and the layer action bar stand in the window, in CSS pixels.
import type { Rect } from '../../drawing/drawing.ts';
import { clamp } from '../../platform/clamp.ts';
import type { Point, Size } from '../../platform/geometry.ts';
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
  /** What the controls leave free. */
  room: Rect;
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
/** In a window that is lower than this, Undo and Redo stand beside the tools, in a column of this width. */
const ONE_COLUMN_HEIGHT = 366;
const HISTORY_COLUMN = 52;
const DOCK_HEIGHT = { textDock: 178, penDock: 158 };
const GAP = 16;

export function stageLayout(
  window: AppWindowDimensions,
  geometry: Size,
  open?: StagePanel,
): StageLayout {
  const historyBottom = clamp(window.height - 708, 88, 136);
  const usableHeight = window.height - window.insets.top - window.insets.bottom;
  const historyColumn = usableHeight < ONE_COLUMN_HEIGHT ? HISTORY_COLUMN : 0;
  const { shape, room } = workspaceLayout(window, {
    tall: [TALL_TOP, 20, historyBottom + 52, 20],
    wide: [WORKSPACE_HEADER_HEIGHT, WIDE_SIDE + 20, 80, WIDE_SIDE + 20],
    low: [14, LOW_SIDE, 14, LOW_SIDE + historyColumn],
  });
  const { left, top, width } = cardPlace(geometry, room);
  const card = { x: left, y: top, width, height: (width * geometry.height) / geometry.width };
  if (!open) return { shape, room, card, shownCard: card, historyBottom };

  const panel =
    open === 'textDock' || open === 'penDock'
      ? dockBox(window, shape, DOCK_HEIGHT[open])
      : panelBox(window, open === 'cardPanel' ? card : undefined);
  // The layer action bar is not shown with the pen dock, so a low window's card may lie in its place.
  const free =
    open === 'penDock' && shape === 'low'
      ? { ...room, x: room.x - historyColumn, width: room.width + historyColumn }
      : room;
  return { shape, room, card, shownCard: clearOf(card, panel, free), panel, historyBottom };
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

/** The layer action bar's length and thickness. */
const BAR = { long: 276, thick: 48 };

/**
 * The middle of the layer action bar: above the card, below it in a wide window, or upright at its left in a low
 * one. Where it would cover the selected layer's handles, it moves to the card's other side if that is free.
 */
export function layerBarCentre(layout: StageLayout, handles?: Rect, hasContextBar = false): Point {
  const { shape, room, card, shownCard, panel } = layout;
  const { x, y, width, height } = shownCard;
  const isUpright = shape === 'low';
  const distance = { tall: 30, wide: 36, low: 34 }[shape];
  // The upright bar may be longer than a card that lies above a dock, and then stands beside both.
  const [top, bottom] = [room.y + BAR.long / 2, room.y + room.height - BAR.long / 2];
  const middle = { x: x + width / 2, y: clamp(y + height / 2, top, bottom) };
  const before = isUpright
    ? { ...middle, x: Math.min(x, panel?.x ?? x) - distance }
    : { ...middle, y: y - distance };
  const after = isUpright
    ? { ...middle, x: x + width + distance }
    : { ...middle, y: y + height + distance };
  const [usual, other] = shape === 'wide' ? [after, before] : [before, after];

  const isFree = {
    tall: after.y + BAR.thick / 2 <= Math.min(room.y + room.height, panel?.y ?? Infinity),
    wide: !hasContextBar,
    low: !panel,
  }[shape];
  if (!handles || !isFree) return usual;
  const scale = width / card.width;
  const covered = {
    x: x + handles.x * scale,
    y: y + handles.y * scale,
    width: handles.width * scale,
    height: handles.height * scale,
  };
  const [across, down] = isUpright ? [BAR.thick, BAR.long] : [BAR.long, BAR.thick];
  const covers = (bar: Point) =>
    Math.abs(bar.x - covered.x - covered.width / 2) < (across + covered.width) / 2 &&
    Math.abs(bar.y - covered.y - covered.height / 2) < (down + covered.height) / 2;
  return covers(usual) && !covers(other) ? other : usual;
}

import type { Rect } from '../../drawing/drawing.ts';
import { clamp } from '../../platform/clamp.ts';
import type { ViewfinderMode } from '../../state/storedPhoto.ts';
import type { AppWindowDimensions } from '../../ui/layout/AdaptiveSurface.tsx';
import { isExpandedWorkspace, isLowPage } from '../../ui/layout/layoutMetrics.ts';
import { VIEWFINDER_SIZE_OPTIONS, type ViewfinderSizeOption } from '../viewfinderOptions.ts';

/** The position of each part of the camera screen, in CSS pixels of the window. */
export interface CameraLayout {
  /** `landscape` is for a phone held sideways, `expanded` for larger wide windows. */
  kind: 'compact' | 'landscape' | 'expanded';
  viewfinder: Rect;
  mascot: Rect;
  /** Replaces the mascot if there is a screen to go back to. */
  back: Rect;
  toolbar: Rect;
  /** Absent in the expanded layout, where they are part of the toolbar. */
  dualControls?: Rect;
  zoom: Rect;
  tools: Rect;
  filters: Rect;
  /** The name of the chosen look while the tray is open. Expanded, each look has its own name. */
  lookName?: Rect;
  capture: Rect;
}

interface Choices {
  mode: ViewfinderMode;
  /** In dual mode, width over height of the two pictures together. */
  dualAspect?: number;
}

export function cameraLayout(window: AppWindowDimensions, choices: Choices): CameraLayout {
  const { width, height, insets } = window;
  if (isExpandedWorkspace(width - insets.left - insets.right, height))
    return expandedLayout(window, choices);
  return isLowPage(width, height)
    ? landscapeLayout(window, choices)
    : compactLayout(window, choices);
}

const optionOf = (mode: ViewfinderMode) =>
  (VIEWFINDER_SIZE_OPTIONS.find(({ id }) => id === mode) ??
    VIEWFINDER_SIZE_OPTIONS[0]) as ViewfinderSizeOption;

/** The viewfinder's height over its width: of the chosen ratio, or of both pictures in dual mode. */
const shapeOf = ({ mode, dualAspect }: Choices) =>
  dualAspect ? 1 / dualAspect : optionOf(mode).ratio;

/** The viewfinder never gets smaller, however low the window is. */
const SMALLEST = 96;

/** Toolbar above, tools and shutter below. */
function compactLayout({ width, height, insets }: AppWindowDimensions, choices: Choices) {
  const ratio = shapeOf(choices);
  const { scale } = optionOf(choices.mode);
  const room = width - insets.left - insets.right;
  const across = (margin: number, top: number, high: number): Rect => ({
    x: insets.left + margin,
    y: top,
    width: room - 2 * margin,
    height: high,
  });

  const toolbarTop = insets.top + 10;
  const panelBottom = height - Math.max(insets.bottom + 4, 16);
  const panelTop = panelBottom - 170;
  const highest = choices.dualAspect ? toolbarTop + 112 : insets.top + 60;

  const viewfinderWidth = Math.round(
    Math.max(
      SMALLEST,
      Math.min(
        room * scale,
        (height - insets.top - insets.bottom - 140) / ratio,
        (panelTop - 8 - highest) / ratio,
      ),
    ),
  );
  const viewfinderHeight = Math.round(viewfinderWidth * ratio);
  const preferredTop = Math.round((height - viewfinderHeight) / 2) - 20;
  const viewfinder = {
    x: insets.left + Math.round((room - viewfinderWidth) / 2),
    y: clamp(preferredTop, highest, panelTop - 8 - viewfinderHeight),
    width: viewfinderWidth,
    height: viewfinderHeight,
  };

  // Below a picture that is not upright there is usually room for the zoom; else it floats on the picture.
  const viewfinderBottom = viewfinder.y + viewfinderHeight;
  const zoomBelow = panelBottom - 208;
  const isZoomBelow = ratio <= 1 && zoomBelow >= viewfinderBottom + 4;

  const mascot = { x: insets.left + 24, y: toolbarTop - 5, width: 78, height: 54 };
  return {
    kind: 'compact' as const,
    viewfinder,
    mascot,
    back: mascot,
    toolbar: across(20, toolbarTop, 44),
    dualControls: across(20, toolbarTop + 52, 48),
    zoom: across(0, isZoomBelow ? zoomBelow : viewfinderBottom - 52, 38),
    tools: across(32, panelBottom - 148, 44),
    // It reaches the edge of the window, which shows that it scrolls.
    filters: { ...across(16, panelBottom - 148, 66), width: room - 16 },
    // The zoom and the name do not both fit below the picture.
    lookName: across(0, isZoomBelow ? viewfinderBottom - 30 : panelBottom - 168, 18),
    capture: across(36, panelBottom - 78, 78),
  };
}

/** Columns of the landscape layout: toolbar, tools, shutter. */
const COLUMNS = { toolbar: 54, tools: 52, capture: 78 };
const COLUMNS_WIDTH = COLUMNS.toolbar + COLUMNS.tools + COLUMNS.capture;

/** A landscape viewfinder as tall as the window allows, with the controls in columns to its right. */
function landscapeLayout(
  { width, height, insets }: AppWindowDimensions,
  { mode, dualAspect }: Choices,
) {
  // Dual pictures have one shape, however the phone is held.
  const aspect = dualAspect ?? optionOf(mode).ratio;
  const left = Math.max(insets.left, 12);
  const top = Math.max(insets.top, 12);
  const room = width - left - Math.max(insets.right, 12);
  const high = height - top - Math.max(insets.bottom, 12);
  const dualWidth = dualAspect ? 48 : 0;
  const gaps = dualAspect ? 4 : 3;

  const widest = room - COLUMNS_WIDTH - dualWidth - gaps * 8;
  const viewfinderHeight = Math.max(SMALLEST, Math.round(Math.min(high, widest / aspect)));
  const viewfinderWidth = Math.round(viewfinderHeight * aspect);
  const free = room - viewfinderWidth - COLUMNS_WIDTH - dualWidth;
  const gap = Math.min(24, free / gaps);

  let x = left + (free - gap * gaps) / 2;
  const column = (columnWidth: number): Rect => {
    const rect = { x: Math.round(x), y: top, width: columnWidth, height: high };
    x += columnWidth + gap;
    return rect;
  };
  const dualControls = dualAspect ? column(dualWidth) : undefined;
  const frame = column(viewfinderWidth);
  const viewfinder = {
    ...frame,
    y: top + Math.round((high - viewfinderHeight) / 2),
    height: viewfinderHeight,
  };
  const toolbar = column(COLUMNS.toolbar);
  const tools = column(COLUMNS.tools);
  const mascot = { ...toolbar, height: 54 };
  return {
    kind: 'landscape' as const,
    viewfinder,
    mascot,
    back: mascot,
    toolbar,
    dualControls,
    zoom: { ...viewfinder, y: viewfinder.y + viewfinderHeight - 52, height: 38 },
    tools,
    filters: { ...tools, x: tools.x - 7, width: 66 },
    lookName: { ...viewfinder, y: viewfinder.y + 12, height: 18 },
    capture: column(COLUMNS.capture),
  };
}

/** Four round buttons and three zoom steps with gaps of 8, and as much above them. */
const WIDE_ROW = 418;

/** The viewfinder in a square area, with the controls around it. */
function expandedLayout(window: AppWindowDimensions, choices: Choices) {
  const { width, height } = window;
  const { left, right } = window.insets;
  // Desktop browsers report nothing that covers the edges, but nothing may touch them either.
  const top = Math.max(window.insets.top, 24);
  const bottom = Math.max(window.insets.bottom, 20);
  const band = height - top - bottom - 148;
  const { size, ...frame } = getCameraWorkspaceGeometry(
    width - left - right - 256 - 48,
    band,
    shapeOf(choices),
  );
  const x = Math.round((width - size - 112) / 2);
  const y = Math.round(top + 80 + (band - size) / 2);
  const rowWidth = Math.max(size, WIDE_ROW);
  const row = { x: x - (rowWidth - size) / 2, width: rowWidth, height: 56 };
  const tools = { ...row, y: y + size + 11 };
  return {
    kind: 'expanded' as const,
    viewfinder: { ...frame, x: x + frame.x, y: y + frame.y },
    mascot: {
      x: left + Math.max(8, (x - left - 104) / 2),
      y: y + size / 2 - 36,
      width: 104,
      height: 72,
    },
    back: { x: row.x - 68, y: y - 68, width: 56, height: 56 },
    toolbar: { ...row, y: y - 68 },
    zoom: tools,
    tools,
    filters: { x: x + size + 40, y, width: 72, height: size },
    capture: { x: width - Math.max(32, left + 16, right + 16) - 84, y, width: 96, height: size },
  };
}

/** The largest square that fits, and the viewfinder centred in it. `ratio` is height over width. */
function getCameraWorkspaceGeometry(
  availableWidth: number,
  availableHeight: number,
  ratio: number,
): Rect & { size: number } {
  const size = Math.max(1, Math.floor(Math.min(availableWidth, availableHeight)));
  const width = Math.min(size, size / ratio);
  const height = width * ratio;
  return { size, width, height, x: (size - width) / 2, y: (size - height) / 2 };
}

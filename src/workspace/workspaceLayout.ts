import type { Rect } from '../drawing/drawing.ts';
import type { AppWindowDimensions } from '../ui/layout/AdaptiveSurface.tsx';
import { isExpandedWorkspace, isLowPage } from '../ui/layout/layoutMetrics.ts';

/**
 * Where the controls stand: above and below the card in `tall` windows, and at its sides in `wide`
 * ones and in `low` ones, such as a phone on its side.
 */
export type WorkspaceShape = 'tall' | 'wide' | 'low';

/** The space that the card leaves to the controls, in CSS pixels, inside the safe area. */
export type CardMargins = readonly [top: number, right: number, bottom: number, left: number];

/** The part of the window that the card may fill, in window coordinates. */
export interface CardRoom extends Rect {
  /** Limits the card's width for a photo of the given aspect ratio, where the room is generous. */
  maxCardWidth?: (photoAspectRatio: number) => number;
}

/** These leave room for the header, the shelf and the actions of `Workspace`. */
const DEFAULT_MARGINS: Record<WorkspaceShape, CardMargins> = {
  tall: [70, 20, 164, 20],
  wide: [40, 144, 109, 24],
  low: [14, 182, 14, 168],
};

/** A low window is narrower only when the page is zoomed in. */
const NARROW_LOW_WIDTH = 480;

/**
 * Returns the window's shape and the room for the card. A screen with other controls than the
 * default ones passes its own margins for the shapes that differ.
 */
export function workspaceLayout(
  { width, height, insets }: AppWindowDimensions,
  margins: Partial<Record<WorkspaceShape, CardMargins>> = {},
): { shape: WorkspaceShape; room: CardRoom } {
  const usableWidth = width - insets.left - insets.right;
  const narrowShape = isLowPage(width, height) ? 'low' : 'tall';
  const shape = isExpandedWorkspace(width, height) ? 'wide' : narrowShape;
  const [top, right, bottom, left] = margins[shape] ?? DEFAULT_MARGINS[shape];
  // In a strongly zoomed page the controls would leave no width for the card. There it lies below them.
  const sides = shape === 'low' ? Math.min(1, usableWidth / NARROW_LOW_WIDTH) : 1;
  return {
    shape,
    room: {
      x: sides * left + insets.left,
      y: top + insets.top,
      width: Math.max(1, usableWidth - sides * (left + right)),
      height: Math.max(1, height - insets.top - insets.bottom - top - bottom),
      maxCardWidth:
        shape === 'tall' ? (aspect) => compactCardWidth(usableWidth, height, aspect) : undefined,
    },
  };
}

/** The card's width in a tall window: nearly all of a phone's, but not all of an upright tablet's. */
export function compactCardWidth(width: number, height: number, photoAspectRatio: number) {
  const base = Math.max(350, 0.42 * height);
  const wanted = Math.max(base, (base * photoAspectRatio) / 0.75);
  return Math.max(280, Math.min(width - 40, wanted, (height - 240) * photoAspectRatio));
}

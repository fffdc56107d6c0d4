import type { Rect } from '../drawing/drawing.ts';
import type { AppWindowDimensions } from '../ui/layout/AdaptiveSurface.tsx';
import { isExpandedWorkspace } from '../ui/layout/layoutMetrics.ts';

/**
 * Where everything stands around the card: above and below it in `tall` windows, at its sides in `wide`
 * ones and in `low` ones, such as a phone that lies on its side.
 */
export type WorkspaceShape = 'tall' | 'wide' | 'low';

/** What the card keeps free on each side, in CSS pixels: top, right, bottom, left. */
const MARGINS = {
  tall: [70, 20, 176, 20],
  wide: [40, 144, 109, 24],
  low: [14, 168, 14, 168],
};
/** The same while a panel is open; in tall windows it stands in place of the strip and the buttons. */
const MARGINS_BESIDE_PANEL = {
  tall: MARGINS.tall,
  wide: [40, 144, 40, 320],
  low: [14, 84, 14, 320],
};

export function workspaceLayout(
  { width, height, insets }: AppWindowDimensions,
  hasPanel = false,
): { shape: WorkspaceShape; room: Rect } {
  const isLow = width > height && height < 450;
  const shape = isExpandedWorkspace(width, height) ? 'wide' : isLow ? 'low' : 'tall';
  const [top = 0, right = 0, bottom = 0, left = 0] = (hasPanel ? MARGINS_BESIDE_PANEL : MARGINS)[
    shape
  ];
  const x = left + insets.left;
  const y = top + insets.top;
  return {
    shape,
    room: {
      x,
      y,
      width: Math.max(1, width - x - right - insets.right),
      height: Math.max(1, height - y - bottom - insets.bottom),
    },
  };
}

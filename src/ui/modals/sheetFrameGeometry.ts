import { device } from '../../platform/device.ts';
import type { Insets } from '../layout/AdaptiveSurface.tsx';
import { isExpandedWorkspace } from '../layout/layoutMetrics.ts';

export interface SheetFrameGeometry {
  /** The window has room around the sheet. */
  expanded: boolean;
  /** Margins at the sheet's sides. */
  left: number;
  right: number;
  maxHeight: number;
}

/** Where a sheet lies in its window: across a narrow one, at most `maxWidth` wide in others. */
export function sheetFrameGeometry(
  width: number,
  height: number,
  insets: Insets,
  maxWidth = 560,
  centerOnScreen = false,
): SheetFrameGeometry {
  const usable = Math.max(0, width - insets.left - insets.right);
  const expanded = isExpandedWorkspace(usable, height);
  const sheet = expanded ? Math.min(usable, maxWidth) : usable;
  const maxHeight = Math.max(0, height - insets.top - insets.bottom - (expanded ? 48 : 0));

  // An iPhone held sideways: the sheet runs on below the camera cut-out.
  if (device.os === 'ios' && !expanded && insets.right >= 64)
    return { expanded, left: 0, right: 0, maxHeight };
  if (expanded && centerOnScreen) {
    const margin = (width - sheet) / 2;
    return {
      expanded,
      left: Math.max(insets.left, margin),
      right: Math.max(insets.right, margin),
      maxHeight,
    };
  }
  const slack = (usable - sheet) / 2;
  return { expanded, left: insets.left + slack, right: insets.right + slack, maxHeight };
}

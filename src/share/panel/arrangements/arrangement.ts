import type { Size } from '../../../platform/geometry.ts';
import { isExpandedWorkspace } from '../../../ui/layout/layoutMetrics.ts';
import type { SharePanelAction } from '../sharePanelProps.ts';

/**
 * How the panel offers its controls. "side" is a card of all tools in a wide window. In other windows,
 * "quick" is a bar of tools that open sheets, and "options" is a list with the choices themselves.
 */
export type Arrangement = 'side' | 'quick' | 'options';

export function arrangementOf(
  { width, height }: Size,
  action: SharePanelAction,
  photoCount: number,
): Arrangement {
  if (isExpandedWorkspace(width, height)) return 'side';
  return action === 'share' || photoCount > 1 ? 'quick' : 'options';
}

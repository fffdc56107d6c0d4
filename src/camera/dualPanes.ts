import type { Rect } from '../drawing/drawing.ts';
import { type DualPane, dualArrangement } from '../film/dualArrangement.ts';
import { getViewfinderAspectRatio } from '../film/viewfinderAspect.ts';
import type { CameraState } from './cameraModel.ts';

type DualChoices = Pick<
  CameraState,
  | 'viewfinderMode'
  | 'selectedDualLayout'
  | 'selectedPiPShape'
  | 'selectedPiPSize'
  | 'selectedPiPOrientation'
  | 'selectedPiPCorner'
  | 'dualSwapOrder'
>;

/** The chosen arrangement, as a photo carries it. */
export const dualStyle = (camera: DualChoices) => ({
  captureMode: 'dual' as const,
  viewfinderMode: camera.viewfinderMode,
  dualLayout: camera.selectedDualLayout,
  dualSwapOrder: camera.dualSwapOrder,
  ...(camera.selectedDualLayout === 'picture-in-picture' && {
    pipCorner: camera.selectedPiPCorner,
    pipShape: camera.selectedPiPShape,
    pipSize: camera.selectedPiPSize,
    ...(camera.selectedPiPShape === 'rectangle' && {
      pipOrientation: camera.selectedPiPOrientation,
    }),
  }),
});

/**
 * Where the two pictures stand in the window: the later photo, fitted into the viewfinder. The pane
 * listed as `above` lies over the other.
 */
export function dualPanes(
  viewfinder: Rect,
  camera: DualChoices,
): { rear: DualPane; front: DualPane; above: 'rear' | 'front' } {
  const style = dualStyle(camera);
  const aspect = getViewfinderAspectRatio(style);
  const width = Math.min(viewfinder.width, viewfinder.height * aspect);
  const height = width / aspect;
  const left = viewfinder.x + (viewfinder.width - width) / 2;
  const top = viewfinder.y + (viewfinder.height - height) / 2;
  const placed = (pane: DualPane) => ({ ...pane, x: pane.x + left, y: pane.y + top });
  const { main, second } = dualArrangement(width, height, style);
  return style.dualSwapOrder
    ? { rear: placed(second), front: placed(main), above: 'rear' }
    : { rear: placed(main), front: placed(second), above: 'front' };
}

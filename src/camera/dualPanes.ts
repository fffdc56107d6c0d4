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

/** The chosen arrangement, as the fields of a photo's record. */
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
 * The places of the two pictures in the window. `frame` has the shape of the stored photo, fitted into
 * the viewfinder, and contains both panes. `above` names the pane that covers the other.
 */
export function dualPanes(
  viewfinder: Rect,
  camera: DualChoices,
): { frame: Rect; rear: DualPane; front: DualPane; above: 'rear' | 'front' } {
  const style = dualStyle(camera);
  const aspect = getViewfinderAspectRatio(style);
  const width = Math.min(viewfinder.width, viewfinder.height * aspect);
  const height = width / aspect;
  const x = viewfinder.x + (viewfinder.width - width) / 2;
  const y = viewfinder.y + (viewfinder.height - height) / 2;
  const frame = { x, y, width, height };
  const { main, second } = dualArrangement(width, height, style);
  return style.dualSwapOrder
    ? { frame, rear: second, front: main, above: 'rear' }
    : { frame, rear: main, front: second, above: 'front' };
}

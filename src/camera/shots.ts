import type { CameraSession } from '../platform/camera/cameras.ts';
import { tryToRemove } from '../platform/files/files.ts';
import type { CameraState, Framing } from './cameraModel.ts';
import { keepCapture } from './captureFiles.ts';
import type { CaptureResult } from './captureResult.ts';
import { dualStyle } from './dualPanes.ts';
import { framedPart } from './framedPart.ts';

/** Width over height of landscape photos. */
const LANDSCAPE_RATIOS = { square: 1, wide: 1.25, mini: 1.33, full: undefined };

/** One photo, cut to what the viewfinder framed. */
export async function shootSingle(
  camera: CameraSession,
  choices: CameraState,
  framing: Framing,
): Promise<CaptureResult> {
  const { selectedPreset: preset, viewfinderMode, deviceOrientation } = choices;
  const isLandscape = framing.isLandscape !== (deviceOrientation !== 'portrait');
  const picture = await camera.takeStill({
    ...lightOf(choices),
    orientation: deviceOrientation,
    cut: (whole) => framedPart(whole, framing.viewfinder),
  });
  return {
    primaryPath: await keepCapture(picture),
    preset,
    captureMode: 'single',
    viewfinderMode,
    primaryCameraPosition: camera.device.position,
    ...(isLandscape && { customAspectRatio: LANDSCAPE_RATIOS[viewfinderMode] }),
  };
}

/** Takes both pictures at once. They are not cropped: each pane later shows the part that it showed live. */
export async function shootBoth(
  { back, front }: { back: CameraSession; front: CameraSession },
  choices: CameraState,
): Promise<CaptureResult> {
  const stills = [back.takeStill(lightOf(choices)), front.takeStill(lightOf(choices))] as const;
  return keepPair(...(await Promise.all(stills)), choices);
}

/** Takes one of the two pictures of a sequential dual shot. */
export const shootForPair = (camera: CameraSession, choices: CameraState) =>
  camera.takeStill({ ...lightOf(choices), orientation: choices.deviceOrientation });

export async function keepPair(
  rear: Blob,
  front: Blob,
  choices: CameraState,
): Promise<CaptureResult> {
  const primaryPath = await keepCapture(rear);
  try {
    const secondaryPath = await keepCapture(front);
    return {
      ...dualStyle(choices),
      primaryPath,
      secondaryPath,
      preset: choices.selectedPreset,
      primaryCameraPosition: 'back',
    };
  } catch (error) {
    // No record would name the first picture, so it would take up the full disk for good.
    await tryToRemove(primaryPath);
    throw error;
  }
}

const lightOf = ({ flashMode }: CameraState) => ({ flash: flashMode === 'auto' });

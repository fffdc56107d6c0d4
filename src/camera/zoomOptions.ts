import type { CameraDevice } from '../platform/camera/cameras.ts';

/** A zoom step on offer, with the factor that it sets. */
export interface ZoomOption {
  label: '0.5x' | '1x' | '2x';
  value: number;
}

/** Each step shows something else: what the camera can't do is not offered. The front one has one step. */
export function zoomOptions(device: CameraDevice): ZoomOption[] {
  const { position, minZoom, neutralZoom, maxZoom } = device;
  const options: ZoomOption[] = [{ label: '1x', value: neutralZoom }];
  if (position === 'front') return options;
  if (minZoom < neutralZoom)
    options.unshift({ label: '0.5x', value: Math.max(minZoom, neutralZoom / 2) });
  if (maxZoom > neutralZoom)
    options.push({ label: '2x', value: Math.min(maxZoom, neutralZoom * 2) });
  return options;
}

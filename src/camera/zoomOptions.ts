import type { CameraDevice, ExtraLens } from '../platform/camera/cameras.ts';
import { type DeviceOs, device as phone } from '../platform/device.ts';

export interface ZoomOption {
  label: '0.5x' | '1x' | '2x';
  /** The zoom factor of the main lens. */
  value: number;
  /** The step opens this lens instead, at its neutral zoom. */
  lens?: ExtraLens;
}

/** The zoom steps for the main lens of a side. Steps that the device cannot show are left out. */
export function zoomOptions(device: CameraDevice, os: DeviceOs = phone.os): ZoomOption[] {
  const { position, minZoom, neutralZoom, maxZoom, extraLenses = [] } = device;
  const options: ZoomOption[] = [{ label: '1x', value: neutralZoom }];
  if (position === 'front') return options;

  // An Android camera that zooms below its neutral factor switches between its lenses by itself.
  const zoomsOut = minZoom < neutralZoom;
  if (extraLenses.includes('ultra-wide') && (os === 'ios' || !zoomsOut))
    options.unshift({ label: '0.5x', value: neutralZoom, lens: 'ultra-wide' });
  else if (zoomsOut) options.unshift({ label: '0.5x', value: Math.max(minZoom, neutralZoom / 2) });

  if (extraLenses.includes('telephoto') && os !== 'ios' && !zoomsOut)
    options.push({ label: '2x', value: neutralZoom, lens: 'telephoto' });
  else if (maxZoom > neutralZoom)
    options.push({ label: '2x', value: Math.min(maxZoom, neutralZoom * 2) });
  return options;
}

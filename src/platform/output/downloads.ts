import {
  cancelledOn,
  type Delivered,
  type DeliveryOptions,
  type OutgoingFile,
} from './delivery.ts';
import { freeName } from './fileNames.ts';
import { makeAll, makeEach } from './makeFiles.ts';
import type { OutputDevice } from './outputDevice.ts';

/** Chromium silently drops downloads that start closer together than this. */
const DOWNLOAD_GAP_MILLISECONDS = 200;

/** Returns a function that starts downloads far enough apart for all of them to arrive. */
export function pacedDownloads(device: OutputDevice) {
  let isFirst = true;
  return async (file: File) => {
    if (!isFirst) await new Promise((resolve) => setTimeout(resolve, DOWNLOAD_GAP_MILLISECONDS));
    isFirst = false;
    device.download(file, file.name);
  };
}

export async function downloadEach(
  device: OutputDevice,
  files: readonly OutgoingFile[],
  options: DeliveryOptions,
): Promise<Delivered> {
  return { method: 'download', ...(await makeEach(files, options, pacedDownloads(device))) };
}

/** Downloads several files as one zip. */
export async function downloadAsZip(
  device: OutputDevice,
  files: readonly OutgoingFile[],
  options: DeliveryOptions,
): Promise<Delivered> {
  const { made, failed, cancelled } = await makeAll(files, options);
  if (cancelled) return cancelledOn('download');
  const entries = new Map<string, File>();
  for (const file of made) {
    const name = await freeName(file.name, (other) => entries.has(other));
    entries.set(name, new File([file], name));
  }
  const zip = await device.zip([...entries.values()], options.signal);
  device.download(zip, `vesklume-${Date.now()}.zip`);
  return { method: 'download', done: made.length, failed, cancelled: false };
}

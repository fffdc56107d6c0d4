import { isErrorNamed } from '../isErrorNamed.ts';
import {
  cancelledOn,
  type Delivered,
  type DeliveryOptions,
  type OutgoingFile,
} from './delivery.ts';
import { freeName } from './fileNames.ts';
import { makeEach } from './makeFiles.ts';
import type { TargetFile, TargetFolder } from './outputDevice.ts';

// Both pickers open before any file is made: opening needs a recent tap, writing does not.

export async function saveToPickedFile(
  pickFile: (name: string, type: string) => Promise<TargetFile>,
  file: OutgoingFile,
  options: DeliveryOptions,
): Promise<Delivered> {
  const target = await pick(() => pickFile(file.name, file.type), options);
  if (!target) return cancelledOn('picker');
  let isSaved = false;
  try {
    const tally = await makeEach([file], options, (made) => write(made, target, options.signal));
    isSaved = tally.done === 1;
    return { method: 'picker', ...tally };
  } finally {
    // The picker has already created an empty file.
    if (!isSaved) await remove(target);
  }
}

/** Never replaces a file that is already in the folder. */
export async function saveToPickedFolder(
  pickFolder: () => Promise<TargetFolder>,
  files: readonly OutgoingFile[],
  options: DeliveryOptions,
): Promise<Delivered> {
  const folder = await pick(pickFolder, options);
  if (!folder) return cancelledOn('picker');
  const tally = await makeEach(files, options, async (file) => {
    const name = await freeName(file.name, (other) => exists(folder, other));
    const target = await folder.getFileHandle(name, { create: true });
    try {
      await write(file, target, options.signal);
    } catch (error) {
      await remove(target);
      throw error;
    }
  });
  return { method: 'picker', ...tally };
}

/** Resolves to undefined when the person cancels. Asks once for a new tap if the last has expired. */
async function pick<T>(
  open: () => Promise<T>,
  options: DeliveryOptions,
  mayRetry = true,
): Promise<T | undefined> {
  try {
    return await open();
  } catch (error) {
    if (isErrorNamed(error, 'AbortError')) return undefined;
    if (!mayRetry || !isErrorNamed(error, 'SecurityError')) throw error;
  }
  return (await options.askForTap(1, 1)) ? pick(open, options, false) : undefined;
}

/** `pipeTo` closes the target when all is written, and aborts it after a failure or a cancel. */
const write = async (file: Blob, target: TargetFile, signal: AbortSignal) =>
  slicesOf(file).pipeTo(await target.createWritable(), { signal });

/** A cancel takes effect between two slices. */
const SLICE_BYTES = 32 * 2 ** 20;

/** The browser copies a blob by itself, whereas a stream of bytes would pass through the page's memory. */
function slicesOf(file: Blob) {
  return new ReadableStream<Blob>({
    start(controller) {
      for (let at = 0; at < file.size; at += SLICE_BYTES)
        controller.enqueue(file.slice(at, at + SLICE_BYTES));
      controller.close();
    },
  });
}

const remove = (target: TargetFile) =>
  target.remove?.().catch((error) => console.warn('Failed to remove an empty file:', error));

async function exists(folder: TargetFolder, name: string) {
  try {
    await folder.getFileHandle(name);
    return true;
  } catch (error) {
    if (isErrorNamed(error, 'NotFoundError')) return false;
    // A folder has this name.
    if (isErrorNamed(error, 'TypeMismatchError')) return true;
    throw error;
  }
}

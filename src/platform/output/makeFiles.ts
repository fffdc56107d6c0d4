import type { DeliveryOptions, OutgoingFile } from './delivery.ts';

export interface Tally {
  done: number;
  failed: number;
  cancelled: boolean;
}

/**
 * Makes the files one after the other and passes each to `take`. A file that fails is counted and the
 * rest go on. Rejects with the first error when every file failed.
 */
export async function makeEach(
  files: readonly OutgoingFile[],
  { signal, onProgress }: DeliveryOptions,
  take: (file: File) => void | Promise<void>,
): Promise<Tally> {
  const errors: unknown[] = [];
  let done = 0;
  onProgress?.(0, files.length);
  for (const { name, type, make } of files) {
    try {
      signal.throwIfAborted();
      const content = await make(signal);
      signal.throwIfAborted();
      if (import.meta.env.DEV)
        console.debug(`[ExportDebug] ${name} ${Math.round(content.size / 1024)}KB`);
      await take(new File([content], name, { type }));
      done++;
    } catch (error) {
      if (signal.aborted) return { done, failed: errors.length, cancelled: true };
      if (files.length > 1) console.warn(`Failed to deliver ${name}:`, error);
      errors.push(error);
    }
    onProgress?.(done + errors.length, files.length);
  }
  if (done === 0 && errors.length > 0) throw errors[0];
  return { done, failed: errors.length, cancelled: false };
}

/** Creates all the files before any of them is delivered. */
export async function makeAll(files: readonly OutgoingFile[], options: DeliveryOptions) {
  const made: File[] = [];
  const { failed, cancelled } = await makeEach(files, options, (file) => void made.push(file));
  return { made, failed, cancelled };
}

/*
 * Simulates the device in memory, so that a test can run output code and then compare what was
 * called and what was saved. Picked files append their chunks to a shared map, while the sheet,
 * downloads, zips and the print dialog leave only a line in the log. A test may switch
 * `state.isDiskFull` between two chunks, since each write checks it.
 */
import type { OutputDevice, TargetFile } from './outputDevice.ts';

export const domError = (name: string, message = '') => new DOMException(message, name);

/**
 * A desktop browser with every output feature. `log` records the calls, and `disk` holds the saved
 * files.
 */
export function testOutputDevice(changes: Partial<OutputDevice> = {}) {
  const log: string[] = [];
  const disk = new Map<string, string>();
  const state = { isDiskFull: false };
  const names = (files: readonly File[]) => files.map(({ name }) => name).join(' ');

  function create(name: string): TargetFile {
    // The file exists, empty, as soon as it is created, so one whose write fails stays on the disk
    // until `remove` is called.
    disk.set(name, '');
    const write = async (chunk: Blob) => {
      if (state.isDiskFull) throw domError('QuotaExceededError');
      disk.set(name, disk.get(name) + (await chunk.text()));
    };
    return {
      createWritable: async () => new WritableStream({ write }),
      remove: async () => void disk.delete(name),
    };
  }

  const device: OutputDevice = {
    system: 'desktop',
    isInstalled: false,
    hasTap: () => true,
    sheet: {
      accepts: () => true,
      open: async ({ files, title }) =>
        void log.push(`sheet ${names(files)}${title ? ` "${title}"` : ''}`),
    },
    async pickFile(name) {
      log.push(`picker ${name}`);
      return create(name);
    },
    async pickFolder() {
      log.push('folder');
      return {
        async getFileHandle(name, options) {
          if (options?.create) return create(name);
          if (!disk.has(name)) throw domError('NotFoundError');
          return { createWritable: () => Promise.reject(new Error('Not opened for writing.')) };
        },
      };
    },
    // Drops the first hyphen that digits follow: `photo-123.jpg` is logged as `photo.jpg`.
    download: (_, name) => void log.push(`download ${name.replace(/-\d+/, '')}`),
    async zip(files) {
      log.push(`zip ${names(files)}`);
      return new Blob();
    },
    printDialog: async (pages) => void log.push(`dialog ${pages.length}`),
    ...changes,
  };
  return { device, log, disk, state };
}

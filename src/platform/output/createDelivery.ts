import {
  cancelledOn,
  type Delivered,
  type Delivery,
  type DeliveryOptions,
  type OutgoingFile,
  type PrintJob,
  type Purpose,
} from './delivery.ts';
import { downloadAsZip, downloadEach } from './downloads.ts';
import { fileStem } from './fileNames.ts';
import { browserOutputDevice, directShareOf, type OutputDevice } from './outputDevice.ts';
import { saveToPickedFile, saveToPickedFolder } from './pickers.ts';
import { IOS_ROUND_BYTES, shareInRounds } from './shareSheet.ts';

/** Writes the pages of a print job as a PDF. On iOS, that file is printed from the share sheet. */
export type PdfWriter = (pages: Blob[], size: PrintJob['size'], title: string) => Promise<Blob>;

/** Whether saving and printing go through the share sheet, so that a button should say what to choose there. */
export const savesThroughSheet = (device = browserOutputDevice()) =>
  device.system === 'ios' && !!device.sheet;

/** The largest file that can leave the app. A backup that would be larger must be split. */
export const largestFileBytes = (device = browserOutputDevice()) =>
  device.system === 'ios' && device.isInstalled ? IOS_ROUND_BYTES : Number.POSITIVE_INFINITY;

/**
 * Chooses the best delivery method that the device offers for each `Purpose`. The README has the
 * table.
 */
export function createDelivery(device: OutputDevice, writePdf: PdfWriter): Delivery {
  const { sheet, pickFile, pickFolder } = device;

  function route(purpose: Purpose, files: readonly OutgoingFile[], options: DeliveryOptions) {
    const [first] = files;
    if (!first) throw new Error('At least one file is required.');
    const [apps, app] = [directShareOf(device), options.app];
    if (purpose === 'share' && apps && app)
      return shareInRounds(
        device,
        { accepts: () => true, open: (data) => apps.share(app, data) },
        files,
        options,
      );
    if (sheet && (purpose === 'share' || savesThroughSheet(device)))
      return shareInRounds(device, sheet, files, options);
    // Android's gallery shows downloaded pictures, but not those in a picked folder or a zip.
    if (purpose === 'share' || (purpose === 'photos' && device.system === 'android'))
      return downloadEach(device, files, options);
    if (files.length === 1)
      return pickFile
        ? saveToPickedFile(pickFile, first, options)
        : downloadEach(device, files, options);
    if (pickFolder) return saveToPickedFolder(pickFolder, files, options);
    return (purpose === 'backup' ? downloadEach : downloadAsZip)(device, files, options);
  }

  async function print(job: PrintJob, options: DeliveryOptions): Promise<Delivered> {
    async function makePages(signal: AbortSignal) {
      const pages = await job.pages(signal);
      if (pages.length === 0) throw new Error('At least one print page is required.');
      signal.throwIfAborted();
      return pages;
    }
    if (savesThroughSheet(device)) {
      const make = async (signal: AbortSignal) =>
        writePdf(await makePages(signal), job.size, job.title);
      const pdf = { name: `${fileStem(job.title)}.pdf`, type: 'application/pdf', make };
      return route('share', [pdf], options);
    }
    await device.printDialog(await makePages(options.signal), job);
    return { method: 'print-dialog', done: 1, failed: 0, cancelled: false };
  }

  /** Aborted work rejects with various errors. This turns them into a cancelled result. */
  async function unlessAborted(
    work: () => Promise<Delivered>,
    signal: AbortSignal,
    method: Delivered['method'],
  ) {
    try {
      return await work();
    } catch (error) {
      if (signal.aborted) return cancelledOn(method);
      throw error;
    }
  }

  return {
    send: (purpose, files, options) =>
      unlessAborted(() => route(purpose, files, options), options.signal, 'download'),
    print: (job, options) =>
      unlessAborted(() => print(job, options), options.signal, 'print-dialog'),
  };
}

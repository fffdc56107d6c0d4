import { isErrorNamed } from '../isErrorNamed.ts';
import {
  cancelledOn,
  type Delivered,
  type DeliveryOptions,
  type OutgoingFile,
} from './delivery.ts';
import { pacedDownloads } from './downloads.ts';
import { makeAll } from './makeFiles.ts';
import type { OutputDevice } from './outputDevice.ts';

type Sheet = NonNullable<OutputDevice['sheet']>;

/** WebKit reads the files of a share into memory whole. The figure is a cautious guess. */
export const IOS_ROUND_BYTES = 200_000_000;

/** The limits of one share. Chromium's `canShare` does not check its own limits. */
const roundLimits = ({ system }: OutputDevice) =>
  system === 'ios'
    ? { files: Number.POSITIVE_INFINITY, bytes: IOS_ROUND_BYTES }
    : { files: 10, bytes: 50 * 2 ** 20 };

/**
 * Hands the files to the system's share sheet, in several rounds if there are too many for one.
 * Files that the sheet refuses are downloaded instead.
 */
export async function shareInRounds(
  device: OutputDevice,
  sheet: Sheet,
  files: readonly OutgoingFile[],
  options: DeliveryOptions,
): Promise<Delivered> {
  const { made, failed, cancelled } = await makeAll(files, options);
  if (cancelled) return cancelledOn('sheet');
  const limits = roundLimits(device);
  const rounds = splitIntoRounds(made, limits);
  const download = pacedDownloads(device);
  // A download leaves an installed iOS app in a preview with no way back.
  const mayDownload = !(device.system === 'ios' && device.isInstalled);
  const result: Delivered = { method: 'sheet', done: 0, failed, cancelled: false };

  async function open(round: File[], number: number, needsTap: boolean) {
    if (needsTap && !(await options.askForTap(number, rounds.length))) return 'cancelled';
    try {
      options.onSheetOpen?.(number === rounds.length);
      // Some iOS apps drop the picture when a title comes with it.
      const title = device.system === 'ios' ? undefined : options.title;
      const answer = await answerOf(
        sheet.open(title ? { files: round, title } : { files: round }),
        options.signal,
      );
      result.isUnanswered = answer === 'unanswered';
      return 'shared';
    } catch (error) {
      if (isErrorNamed(error, 'AbortError')) return 'cancelled';
      if (isErrorNamed(error, 'NotAllowedError')) return 'refused';
      throw error;
    }
  }

  async function deliver(round: File[], number: number) {
    const isTooLarge = mayDownload && sizeOf(round) > limits.bytes;
    const needsTap = number > 1 || !device.hasTap();
    let outcome = isTooLarge || !sheet.accepts(round) ? 'refused' : undefined;
    outcome ??= await open(round, number, needsTap);
    // An expired tap gives the same error as refused files. Where no download can stand in, try again.
    if (outcome === 'refused' && !mayDownload && !needsTap)
      outcome = await open(round, number, true);
    if (outcome !== 'refused') return outcome === 'shared';
    if (!mayDownload) throw new Error('The share sheet refused the files.');
    for (const file of round) await download(file);
    result.method = 'download';
    return true;
  }

  for (const [index, round] of rounds.entries()) {
    try {
      if (options.signal.aborted || !(await deliver(round, index + 1)))
        return { ...result, cancelled: true };
      result.done += round.length;
    } catch (error) {
      if (result.done === 0) throw error;
      console.warn('Failed to share the remaining files:', error);
      return { ...result, failed: files.length - result.done };
    }
  }
  return result;
}

/** On iOS the sheet's promise may never settle. An abort then ends the wait, but takes no file back. */
const answerOf = (sheet: Promise<unknown>, signal: AbortSignal) =>
  new Promise((resolve, reject) => {
    sheet.then(resolve, reject);
    signal.addEventListener('abort', () => resolve('unanswered'));
  });

const sizeOf = (files: readonly File[]) => files.reduce((sum, { size }) => sum + size, 0);

function splitIntoRounds(files: readonly File[], limits: { files: number; bytes: number }) {
  const rounds: File[][] = [];
  for (const file of files) {
    const last = rounds.at(-1);
    if (last && last.length < limits.files && sizeOf(last) + file.size <= limits.bytes)
      last.push(file);
    else rounds.push([file]);
  }
  return rounds;
}

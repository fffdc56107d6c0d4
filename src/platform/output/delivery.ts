import type { Size } from '../geometry.ts';

/** What the person asked for. A `backup` is saved like `files`, but is never packed into another zip. */
export type Purpose = 'share' | 'photos' | 'files' | 'backup';

export interface OutgoingFile {
  /** Includes the extension. It is needed before the content, because a save picker opens first. */
  name: string;
  type: string;
  make(signal: AbortSignal): Promise<Blob>;
}

export interface PrintJob {
  /** Names the job in the print dialog, and the PDF where one is made. It has no extension. */
  title: string;
  /** The size of each page, in points. True size is pixels × 72 / 300. */
  size: Size;
  /** One JPEG for each page. */
  pages(signal: AbortSignal): Promise<Blob[]>;
}

export interface DeliveryOptions {
  signal: AbortSignal;
  /**
   * Asks for a new tap, because the last one has expired or the next round of a share begins.
   * Rounds count from 1. Resolving to false cancels.
   */
  askForTap(round: number, rounds: number): Promise<boolean>;
  /** Called before the first file is made, and after each one. */
  onProgress?(made: number, total: number): void;
  /** The system's share sheet is opening, so the app has nothing to do until it closes. */
  onSheetOpen?(isLast: boolean): void;
  /** Shown by the share sheet, on systems where a title is safe to pass. */
  title?: string;
  /** The package name of an app to share straight into. Where that is not possible, the sheet opens. */
  app?: string;
}

export interface Delivered {
  /** Only `picker` confirms that a file was saved. The other methods just hand it over. */
  method: 'sheet' | 'picker' | 'download' | 'print-dialog';
  done: number;
  failed: number;
  cancelled: boolean;
  /** The share sheet has closed without saying whether its files were taken, as it may on iOS. */
  isUnanswered?: boolean;
}

/**
 * Call both methods straight from the tap. A cancel is a result, not an error: they reject only when
 * nothing could be delivered.
 */
export interface Delivery {
  send(
    purpose: Purpose,
    files: readonly OutgoingFile[],
    options: DeliveryOptions,
  ): Promise<Delivered>;
  print(job: PrintJob, options: DeliveryOptions): Promise<Delivered>;
}

export const cancelledOn = (method: Delivered['method']): Delivered => ({
  method,
  done: 0,
  failed: 0,
  cancelled: true,
});

/*
 * Turns the current card or the collage's sheets into files or a print job and hands them to
 * `useDelivery`. Each action builds descriptions whose painting is left to callbacks, then passes
 * through `run`, which refuses a second start and reduces the outcome to a boolean. Progress and
 * ordinary failures appear as toasts, unreadable photos as a dialog.
 */
import { useRef, useState } from 'react';
import { type PrintCardStyle, printCardDrawing } from '../export/paper/printCard.ts';
import {
  type CardPage,
  cardPrintFile,
  cardPrintJob,
  type PrintFileFormat,
  pdfOfJob,
  printJpeg,
} from '../export/paper/printFiles.ts';
import { getPrintPdfPageSize } from '../export/paper/printFormats.ts';
import { useDelivery, wasDelivered } from '../export/useDelivery.ts';
import { t, tp } from '../localization/translate.ts';
import type { OutgoingFile, PrintJob } from '../platform/output/delivery.ts';
import { useToastActionsContext } from '../state/contexts/toast.tsx';
import type { PhotoList, StoredPhoto } from '../state/storedPhoto.ts';
import { useDialog } from '../ui/modals/DialogProvider.tsx';
import { unreadablePhotoText } from './printTexts.ts';
import { PAPER_SIZES } from './sheets/paperLayouts.ts';
import { sheetDrawing } from './sheets/sheetDrawing.ts';
import type { PrintSheets } from './sheets/usePrintSheets.ts';

export type SheetFileFormat = 'pdf' | 'jpg';
export type PrintOutputs = ReturnType<typeof usePrintOutputs>;

/** At quality 1 an A4 sheet would be more than twice as large. */
const SHEET_QUALITY = 0.95;

/** The exports and the print of the print screen. One runs at a time. */
export function usePrintOutputs(
  photo: StoredPhoto,
  queue: PhotoList,
  style: PrintCardStyle,
  { layout, pages }: PrintSheets,
) {
  const delivery = useDelivery();
  const { setToastMessage } = useToastActionsContext();
  const { showDialog } = useDialog();
  // Is not cleared after an output, so it has a meaning only together with `delivery.isBusy`, as
  // in `activeOutput`.
  const [lastOutput, setLastOutput] = useState<PrintFileFormat | 'print'>();
  // A ref changes at once, whereas state would still show the old value to a second tap that comes
  // before the next render.
  const isRunning = useRef(false);
  const paper = PAPER_SIZES[layout.paper];

  const cardPage = (title: string): CardPage => ({
    title,
    size: getPrintPdfPageSize(style.format),
    // A function, so that the drawing is built when it is called for and not when the page is
    // described.
    drawing: () => printCardDrawing(photo, style),
  });

  // Shared by the PDF, the JPEG files and the print, so all three show the same sheet. A single
  // sheet gets no page toast and leaves the earlier message standing.
  function paintSheet(photos: PhotoList, index: number, signal: AbortSignal) {
    const position = { current: index + 1, total: pages.length };
    if (pages.length > 1) setToastMessage(tp('Preparing page {current} of {total}...', position));
    return printJpeg(sheetDrawing(photos, layout, style), SHEET_QUALITY, signal);
  }

  const sheetsJob = (title: string): PrintJob => ({
    title,
    size: paper.page,
    // Sheets are painted one after another, which keeps the page order and the progress messages
    // in step. Starting them together would have several full-size sheets in work at once. A
    // failing sheet rejects the whole job.
    async pages(signal) {
      const jpegs = [];
      for (const [index, photos] of pages.entries())
        jpegs.push(await paintSheet(photos, index, signal));
      return jpegs;
    },
  });

  // One file for each sheet. The suffix appears from two sheets on, as `_Page_01` and `_Page_02`,
  // and its zero keeps names in order by text up to page 99.
  const sheetJpegs = (stem: string): OutgoingFile[] =>
    pages.map((photos, index) => ({
      name: `${stem}${pages.length > 1 ? `_Page_${String(index + 1).padStart(2, '0')}` : ''}.jpg`,
      type: 'image/jpeg',
      make: (signal) => paintSheet(photos, index, signal),
    }));

  /** Shows a toast when the file is begun, which with a save picker is some time after the tap. */
  const announced = (file: OutgoingFile, text: string): OutgoingFile => ({
    ...file,
    // Has to return the result of the wrapped `make` and pass on its signal, or the file would
    // lose its content or its cancelling.
    make(signal) {
      setToastMessage(text);
      return file.make(signal);
    },
  });

  /** An unreadable photo gets a dialog that names it, because trying again would not help. */
  const reportAs = (failure: string) => (error: unknown) => {
    console.error(`${failure}:`, error);
    // Looks for the photo in `queue`. Without a text for this error, the plain failure goes to the
    // toast.
    const reason = unreadablePhotoText(error, queue);
    if (reason) showDialog(failure, reason);
    else setToastMessage(failure);
  };

  // Resolves to true only for a delivery in which nothing failed, so 2 of 3 files saved count as
  // false. A call during another output also gives false, without touching `lastOutput`.
  async function run(
    output: PrintFileFormat | 'print',
    start: () => ReturnType<typeof delivery.print>,
  ) {
    if (isRunning.current) return false;
    isRunning.current = true;
    setLastOutput(output);
    const result = await start();
    isRunning.current = false;
    return wasDelivered(result) && result?.failed === 0;
  }

  // Only the first file carries the progress toast; on each file it would cover the page messages
  // again and again. The saved text counts pages when there are several files and names the format
  // when there is one, which includes a PDF of many sheets.
  const save = (format: PrintFileFormat, files: OutgoingFile[], progressText: string) =>
    run(format, () =>
      delivery.send(
        'files',
        files.map((file, index) => (index === 0 ? announced(file, progressText) : file)),
        {
          onError: reportAs(t('Failed to export print')),
          savedText:
            files.length > 1
              ? tp('{count} print pages exported', { count: files.length })
              : tp('{format} exported', { format: format.toUpperCase() }),
          partialText: (done, total) =>
            tp('{done} of {total} print pages exported', { done, total }),
        },
      ),
    );

  return {
    /** The output that is running, if any. */
    activeOutput: delivery.isBusy ? lastOutput : undefined,

    exportCard(format: PrintFileFormat) {
      const stem = `${format === 'jpg' ? 'Vesklume_Print' : 'Vesklume'}_${Date.now()}`;
      const text = tp('Generating {format}...', { format: format.toUpperCase() });
      return save(format, [cardPrintFile(cardPage(stem), format, stem)], text);
    },

    /** Resolves to whether every sheet was delivered. */
    exportSheets(format: SheetFileFormat) {
      // Taken once for the whole export, so that all pages share one time stamp in their names.
      const stem = `Vesklume_${layout.paper}_${Date.now()}`;
      const values = { paperSize: paper.name, format: format.toUpperCase() };
      // Three sheets make one PDF with three pages, or three JPEG files.
      const files = format === 'pdf' ? [pdfOfJob(sheetsJob(stem), stem)] : sheetJpegs(stem);
      return save(format, files, tp('Generating {paperSize} {format}...', values));
    },

    /** Prints the card on a page of its own, or for a queue of several photos the collage's sheets. */
    print: () =>
      run('print', () => {
        setToastMessage('Preparing print job...');
        // The length of the queue decides, not the collage's content mode: a single photo is
        // printed as one card even though its collage would repeat it.
        const job =
          queue.length > 1
            ? sheetsJob(`Print_${layout.paper}_${Date.now()}`)
            : cardPrintJob(cardPage(`Print_${Date.now()}`));
        return delivery.print(job, { onError: reportAs(t('Failed to print')) });
      }),
  };
}

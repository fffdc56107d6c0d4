import type { Drawing } from '../../drawing/drawing.ts';
import { renderDrawing } from '../../drawing/renderDrawing.ts';
import type { Size } from '../../platform/geometry.ts';
import type { OutgoingFile, PrintJob } from '../../platform/output/delivery.ts';
import { picturePdf } from '../formats/picturePdf.ts';
import { tiffFile } from '../formats/tiffFile.ts';
import { withDpi } from '../formats/withDpi.ts';
import { PRINT_DPI } from './printFormats.ts';

export type PrintFileFormat = 'pdf' | 'jpg' | 'tiff';

/** Paints a drawing whose units are print pixels as a JPEG that states its resolution. */
export async function printJpeg(drawing: Drawing, quality: number, signal: AbortSignal) {
  return withDpi(
    await renderDrawing(drawing, { width: drawing.width, quality, signal }),
    PRINT_DPI,
  );
}

/** The pages of a print job as a PDF file. `stem` is its name without the ending. */
export const pdfOfJob = (job: PrintJob, stem: string): OutgoingFile => ({
  name: `${stem}.pdf`,
  type: 'application/pdf',
  make: async (signal) => picturePdf(await job.pages(signal), job.size, job.title),
});

/** One printed card on a page of its own. */
export interface CardPage {
  title: string;
  /** In points. */
  size: Size;
  drawing(): Drawing;
}

/** Only at quality 1 does a canvas keep a JPEG's colour at full resolution. */
const cardJpeg = (card: CardPage, signal: AbortSignal) => printJpeg(card.drawing(), 1, signal);

export const cardPrintJob = (card: CardPage): PrintJob => ({
  title: card.title,
  size: card.size,
  pages: async (signal) => [await cardJpeg(card, signal)],
});

/** One card as a print-ready file. `stem` is its name without the ending. */
export function cardPrintFile(card: CardPage, format: PrintFileFormat, stem: string): OutgoingFile {
  if (format === 'pdf') return pdfOfJob(cardPrintJob(card), stem);
  const name = `${stem}.${format}`;
  if (format === 'jpg')
    return { name, type: 'image/jpeg', make: (signal) => cardJpeg(card, signal) };
  return {
    name,
    type: 'image/tiff',
    async make(signal) {
      const drawing = card.drawing();
      const png = await renderDrawing(drawing, { width: drawing.width, format: 'png', signal });
      return tiffFile(png, PRINT_DPI, signal);
    },
  };
}

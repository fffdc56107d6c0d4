import { picturePdf } from '../../export/formats/picturePdf.ts';
import { withDpi } from '../../export/formats/withDpi.ts';
import { PRINT_DPI } from '../../export/paper/printFormats.ts';
import { t } from '../../localization/translate.ts';
import type { OutgoingFile, PrintJob } from '../../platform/output/delivery.ts';
import { persistPhotoBookPdf } from '../../state/book/latestBook.ts';
import { photoBookDecorationKey } from '../../state/book/pageDecorations.ts';
import { type Book, FALLBACK_TITLE_KEY } from '../model/book.ts';
import { getPhotoBookContentPageNumber, type PhotoBookPage } from '../model/pages.ts';
import { type BookDesign, paperOf } from '../pages/bookDesign.ts';
import { pageDrawing } from '../pages/pageDrawing.ts';
import { type PageJob, type Render, renderPages } from './renderPages.ts';

export interface PhotoBookExportOptions {
  format: 'pdf' | 'jpg' | 'png';
  range: 'all' | 'current';
  /** `print` is for a PDF only, and `album` for images only. */
  destination: 'print' | 'album' | 'share';
  currentPageIndex: number;
}

export interface PhotoBookExportProgress {
  /** The page that is being rendered, from 1. */
  current: number;
  total: number;
}

export interface ExportedBook {
  book: Book;
  pages: readonly PhotoBookPage[];
  design: BookDesign;
  /** The gallery's picture of the cover photo. It is stored in the exported book's record. */
  coverThumbnailPath: string | undefined;
}

export interface OutputEnvironment {
  render: Render;
  /** Called without an argument when rendering has finished, failed or been cancelled. */
  onProgress(progress?: PhotoBookExportProgress): void;
  /** The whole book's PDF is now the latest book. */
  onStored(): void;
}

const ENCODINGS = {
  pdf: { format: 'jpeg', quality: 0.95 },
  jpg: { format: 'jpeg', quality: 0.94 },
  png: { format: 'png' },
} as const;

/** Describes an export as files and as a print job. Nothing is rendered until one of them is made. */
export function bookOutput(
  { book, pages, design, coverThumbnailPath }: ExportedBook,
  { format, range, currentPageIndex }: PhotoBookExportOptions,
  { render, onProgress, onStored }: OutputEnvironment,
): { title: string; files: OutgoingFile[]; printJob: PrintJob } {
  const { physical, print } = paperOf(book);
  const size = { width: physical.widthPt, height: physical.heightPt };
  const title = book.title.trim() || t(FALLBACK_TITLE_KEY);
  const time = Date.now();
  const nameOf = (ending: string, page?: string) =>
    `Vesklume-Photo-Book${page ? `-Page-${page}` : ''}-${time}.${ending}`;
  const pdfName = nameOf('pdf', range === 'all' ? undefined : String(currentPageIndex + 1));

  const jobs = pages
    .map((page, index): PageJob => {
      const number = getPhotoBookContentPageNumber(pages, index);
      const decorations = book.pageDecorations[photoBookDecorationKey(number)];
      return { index, drawing: () => pageDrawing(page, number, design, decorations) };
    })
    .filter(({ index }) => range === 'all' || index === currentPageIndex);

  async function makePictures(signal: AbortSignal): Promise<Blob[]> {
    try {
      const options = { ...ENCODINGS[format], width: print.widthPx, signal };
      const pictures = await renderPages(jobs, render, options, (current) =>
        onProgress({ current, total: jobs.length }),
      );
      if (format === 'pdf' && range === 'all') await store(pictures, signal);
      return pictures;
    } finally {
      onProgress();
    }
  }

  async function store(pictures: Blob[], signal: AbortSignal) {
    const pdf = await picturePdf(pictures, size, title);
    signal.throwIfAborted();
    await persistPhotoBookPdf(pdf, pdfName, {
      draftId: book.id,
      title,
      pageCount: pictures.length,
      paperKey: book.paperKey,
      coverThumbnailPath,
    });
    if (!signal.aborted) onStored();
  }

  // All pages are rendered for the first file, so that a book with a failing page delivers nothing.
  let made: Promise<Blob[]> | undefined;
  const pictures = (signal: AbortSignal) => {
    made ??= makePictures(signal);
    return made;
  };

  const pdf: OutgoingFile = {
    name: pdfName,
    type: 'application/pdf',
    make: async (signal) => picturePdf(await pictures(signal), size, title),
  };
  const images = jobs.map(
    ({ index }, position): OutgoingFile => ({
      // Two digits keep the files in the book's order in any folder.
      name: nameOf(format, String(index + 1).padStart(2, '0')),
      type: `image/${ENCODINGS[format].format}`,
      make: async (signal) => withDpi((await pictures(signal))[position] as Blob, PRINT_DPI),
    }),
  );
  return {
    title,
    files: format === 'pdf' ? [pdf] : images,
    printJob: { title, size, pages: pictures },
  };
}

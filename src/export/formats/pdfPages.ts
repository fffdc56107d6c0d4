import type { Size } from '../../platform/geometry.ts';

/** More than the text before any picture of our own PDFs. */
const SEARCH_BYTES = 16_384;

/** One character for each byte, so that positions in the text are positions in the file. */
const readText = async (file: Blob, from: number) =>
  new TextDecoder('latin1').decode(await file.slice(from, from + SEARCH_BYTES).arrayBuffer());

/** Returns the JPEG pages of a file that `picturePdf` wrote, to print it again. Other PDFs give none. */
export async function pdfPages(pdf: Blob): Promise<Blob[]> {
  const pages: Blob[] = [];
  for (let at = 0; ; ) {
    const found = /\/Filter\/DCTDecode\/Length (\d+)>>\nstream\n/.exec(await readText(pdf, at));
    if (!found) return pages;
    const start = at + found.index + found[0].length;
    at = start + Number(found[1]);
    pages.push(pdf.slice(start, at, 'image/jpeg'));
  }
}

/** Returns the page size, in points, of a file that `picturePdf` wrote. */
export async function pdfPageSize(pdf: Blob): Promise<Size | undefined> {
  const found = /\/MediaBox\[0 0 ([\d.]+) ([\d.]+)\]/.exec(await readText(pdf, 0));
  return found ? { width: Number(found[1]), height: Number(found[2]) } : undefined;
}

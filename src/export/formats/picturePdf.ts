import { readPictureSize } from '../../drawing/pictureSize.ts';
import type { Size } from '../../platform/geometry.ts';

/** The bytes above 127 in the second line tell other programs that the file is not text. */
const HEADER = '%PDF-1.6\n%\u00e2\u00e3\n';

/** The catalog, the page list, the title and the one content stream that all pages share. */
const SHARED_OBJECTS = 4;

/**
 * Writes a PDF with one picture on each page, edge to edge. The pages are JPEGs from a canvas, and the
 * page size is in points. The result refers to the pictures instead of copying them.
 */
export async function picturePdf(pages: readonly Blob[], size: Size, title: string): Promise<Blob> {
  if (pages.length === 0) throw new Error('At least one print page is required.');
  const [width, height] = [size.width.toFixed(2), size.height.toFixed(2)];
  const paint = `q ${width} 0 0 ${height} 0 0 cm /Picture Do Q`;
  const pageNumber = (index: number) => SHARED_OBJECTS + 1 + 2 * index;
  const kids = pages.map((_, index) => `${pageNumber(index)} 0 R`).join(' ');
  const objects: (string | Blob)[][] = [
    ['<</Type/Catalog/Pages 2 0 R/ViewerPreferences<</PrintScaling/None>>>>'],
    [`<</Type/Pages/Count ${pages.length}/Kids[${kids}]>>`],
    [`<</Title${pdfText(title)}>>`],
    [`<</Length ${paint.length}>>\nstream\n${paint}\nendstream`],
  ];
  for (const [index, picture] of pages.entries()) {
    const pixels = picture.type === 'image/png' ? undefined : await readPictureSize(picture);
    if (!pixels) throw new Error(`Page ${index + 1} is not a JPEG.`);
    objects.push(
      [
        `<</Type/Page/Parent 2 0 R/MediaBox[0 0 ${width} ${height}]/Contents 4 0 R`,
        `/Resources<</XObject<</Picture ${pageNumber(index) + 1} 0 R>>>>>>`,
      ],
      [
        `<</Type/XObject/Subtype/Image/Width ${pixels.width}/Height ${pixels.height}`,
        `/ColorSpace/DeviceRGB/BitsPerComponent 8/Filter/DCTDecode/Length ${picture.size}>>\nstream\n`,
        picture,
        '\nendstream',
      ],
    );
  }
  return new Blob(withCrossReferences(objects), { type: 'application/pdf' });
}

/** Numbers the objects from 1 and appends the table of their offsets. All strings must be ASCII. */
function withCrossReferences(objects: (string | Blob)[][]) {
  const header = new Blob([HEADER]);
  const parts: (string | Blob)[] = [header];
  let offset = header.size;
  let table = `xref\n0 ${objects.length + 1}\n0000000000 65535 f \n`;
  for (const [index, body] of objects.entries()) {
    table += `${String(offset).padStart(10, '0')} 00000 n \n`;
    for (const part of [`${index + 1} 0 obj\n`, ...body, '\nendobj\n']) {
      parts.push(part);
      offset += typeof part === 'string' ? part.length : part.size;
    }
  }
  const trailer = `trailer\n<</Size ${objects.length + 1}/Root 1 0 R/Info 3 0 R>>\n`;
  return [...parts, table, trailer, `startxref\n${offset}\n%%EOF\n`];
}

/** UTF-16 behind a byte order mark, in hexadecimal: it holds any script, and needs no escaping. */
function pdfText(text: string) {
  const units = text.split('').map((unit) => unit.charCodeAt(0).toString(16).padStart(4, '0'));
  return `<FEFF${units.join('')}>`;
}

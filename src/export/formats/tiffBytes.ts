const [SHORT, LONG, RATIONAL] = [3, 4, 5];
/** Where each part of the file starts. */
const OFFSET = { depths: 8, dpiAcross: 16, dpiDown: 24, tags: 32, pixels: 184 };

/** Encodes opaque RGBA pixels as the plainest TIFF, which every print shop opens: RGB, uncompressed, one strip. */
export function tiffBytes(
  { data, width, height }: Pick<ImageData, 'data' | 'width' | 'height'>,
  dpi: number,
): Uint8Array<ArrayBuffer> {
  const pixelBytes = width * height * 3;
  const tags = [
    [256, LONG, 1, width],
    [257, LONG, 1, height],
    [258, SHORT, 3, OFFSET.depths],
    [259, SHORT, 1, 1], // Compression: none
    [262, SHORT, 1, 2], // Colours: RGB
    [273, LONG, 1, OFFSET.pixels],
    [277, SHORT, 1, 3], // Samples in a pixel
    [278, LONG, 1, height], // Rows in the strip
    [279, LONG, 1, pixelBytes],
    [282, RATIONAL, 1, OFFSET.dpiAcross],
    [283, RATIONAL, 1, OFFSET.dpiDown],
    [296, SHORT, 1, 2], // Resolution unit: inch
  ] as const;
  // The header as little-endian words of 16 bits. A longer number has its low word first.
  const resolution = [dpi, 0, 1, 0];
  const words = [0x4949, 42, OFFSET.tags, 0, 8, 8, 8, 0, ...resolution, ...resolution, tags.length];
  for (const [tag, type, count, value] of tags)
    words.push(tag, type, count, 0, value & 0xffff, value >>> 16);

  const bytes = new Uint8Array(OFFSET.pixels + pixelBytes);
  const header = new DataView(bytes.buffer);
  for (const [index, word] of words.entries()) header.setUint16(2 * index, word, true);
  for (let at = 0; at < pixelBytes; at++)
    bytes[OFFSET.pixels + at] = data[at + Math.floor(at / 3)] as number;
  return bytes;
}

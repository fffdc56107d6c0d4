/** Where the unit and the two densities stand in a JPEG's JFIF header. */
const JFIF_DENSITY = { offset: 13, length: 5 };
/** The PNG signature and the IHDR chunk, which must come first. */
const PNG_HEADER_BYTES = 33;
const METRES_PER_INCH = 0.0254;

/** Marks a canvas's JPEG or PNG with its resolution, so that other programs open it at its true size. */
export async function withDpi(picture: Blob, dpi: number): Promise<Blob> {
  const start = String.fromCharCode(...new Uint8Array(await picture.slice(0, 4096).arrayBuffer()));
  const replace = (offset: number, length: number, bytes: number[]) =>
    new Blob([picture.slice(0, offset), new Uint8Array(bytes), picture.slice(offset + length)], {
      type: picture.type,
    });

  if (start.startsWith('JFIF', 6)) {
    const density = bigEndian(dpi).slice(2);
    return replace(JFIF_DENSITY.offset, JFIF_DENSITY.length, [1, ...density, ...density]);
  }
  if (!start.startsWith('PNG', 1)) return picture;
  const perMetre = bigEndian(Math.round(dpi / METRES_PER_INCH));
  const body = [...new TextEncoder().encode('pHYs'), ...perMetre, ...perMetre, 1];
  const chunk = [...bigEndian(9), ...body, ...bigEndian(crc32(body))];
  const present = start.indexOf('\0\0\0\x09pHYs');
  return present < 0 ? replace(PNG_HEADER_BYTES, 0, chunk) : replace(present, chunk.length, chunk);
}

const bigEndian = (value: number) => [24, 16, 8, 0].map((shift) => (value >>> shift) & 255);

function crc32(bytes: number[]) {
  let crc = -1;
  for (const byte of bytes) {
    crc ^= byte;
    for (let bit = 0; bit < 8; bit++) crc = (crc >>> 1) ^ (crc & 1 ? 0xedb88320 : 0);
  }
  return ~crc;
}

import type { Size } from '../platform/geometry.ts';

/** A JPEG's frame header may come after a thumbnail, a colour profile and long maker notes. */
const HEADER_BYTES = 1 << 19;

/**
 * Reads the size of a JPEG, PNG or WebP file, after its EXIF orientation, without decoding it.
 * Resolves with undefined for other formats and for damaged files.
 */
export async function readPictureSize(file: Blob): Promise<Size | undefined> {
  const bytes = new DataView(await file.slice(0, HEADER_BYTES).arrayBuffer());
  try {
    if (bytes.getUint16(0) === 0xffd8) return readJpeg(bytes);
    if (bytes.getUint32(0) === 0x89504e47)
      return { width: bytes.getUint32(16), height: bytes.getUint32(20) };
    if (isWebp(bytes)) {
      const size = readWebp(bytes);
      // The EXIF data of a WebP file follows the picture.
      const whole = size && hasWebpExif(bytes) && new DataView(await file.arrayBuffer());
      return whole ? upright(size, findWebpOrientation(whole)) : size;
    }
  } catch (error) {
    // The file ends too early.
    if (!(error instanceof RangeError)) throw error;
  }
  return undefined;
}

export const isJpeg = (data: ArrayBuffer): boolean =>
  data.byteLength > 2 && new DataView(data).getUint16(0) === 0xffd8;

/** Whether a JPEG, PNG or WebP file lacks its end. Some engines would show the rest of it as grey. */
export function isCutOff(data: ArrayBuffer): boolean {
  const bytes = new DataView(data);
  if (data.byteLength < 12) return true;
  // An embedded thumbnail before the frame has its own end marker.
  if (isJpeg(data)) return !holdsAfter(data, findSegments(bytes).frame ?? 0, [0xff, 0xd9]);
  if (bytes.getUint32(0) === 0x89504e47)
    return !holdsAfter(
      data,
      0,
      [...'IEND'].map((letter) => letter.charCodeAt(0)),
    );
  if (textAt(bytes, 0) === 'RIFF') return data.byteLength < bytes.getUint32(4, true) + 8;
  return false;
}

/** Searches backwards, because the marker is nearly always at the end. */
function holdsAfter(data: ArrayBuffer, start: number, marker: number[]): boolean {
  const bytes = new Uint8Array(data);
  for (let at = bytes.length - marker.length; at > start; at--)
    if (marker.every((byte, index) => bytes[at + index] === byte)) return true;
  return false;
}

const textAt = (bytes: DataView, offset: number): string =>
  String.fromCharCode(...[0, 1, 2, 3].map((index) => bytes.getUint8(offset + index)));

/** A JPEG is a chain of segments: marker, length, content. */
function readJpeg(bytes: DataView): Size | undefined {
  const { frame, orientation } = findSegments(bytes);
  if (frame === undefined) return undefined;
  const height = bytes.getUint16(frame + 5);
  const width = bytes.getUint16(frame + 7);
  return upright({ width, height }, orientation);
}

/** The orientations from 5 on swap width and height. */
const upright = ({ width, height }: Size, orientation?: Orientation): Size =>
  orientation && orientation.value >= 5 ? { width: height, height: width } : { width, height };

/** Returns the EXIF orientation (1 to 8) of a JPEG or WebP file, and resets it to 1 in the buffer. */
export function takeOrientation(file: ArrayBuffer): number {
  const bytes = new DataView(file);
  const orientation = isJpeg(file) ? findSegments(bytes).orientation : findWebpOrientation(bytes);
  if (!orientation) return 1;
  bytes.setUint16(orientation.offset, 1, orientation.littleEndian);
  return orientation.value;
}

interface Orientation {
  value: number;
  offset: number;
  littleEndian: boolean;
}

function findSegments(bytes: DataView): { frame?: number; orientation?: Orientation } {
  let orientation: Orientation | undefined;
  for (let offset = 2; ; ) {
    const marker = bytes.getUint16(offset);
    if (marker === 0xffff) {
      offset += 1;
      continue;
    }
    if (marker < 0xffc0) return { orientation };
    const isFrame = marker <= 0xffcf && ![0xffc4, 0xffc8, 0xffcc].includes(marker);
    if (isFrame) return { frame: offset, orientation };
    if (marker === 0xffe1 && textAt(bytes, offset + 4) === 'Exif')
      orientation ??= findOrientation(bytes, offset + 10);
    offset += 2 + bytes.getUint16(offset + 2);
  }
}

function findOrientation(bytes: DataView, start: number): Orientation | undefined {
  const littleEndian = bytes.getUint16(start) === 0x4949;
  const table = start + bytes.getUint32(start + 4, littleEndian);
  const entries = bytes.getUint16(table, littleEndian);
  for (let entry = 0; entry < entries; entry++) {
    const offset = table + 2 + entry * 12;
    if (bytes.getUint16(offset, littleEndian) === 0x0112)
      return { value: bytes.getUint16(offset + 8, littleEndian), offset: offset + 8, littleEndian };
  }
  return undefined;
}

const isWebp = (bytes: DataView) => textAt(bytes, 0) === 'RIFF' && textAt(bytes, 8) === 'WEBP';

const hasWebpExif = (bytes: DataView) =>
  isWebp(bytes) && textAt(bytes, 12) === 'VP8X' && (bytes.getUint8(20) & 0x08) !== 0;

/** A WebP file is a chain of chunks: name, length, content padded to an even length. */
function findWebpOrientation(bytes: DataView): Orientation | undefined {
  try {
    if (!hasWebpExif(bytes)) return undefined;
    let offset = 12;
    while (textAt(bytes, offset) !== 'EXIF') {
      const length = bytes.getUint32(offset + 4, true);
      offset += 8 + length + (length % 2);
    }
    // Some writers keep the prefix that the data has in a JPEG.
    return findOrientation(bytes, offset + (textAt(bytes, offset + 8) === 'Exif' ? 14 : 8));
  } catch (error) {
    // Missing or damaged EXIF data leaves the picture as it is stored.
    if (error instanceof RangeError) return undefined;
    throw error;
  }
}

function readWebp(bytes: DataView): Size | undefined {
  switch (textAt(bytes, 12)) {
    case 'VP8 ':
      return {
        width: bytes.getUint16(26, true) & 0x3fff,
        height: bytes.getUint16(28, true) & 0x3fff,
      };
    case 'VP8L': {
      const packed = bytes.getUint32(21, true);
      return { width: (packed & 0x3fff) + 1, height: ((packed >> 14) & 0x3fff) + 1 };
    }
    case 'VP8X': {
      const at = (offset: number) =>
        (bytes.getUint16(offset, true) | (bytes.getUint8(offset + 2) << 16)) + 1;
      return { width: at(24), height: at(27) };
    }
  }
  return undefined;
}

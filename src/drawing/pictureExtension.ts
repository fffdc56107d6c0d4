const SIGNATURES: readonly (readonly [extension: string, pattern: RegExp])[] = [
  ['jpg', /^\xff\xd8\xff/],
  ['png', /^\x89PNG\r\n/],
  ['webp', /^RIFF.{4}WEBP/s],
  ['gif', /^GIF8/],
  ['bmp', /^BM/],
  ['avif', /^.{4}ftypavi[fs]/s],
  // High-efficiency photos of phones and cameras
  ['heic', /^.{4}ftyp(hei[cxms]|hev[cx]|mif1|msf1)/s],
];

/**
 * Detects a picture's format from its first bytes, because file names and MIME types are often
 * wrong.
 */
export async function readPictureExtension(file: Blob): Promise<string | undefined> {
  const bytes = new Uint8Array(await file.slice(0, 12).arrayBuffer());
  const start = String.fromCharCode(...bytes);
  return SIGNATURES.find(([, pattern]) => pattern.test(start))?.[0];
}

/** A JPEG whose stored pixels are red, green over blue, white; a camera would add the orientation, 1 to 8. */
export async function cornersPicture(orientation: number): Promise<Blob> {
  const canvas = new OffscreenCanvas(80, 60);
  const context = canvas.getContext('2d') as OffscreenCanvasRenderingContext2D;
  for (const [index, color] of ['#ff0000', '#00ff00', '#0000ff', '#ffffff'].entries()) {
    context.fillStyle = color;
    context.fillRect((index % 2) * 40, index > 1 ? 30 : 0, 40, 30);
  }
  const file = await canvas.convertToBlob({ type: 'image/jpeg', quality: 1 });
  // An EXIF segment with the one entry, behind the two bytes that begin every JPEG.
  const exif = [
    ...[0xff, 0xe1, 0, 34],
    ...new TextEncoder().encode('Exif\0\0MM\0*\0\0\0\x08'),
    ...[0, 1, 0x01, 0x12, 0, 3, 0, 0, 0, 1, 0, orientation, 0, 0, 0, 0, 0, 0],
  ];
  return new Blob([file.slice(0, 2), new Uint8Array(exif), file.slice(2)]);
}

/** The colours of a picture's corners as letters: "RG/BW" when it stands upright. */
export function cornersOf({ data, width, height }: ImageData): string {
  const letter = (x: number, y: number) => {
    const start = (y * width + x) * 4;
    const [red, green, blue] = Array.from(data.slice(start, start + 3), (value) => value > 128);
    if (red && green && blue) return 'W';
    return red ? 'R' : green ? 'G' : blue ? 'B' : '-';
  };
  const row = (y: number) => letter(3, y) + letter(width - 4, y);
  return `${row(3)}/${row(height - 4)}`;
}

import { open } from '../../platform/files/opfs.ts';
import type { PaintedRow, RowOrder, RowStyle } from './rowOrder.ts';

/** One row waits for its files while another one is painted. */
const AT_ONCE = 2;

const waiting: RowOrder[] = [];
let running = 0;

addEventListener('message', ({ data }: MessageEvent<RowOrder | { cancel: number }>) => {
  if ('cancel' in data) {
    const index = waiting.findIndex(({ id }) => id === data.cancel);
    if (index >= 0) waiting.splice(index, 1);
    return;
  }
  waiting.push(data);
  if (running < AT_ONCE) void work();
});

async function work() {
  running++;
  for (let order = waiting.shift(); order; order = waiting.shift()) {
    const pictures = await Promise.all(order.paths.map(decode));
    const picture = paint(pictures, order.style);
    const missing = order.paths.filter((_, index) => !pictures[index]);
    postMessage({ id: order.id, picture, missing } satisfies PaintedRow, { transfer: [picture] });
  }
  running--;
}

async function decode(path: string): Promise<ImageBitmap | undefined> {
  try {
    return await createImageBitmap(await open(path));
  } catch {
    return undefined;
  }
}

function paint(pictures: readonly (ImageBitmap | undefined)[], style: RowStyle): ImageBitmap {
  const { frame, density } = style;
  // Whole pixels, so that no photo is drawn between two of them.
  const [tileWidth, tileHeight, step] = [style.tileWidth, style.tileHeight, style.columnStep].map(
    (length) => Math.round(length * density),
  ) as [number, number, number];
  const canvas = new OffscreenCanvas(step * (pictures.length - 1) + tileWidth, tileHeight);
  // Painted by the processor: what lies in the memory of a graphics processor can get lost there.
  const context = canvas.getContext('2d', {
    willReadFrequently: true,
  }) as OffscreenCanvasRenderingContext2D;
  context.imageSmoothingQuality = 'medium';

  if (frame) {
    context.beginPath();
    for (const index of pictures.keys())
      context.roundRect(index * step, 0, tileWidth, tileHeight, frame.radius * density);
    context.clip();
    context.fillStyle = frame.color;
    context.fillRect(0, 0, canvas.width, canvas.height);
  }
  for (const [index, picture] of pictures.entries()) {
    if (!picture) continue;
    const across = tileWidth / picture.width;
    const down = tileHeight / picture.height;
    const scale = frame ? Math.max(across, down) : Math.min(across, down);
    // The middle of the picture, and the middle of the tile.
    const width = Math.min(tileWidth, picture.width * scale);
    const height = Math.min(tileHeight, picture.height * scale);
    context.drawImage(
      picture,
      (picture.width - width / scale) / 2,
      (picture.height - height / scale) / 2,
      width / scale,
      height / scale,
      index * step + (tileWidth - width) / 2,
      (tileHeight - height) / 2,
      width,
      height,
    );
    picture.close();
  }
  return canvas.transferToImageBitmap();
}

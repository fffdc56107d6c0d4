import { resetContext } from '../../drawing/paint/resetContext.ts';
import type { RowStyle } from './rowRequest.ts';

/** The same as `--r-tile` in the style sheets. */
const RADIUS = 12;
/** A light inner edge separates dark photos from the page. */
const EDGE = 'rgb(255 255 255 / 0.16)';
/** Cards have shapes of their own, so their shadows are painted with them, in this margin of their tile. */
const CARD_MARGIN = 6;
const CARD_SHADOWS = [
  { down: 1, blur: 2, color: 'rgb(74 47 56 / 0.2)' },
  { down: 2, blur: 5, color: 'rgb(74 47 56 / 0.12)' },
];

const contexts = new WeakMap<OffscreenCanvas, OffscreenCanvasRenderingContext2D>();

/** Asks each canvas only once: after a second `getContext`, Firefox stops showing what is painted. */
function contextOf(canvas: OffscreenCanvas): OffscreenCanvasRenderingContext2D {
  // This option keeps the pixels in main memory, where a graphics driver cannot lose them.
  const context =
    contexts.get(canvas) ??
    (canvas.getContext('2d', { willReadFrequently: true }) as OffscreenCanvasRenderingContext2D);
  contexts.set(canvas, context);
  return context;
}

/** Thumbnails side by side, each in its tile. Without one the tile stays clear. */
export function paintRow(
  canvas: OffscreenCanvas,
  thumbnails: readonly (ImageBitmap | undefined)[],
  style: RowStyle,
) {
  const { showsCards, density } = style;
  // Whole pixels, so that no photo is drawn between two of them.
  const pixels = (length: number) => Math.round(length * density);
  const width = pixels(style.tileWidth);
  const height = pixels(style.tileHeight);
  const leftOf = (column: number) => pixels(column * style.columnStep);
  const size = { width: leftOf(style.columns - 1) + width, height };
  // Setting the size allocates new memory, which takes longer than painting.
  if (canvas.width !== size.width || canvas.height !== size.height) Object.assign(canvas, size);
  const context = contextOf(canvas);
  resetContext(context);
  context.imageSmoothingQuality = 'medium';
  context.strokeStyle = EDGE;
  context.lineWidth = 2 * density;

  for (const [column, thumbnail] of thumbnails.entries()) {
    if (!thumbnail) continue;
    const margins = pixels(2 * CARD_MARGIN);
    const scale = showsCards
      ? Math.min((width - margins) / thumbnail.width, (height - margins) / thumbnail.height)
      : Math.max(width / thumbnail.width, height / thumbnail.height);
    // The middle of the picture, in the middle of the tile.
    const across = Math.min(width, Math.round(thumbnail.width * scale));
    const down = Math.min(height, Math.round(thumbnail.height * scale));
    const place = [
      leftOf(column) + Math.round((width - across) / 2),
      Math.round((height - down) / 2),
      across,
      down,
    ] as const;
    context.drawImage(
      thumbnail,
      (thumbnail.width - across / scale) / 2,
      (thumbnail.height - down / scale) / 2,
      across / scale,
      down / scale,
      ...place,
    );
    context.roundRect(...place, (showsCards ? RADIUS / 2 : RADIUS) * density);
  }
  context.stroke();
  // Round corners last: a clip leaves steps in them.
  context.globalCompositeOperation = 'destination-in';
  context.fill();

  if (!showsCards) return;
  context.globalCompositeOperation = 'destination-over';
  context.fillStyle = 'white';
  for (const { down, blur, color } of CARD_SHADOWS) {
    context.shadowOffsetY = down * density;
    context.shadowBlur = blur * density;
    context.shadowColor = color;
    context.fill();
  }
}

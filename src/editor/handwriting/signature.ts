// Converts between strokes on the handwriting board and the ink of a signature layer.
//
// Board strokes are in CSS pixels, counted from the middle of the board, so that they stay centred when
// the window changes. The board's longer side corresponds to the card's shorter side on both axes,
// which keeps a signature's shape on every card.
import { boundsOfPoints } from '../../overlays/handwriteStrokes.ts';
import type { Pen } from '../../overlays/tools/pen.ts';
import type { Point, Size } from '../../platform/geometry.ts';
import type { HandwriteOverlay } from '../../state/photoOverlay.ts';

export type SignatureInk = Pick<
  HandwriteOverlay,
  'strokes' | 'strokeColor' | 'strokeWidth' | 'width' | 'height'
>;

/** Around the strokes, in CSS pixels of the board. */
const MARGIN = 10;
/** The smallest side of a signature's box, as a fraction of the board's longer side. */
const MIN_SIDE = 0.04;

const round = (value: number) => Math.round(value * 10_000) / 10_000;

const cardUnitsPerPixel = (board: Size, card: Size) =>
  Math.min(card.width, card.height) / Math.max(board.width, board.height);

/** Returns the ink of a layer that shows the board's strokes. There must be at least one. */
export function signatureInk(strokes: Point[][], pen: Pen, board: Size, card: Size): SignatureInk {
  const bounds = boundsOfPoints(strokes.flat());
  const smallest = MIN_SIDE * Math.max(board.width, board.height);
  const width = Math.max(smallest, bounds.width + 2 * MARGIN);
  const height = Math.max(smallest, bounds.height + 2 * MARGIN);
  const left = bounds.x - (width - bounds.width) / 2;
  const top = bounds.y - (height - bounds.height) / 2;
  const scale = cardUnitsPerPixel(board, card);
  return {
    strokeColor: pen.color,
    strokeWidth: pen.width,
    width: round((width * scale) / card.width),
    height: round((height * scale) / card.height),
    strokes: strokes.map((stroke) =>
      stroke.map(({ x, y }) => ({ x: round((x - left) / width), y: round((y - top) / height) })),
    ),
  };
}

/** Returns a layer's strokes in the middle of the board, shrunk if they would not fit on it. */
export function boardStrokes(layer: HandwriteOverlay, board: Size, card: Size): Point[][] {
  const scale = cardUnitsPerPixel(board, card);
  const width = (layer.width * card.width) / scale;
  const height = (layer.height * card.height) / scale;
  const fit = Math.min(1, board.width / width, board.height / height);
  return layer.strokes.map((stroke) =>
    stroke.map(({ x, y }) => ({ x: (x - 0.5) * width * fit, y: (y - 0.5) * height * fit })),
  );
}

import type { Rect } from '../drawing/drawing.ts';
import { boundsOfPoints } from './handwriteStrokes.ts';

/** Strokes with a smaller gap between them belong together. A fraction of the card's shorter side. */
const WORD_GAP = 0.04;

/** A word or a drawing: strokes that belong together, and the box around them. */
export interface Writing<Stroke> {
  strokes: readonly Stroke[];
  box: Rect;
}

/**
 * Groups handwriting into words and drawings. `boxOf` returns the box around a stroke on its card, with
 * the card's shorter side as the unit.
 */
export function groupStrokes<Stroke>(
  strokes: readonly Stroke[],
  boxOf: (stroke: Stroke) => Rect,
): readonly Writing<Stroke>[] {
  let writings: Writing<Stroke>[] = [];
  for (const stroke of strokes) {
    const box = boxOf(stroke);
    const near = writings.filter((writing) => areNear(writing.box, box));
    const joined = {
      strokes: [...near.flatMap((writing) => writing.strokes), stroke],
      box: boxAround([...near.map((writing) => writing.box), box]),
    };
    writings = [...writings.filter((writing) => !near.includes(writing)), joined];
  }
  return writings;
}

const areNear = (a: Rect, b: Rect) =>
  a.x - b.x - b.width < WORD_GAP &&
  b.x - a.x - a.width < WORD_GAP &&
  a.y - b.y - b.height < WORD_GAP &&
  b.y - a.y - a.height < WORD_GAP;

const boxAround = (boxes: readonly Rect[]) =>
  boundsOfPoints(
    boxes.flatMap(({ x, y, width, height }) => [
      { x, y },
      { x: x + width, y: y + height },
    ]),
  );

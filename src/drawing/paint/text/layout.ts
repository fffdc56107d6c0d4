import type { Rect, Text } from '../../drawing.ts';
import { type Bounds, boundsOf, grow, join, move } from '../geometry.ts';
import { hasRightToLeft } from './direction.ts';
import type { Ruler } from './ruler.ts';
import { lettersOf, measurePiece, type Piece, splitPieces } from './runs.ts';

const LINE_HEIGHT = 1.2;
const ELLIPSIS = '…';
/** In units: widths that differ by less are equal. */
const TOLERANCE = 0.01;

export interface TextLayout {
  /** The font size after shrinking. */
  size: number;
  /** What to draw, and where its baseline begins. */
  runs: readonly { text: string; x: number; y: number }[];
  /** The lines themselves: as wide as the longest, as high as all of them. */
  lines: Rect;
  /** The bounds of the lines, including glyphs that extend beyond them. */
  ink: Bounds;
}

interface Line {
  pieces: readonly Piece[];
  endsParagraph: boolean;
}

interface Fitted {
  /** The font size. */
  size: number;
  lines: Line[];
  /** A single word was too long for a line and had to be cut. */
  torn: boolean;
}

type WrapTo = (room: number) => Omit<Fitted, 'size'>;

/** Two lines are parted here rather than in their middle. A smaller factor allows more unequal lines. */
const PHRASE_ENDS = [
  { end: /[.,:;!?、，。：；！？…]\s*\|/, factor: 0.65 },
  // In Japanese, a new word begins where hiragana gives way to another script. The factor is just small
  // enough for five letters above three.
  { end: /\p{Script=Hiragana}\|(?!\p{Script=Hiragana})/u, factor: 0.79 },
];

export function layoutText(text: Text, ruler: Ruler): TextLayout {
  const { x, align = 'left', width: room = 0 } = text;
  // Font and word metrics are in em. Only the next two lines depend on the size.
  const fullSize = Math.max(0.01, text.font.size || 0);
  const isWholeLines = hasRightToLeft(text.text);
  const spacing = isWholeLines ? 0 : (text.font.letterSpacing ?? 0) / fullSize;

  const paragraphs = text.text
    .split(/\r\n|\r|\n/)
    .map((paragraph) => splitPieces(paragraph, ruler, spacing));
  const wrapTo: WrapTo = (width) => wrap(paragraphs, width, ruler, spacing, text.maxLines);
  const widest = fitSize(text, fullSize, wrapTo);
  const isBalanced = text.balanced === 'loneLetter' ? endsInLoneLetter(widest) : text.balanced;
  const fitted = isBalanced ? balance(widest, (room + TOLERANCE) / widest.size, wrapTo) : widest;
  const { size } = fitted;
  const shortened = shorten(text, fitted, ruler, spacing);
  const lines = isWholeLines ? shortened.map((line) => [joinRuns(line, ruler)]) : shortened;

  const lineHeight = size * (text.lineHeight ?? LINE_HEIGHT);
  const height = lines.length * lineHeight;
  const toBaseline = lineHeight / 2 + ruler.middle * size;
  let top = text.y;
  if (text.place === 'middle') top += ((text.height ?? 0) - height) / 2;
  if (text.place === 'baseline') top -= toBaseline;

  const widths = lines.map((line) => widthOf(line) * size);
  const longest = Math.max(0, ...widths);
  const column = text.hugged ? longest : room;
  const edge = text.hugged ? x + (room - longest) / 2 : x;

  const runs: { text: string; x: number; y: number }[] = [];
  let left = Number.POSITIVE_INFINITY;
  lines.forEach((line, index) => {
    const free = column - (widths[index] ?? 0);
    let start = edge + (align === 'center' ? free / 2 : align === 'right' ? free : 0);
    left = Math.min(left, start);
    for (const piece of line) {
      for (const run of piece.runs)
        runs.push({
          text: run.text,
          x: start + run.x * size,
          y: top + index * lineHeight + toBaseline,
        });
      start += piece.advance * size;
    }
  });

  const box = { x: left, y: top, width: longest, height };
  return { size, runs, lines: box, ink: inkOf(box, runs, size, ruler) };
}

/**
 * Makes one run of a whole line. Where some letters go from right to left, only the browser knows the
 * order of the words, and how Arabic letters join.
 */
function joinRuns(line: readonly Piece[], ruler: Ruler): Piece {
  const text = line
    .map((piece) => piece.text)
    .join('')
    .trimEnd();
  const width = ruler.width(text);
  return { text, runs: text ? [{ text, x: 0 }] : [], advance: width, width };
}

/** In em; blanks at the end of a line don't count. */
function widthOf(line: readonly Piece[]): number {
  let start = 0;
  let width = 0;
  for (const piece of line) {
    if (piece.runs.length) width = start + piece.width;
    start += piece.advance;
  }
  return width;
}

/** Fills lines up to a width in em. Stops in the middle of a long word that needs more than `maxLines`. */
function wrap(
  paragraphs: readonly (readonly Piece[])[],
  room: number,
  ruler: Ruler,
  spacing: number,
  maxLines = Number.POSITIVE_INFINITY,
): Omit<Fitted, 'size'> {
  const lines: Line[] = [];
  let torn = false;
  for (const paragraph of paragraphs) {
    let pieces: Piece[] = [];
    let start = 0;
    for (let piece of paragraph) {
      if (pieces.length && start + piece.width > room) {
        lines.push({ pieces, endsParagraph: false });
        pieces = [];
        start = 0;
      }
      if (piece.width > room) {
        const letters = lettersOf(piece.text);
        let first = 0;
        for (;;) {
          const end = first + countWithin(letters, first, room, ruler, spacing);
          piece = measurePiece(letters.slice(first, end), ruler, spacing);
          if (end === letters.length) break;
          lines.push({ pieces: [piece], endsParagraph: false });
          torn = true;
          if (lines.length > maxLines) return { lines, torn };
          first = end;
        }
      }
      pieces.push(piece);
      start += piece.advance;
    }
    lines.push({ pieces, endsParagraph: true });
  }
  return { lines, torn };
}

/** Returns how many letters of a word, from `first` on, fit into the width: at least one. */
function countWithin(
  letters: readonly string[],
  first: number,
  room: number,
  ruler: Ruler,
  spacing: number,
): number {
  const widthOf = (count: number) =>
    measurePiece(letters.slice(first, first + count), ruler, spacing).width;
  const all = letters.length - first;
  // A damaged text may have a million letters, so no more are measured than fill two lines. Those of one
  // would not do: Arabic letters join, and a longer part of a word can be narrower.
  let enough = 1;
  while (enough < all && widthOf(enough) <= 2 * room) enough *= 2;
  if (enough >= all && widthOf(all) <= room) return all;

  let fits = 1;
  let tooMany = all;
  while (tooMany - fits > 1) {
    const middle = (fits + tooMany) >> 1;
    if (middle < enough && widthOf(middle) <= room) fits = middle;
    else tooMany = middle;
  }
  return fits;
}

/**
 * Returns the largest size, down to `minScale`, at which the text fits its lines and height without
 * a word being split.
 */
function fitSize(text: Text, fullSize: number, wrapTo: WrapTo): Fitted {
  const {
    width = Number.POSITIVE_INFINITY,
    height = Number.POSITIVE_INFINITY,
    maxLines = Number.POSITIVE_INFINITY,
    lineHeight = LINE_HEIGHT,
    minScale = 1,
  } = text;
  const at = (size: number): Fitted => ({ size, ...wrapTo((width + TOLERANCE) / size) });
  const fits = ({ size, lines, torn }: Fitted) =>
    !torn && lines.length <= maxLines && lines.length * lineHeight * size <= height + TOLERANCE;

  const full = at(fullSize);
  if (!(minScale < 1) || fits(full)) return full;
  let best = at(fullSize * Math.max(0.05, minScale));
  if (!fits(best)) return best;
  let tooLarge = fullSize;
  while (tooLarge - best.size > fullSize / 1000) {
    const attempt = at((best.size + tooLarge) / 2);
    if (fits(attempt)) best = attempt;
    else tooLarge = attempt.size;
  }
  return best;
}

/** Whether the second of two lines has a single letter, apart from punctuation. */
function endsInLoneLetter({ lines }: Fitted): boolean {
  const last = lines[1]?.pieces.map(({ text }) => text).join('') ?? '';
  return lines.length === 2 && lettersOf(last.replace(/[\s\p{P}]/gu, '')).length === 1;
}

/** Wraps to the narrowest width that needs no more lines. Two lines are parted between phrases if possible. */
function balance(widest: Fitted, room: number, wrapTo: WrapTo): Fitted {
  const { lines, torn, size } = widest;
  if (torn || lines.length < 2) return widest;
  if (lines.length === 2 && !lines[0]?.endsParagraph)
    return { ...widest, lines: inTwo(lines, room) };
  let best = widest;
  let tooNarrow = 0;
  let enough = Math.max(...lines.map(({ pieces }) => widthOf(pieces)));
  while (enough - tooNarrow > 0.1) {
    const middle = (tooNarrow + enough) / 2;
    const attempt = wrapTo(middle);
    if (attempt.torn || attempt.lines.length > lines.length) tooNarrow = middle;
    else [best, enough] = [{ ...attempt, size }, middle];
  }
  return best;
}

/** Parts the pieces of two lines where the longer line is shortest, or nearby at the end of a phrase. */
function inTwo(lines: readonly Line[], room: number): Line[] {
  const pieces = lines.flatMap((line) => line.pieces);
  const costAt = (index: number) => {
    const [first, second] = [pieces.slice(0, index), pieces.slice(index)];
    const longer = Math.max(widthOf(first), widthOf(second));
    const between = `${first.at(-1)?.text}|${second[0]?.text}`;
    const { factor = 1 } = PHRASE_ENDS.find(({ end }) => end.test(between)) ?? {};
    return longer > room ? Number.POSITIVE_INFINITY : longer * factor;
  };
  let best = lines[0]?.pieces.length ?? 0;
  for (let index = 1; index < pieces.length; index++)
    if (costAt(index) < costAt(best)) best = index;
  return [
    { pieces: pieces.slice(0, best), endsParagraph: false },
    { pieces: pieces.slice(best), endsParagraph: true },
  ];
}

/** Ends the last allowed line in "…" when there would be more of them. */
function shorten(
  { width = Number.POSITIVE_INFINITY, maxLines = Number.POSITIVE_INFINITY }: Text,
  { lines, size }: Fitted,
  ruler: Ruler,
  spacing: number,
): (readonly Piece[])[] {
  const allowed = Math.max(1, Math.floor(maxLines) || 1);
  const kept = lines.slice(0, allowed).map(({ pieces }) => pieces);
  const last = lines[allowed - 1];
  if (lines.length <= allowed || !last) return kept;

  // As many letters as fit: the next line may have gone on with a long word.
  const rest = last.endsParagraph ? [] : (lines[allowed]?.pieces ?? []);
  const letters = lettersOf([...last.pieces, ...rest].map(({ text }) => text).join(''));
  const ended = () => splitPieces(`${letters.join('').trimEnd()}${ELLIPSIS}`, ruler, spacing);
  while (letters.length && widthOf(ended()) * size > width + TOLERANCE) letters.pop();
  kept[allowed - 1] = ended();
  return kept;
}

function inkOf(lines: Rect, runs: TextLayout['runs'], size: number, ruler: Ruler): Bounds {
  let ink = boundsOf(lines);
  for (const { text, x, y } of runs) {
    const { left, top, right, bottom } = ruler.ink(text);
    const letters = {
      left: left * size,
      top: top * size,
      right: right * size,
      bottom: bottom * size,
    };
    ink = join(ink, move(letters, x, y));
  }
  // Browsers measure emoji slightly too small.
  return grow(ink, size * 0.05);
}

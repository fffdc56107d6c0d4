// Words as outlines. Fonts (all under the Open Font License) come from packages, never from the machine.
import { glyphOf, type Letter } from './fonts.ts';
import { palette } from './palette.ts';
import { at, flat, type GroupPart, LINE, type Parts, type PathPart } from './parts.ts';

export const faces = {
  plump: { family: 'baloo-2', weight: 800 },
  round: { family: 'fredoka', weight: 700 },
  hand: { family: 'patrick-hand', weight: 400 },
  brush: { family: 'caveat-brush', weight: 400 },
  chinese: { family: 'zcool-kuaile', weight: 400 },
  ink: { family: 'ma-shan-zheng', weight: 400 },
} as const;

export type Face = keyof typeof faces;

/** Plain text with the font's own spacing, centred on 0 with its baseline at 0. */
export function text(words: string, face: Face, size: number, fill: string, tracking = 0) {
  let x = 0;
  const letters = [...words].map((character) => {
    const letter = glyphOf(faces[face], character, size);
    const place = x;
    x += letter.advance + tracking;
    return { letter, place };
  });
  const middle = (x - tracking) / 2;
  return at(
    letters.flatMap(({ letter, place }) =>
      letter.d ? [at(flat(letter.d, fill), place - middle, 0)] : [],
    ),
    0,
    0,
  );
}

interface WordLook {
  /** How much the letters dance. */
  bounce?: number;
  /** Between the visible edges of two letters. */
  gap?: number;
  /** How far the ends of the word hang down. */
  arc?: number;
  /** Height of the letters, as a factor. */
  tall?: number;
  /** Colour of the block. */
  block?: string;
}

/** A drawn word: letters bounce a little, in turn of colour, and stand on one block of ink. */
export function word(
  words: string,
  face: Face,
  size: number,
  fills: readonly string[],
  { bounce = 1, gap = 26, arc = 0, tall = 1, block = palette.ink }: WordLook = {},
): Parts {
  const letters = spacedByEye(words, face, size, gap, tall);
  const half = size * tall * 0.34; // letters turn about their middle
  const dance = (draw: (letter: PlacedLetter, index: number) => PathPart): GroupPart[] =>
    letters.map((letter, i) => {
      const side = letters.length > 1 ? (i / (letters.length - 1)) * 2 - 1 : 0;
      const up = i % 2 ? 1 : -1;
      return at(
        at(draw(letter, i), -letter.middle, half),
        letter.x + letter.middle,
        up * 5 * bounce + side * side * arc * 40 - half,
        up * 3 * bounce + side * arc * 12,
      );
    });
  const ground = dance(({ d }) => ({ d, fill: block, stroke: block, width: 2 * LINE + 2 }));
  const colours = dance(({ d }, i) => flat(d, fills[i % fills.length] ?? palette.coral));
  return [at(ground, 0, LINE), ground, colours];
}

interface PlacedLetter {
  d: string;
  x: number;
  middle: number;
}

/** The same gap between what is seen of any two letters; a font's own widths are made for small text. */
function spacedByEye(words: string, face: Face, size: number, gap: number, tall: number) {
  let x = 0;
  const letters = [...words].flatMap((character): PlacedLetter[] => {
    if (character === ' ') {
      x += size * 0.3 * tall;
      return [];
    }
    const { d, left, right }: Letter = glyphOf(faces[face], character, size, tall);
    const placed = { d, x: x - left, middle: (left + right) / 2 };
    x += right - left + gap;
    return [placed];
  });
  const width = x - gap;
  return letters.map((letter) => ({ ...letter, x: letter.x - width / 2 }));
}

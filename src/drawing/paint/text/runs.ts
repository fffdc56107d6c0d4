import type { Ruler } from './ruler.ts';

// Text is cut into runs, and every run is measured and drawn on its own. What reaches across them
// (kerning with blanks, pulled-together CJK punctuation, ligatures in spaced text) differs between
// engines, and with it the place where a line breaks.

/** Text that is drawn in one call: a word, a CJK character, an emoji, or a sequence of spaces. */
export interface Run {
  text: string;
  /** From the start of its piece, in em. */
  x: number;
}

/** Runs that stay on one line, such as a word and its comma, with the blanks that follow them. */
export interface Piece {
  text: string;
  runs: readonly Run[];
  /** In em, with and without the blanks at the end. */
  advance: number;
  width: number;
}

/** Made for the first text, because making it holds up the page. */
let segmenter: Intl.Segmenter | undefined;

/** Splits a text into grapheme clusters, so that a family emoji counts as one letter. */
export function lettersOf(text: string): string[] {
  segmenter ??= new Intl.Segmenter('en', { granularity: 'grapheme' });
  return Array.from(segmenter.segment(text), ({ segment }) => segment);
}

const BLANK = /^[ \t]/;
/** Characters beside which a line may break: CJK scripts and emoji. */
const LOOSE =
  /^[\u2e80-\u9fff\uac00-\ud7af\uf900-\ufaff\uff00-\uffef\u{20000}-\u{3ffff}\p{Extended_Pictographic}\p{Regional_Indicator}]/u;
/** Never at the start of a line. */
const CLOSING =
  /^[、。，．：；？！）」』】〉》〕％ー々ぁぃぅぇぉっゃゅょァィゥェォッャュョ…,.!?:;)\]}%'"”’]/u;
/** Never at the end of a line. */
const OPENING = /^[（「『【〈《〔([{“‘]/u;

/** Splits one paragraph into pieces. `spacing` is the letter spacing in em. */
export function splitPieces(paragraph: string, ruler: Ruler, spacing = 0): Piece[] {
  const groups: string[][] = [];
  const letters = lettersOf(paragraph);
  letters.forEach((letter, index) => {
    const current = groups.at(-1);
    if (current && !mayBreak(letters[index - 2], letters[index - 1] as string, letter))
      current.push(letter);
    else groups.push([letter]);
  });
  return groups.map((group) => measurePiece(group, ruler, spacing));
}

function mayBreak(beforeLast: string | undefined, last: string, next: string): boolean {
  if (BLANK.test(next)) return false;
  if (BLANK.test(last)) return true;
  if (CLOSING.test(next) || OPENING.test(last)) return false;
  if (LOOSE.test(last) || LOOSE.test(next)) return true;
  // After the hyphen of "well-known", but not of "-5" or "2026-12".
  return last === '-' && !!beforeLast && !BLANK.test(beforeLast) && !/^\d/.test(next);
}

export function measurePiece(letters: readonly string[], ruler: Ruler, spacing = 0): Piece {
  const texts = spacing ? letters : joinLetters(letters);
  const runs: Run[] = [];
  let advance = 0;
  let width = 0;
  texts.forEach((text, index) => {
    const next = texts[index + 1];
    if (!BLANK.test(text)) {
      runs.push({ text, x: advance });
      width = advance + ruler.width(text);
    }
    // Spaced letters keep their kerning: "AV" stays closer than "AA".
    const kerned = spacing && next && !BLANK.test(next);
    advance +=
      (kerned ? ruler.width(text + next) - ruler.width(next) : ruler.width(text)) + spacing;
  });
  return { text: letters.join(''), runs, advance, width };
}

/** Letters that belong together become one run. */
function joinLetters(letters: readonly string[]): string[] {
  const texts: string[] = [];
  letters.forEach((letter, index) => {
    const last = letters[index - 1];
    const apart =
      !last || BLANK.test(last) !== BLANK.test(letter) || LOOSE.test(last) || LOOSE.test(letter);
    if (apart) texts.push(letter);
    else texts[texts.length - 1] += letter;
  });
  return texts;
}

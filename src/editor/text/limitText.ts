import { lettersOf } from '../../drawing/paint/text/runs.ts';

/** A text layer holds at most this many characters. An emoji counts as one. */
const MAX_TEXT_LENGTH = 64;

/**
 * Cuts a text that has become too long. What was typed or pasted last ends at `caret`, so that is
 * where characters are dropped; the text after the caret stays.
 */
export function limitText(text: string, caret: number): { text: string; caret: number } {
  const excess = lettersOf(text).length - MAX_TEXT_LENGTH;
  if (excess <= 0) return { text, caret };
  const before = lettersOf(text.slice(0, caret)).slice(0, -excess).join('');
  return { text: before + text.slice(caret), caret: before.length };
}

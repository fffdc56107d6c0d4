/*
 * Checks how texts are split into pieces, which direction they get and where layout places their
 * runs. A fake ruler with round letter widths stands in for a real font, so each expected position
 * can be worked out by hand. The layout tests share one font and two helpers, one returning the
 * whole layout and one only the texts of its lines.
 */
import { describe, expect, test } from 'vitest';
import type { Text } from '../../drawing.ts';
import { directionOf } from './direction.ts';
import { layoutText } from './layout.ts';
import type { Ruler } from './ruler.ts';
import { lettersOf, splitPieces } from './runs.ts';

/** Every letter is one em wide, "V" moves half an em closer to the letter before it. */
const ruler: Ruler = {
  // "aV" is 1.5 em wide, which lets the spacing test see whether kerning survives.
  width: (run) => lettersOf(run).length - (run.match(/.V/g)?.length ?? 0) / 2,
  ink: (run) => ({ left: 0, top: -1, right: run.length, bottom: 0.2 }),
  middle: 0.3,
};

/** Lines that may be broken at "|". */
test.each([
  ['words and their blanks', 'one |two  |three'],
  ['quotes and brackets', 'say |"hello" |(to |me), |please'],
  ['hyphens between letters only', 'a |well-|known |-5 |2026-12'],
  ['Japanese punctuation', '「標|点」|は、|行|頭|に|来|な|い。'],
  ['small kana and long vowels', 'キャ|ラ|メ|ルー'],
  ['Chinese in English', 'go |去|旅|行 |now'],
  ['picture letters', '👍🏽|👩‍👩‍👧|🇯🇵'],
])('breaks %s', (_, marked) => {
  const pieces = splitPieces(marked.replaceAll('|', ''), ruler);
  // Comparing the rejoined text catches a missing break as well as one too many.
  expect(pieces.map(({ text }) => text).join('|')).toBe(marked);
});

test('draws words, CJK letters and spaced letters one by one', () => {
  const runs = (text: string, spacing = 0) =>
    splitPieces(text, ruler, spacing).flatMap((piece) => piece.runs.map((run) => run.text));
  // "。" stays in the piece of "好" but is a run of its own, and the blank makes no run.
  expect(runs('fine, 你好。ok')).toEqual(['fine,', '你', '好', '。', 'ok']);
  expect(runs('fine', 0.1)).toEqual(['f', 'i', 'n', 'e']);
});

test.each([
  ['Hello, שלום', 'ltr'],
  ['12:30 שלום, Anna', 'rtl'],
  ['«مرحبا»', 'rtl'],
  ['2026 · 你好', 'ltr'],
  ['!', 'ltr'],
])('%s is written %s', (text, direction) => expect(directionOf(text)).toBe(direction));

describe('layout', () => {
  // At size 10 a letter takes 10 units, so a width of 50 holds five. A line is 12 high, with its
  // baseline 12 / 2 + 0.3 * 10 = 9 below its top.
  const font = { family: 'system', size: 10 };
  const lay = (text: Partial<Text>, by = ruler) =>
    layoutText({ kind: 'text', text: '', x: 0, y: 0, font, color: '#000', ...text }, by);
  /** The lines as texts, their words joined by blanks. */
  const linesOf = (text: Partial<Text>) => {
    // Runs of one line share their y, and the map keeps the lines in order. CJK letters are
    // separate runs, so they come out with blanks between them.
    const lines = new Map<number, string[]>();
    for (const run of lay(text).runs) lines.set(run.y, [...(lines.get(run.y) ?? []), run.text]);
    return Array.from(lines.values(), (line) => line.join(' '));
  };

  // Two lines are balanced by the longer one's length, times a factor below 1 at the end of a
  // phrase. For "ぼくたちの夏休み", four and four letters cost 4, but five and three cost 5 * 0.79 = 3.95
  // and win.
  test.each<[string, Partial<Text>, string[]]>([
    ['wraps', { text: 'aa bb cc', width: 50 }, ['aa bb', 'cc']],
    ['ignores blanks at the end', { text: 'aa bb    cc', width: 50 }, ['aa bb', 'cc']],
    ['keeps paragraphs', { text: 'a\r\nb\nc d', width: 50 }, ['a', 'b', 'c d']],
    ['tears what no line can hold', { text: 'a bbbbbbb', width: 50 }, ['a', 'bbbbb', 'bb']],
    ['ends in an ellipsis', { text: 'aa bb cc dd', width: 50, maxLines: 1 }, ['aa b…']],
    ['lets a long word go on', { text: 'a bbbbbbb', width: 50, maxLines: 1 }, ['a bb…']],
    ['shows that a paragraph is missing', { text: 'a\nb', width: 50, maxLines: 1 }, ['a…']],
    ['balances its lines', { text: 'aa bb cc dd', width: 80, balanced: true }, ['aa bb', 'cc dd']],
    [
      'balances without a new line',
      { text: 'aaaaaa bb cc', width: 90, balanced: true },
      ['aaaaaa', 'bb cc'],
    ],
    [
      'balances between sentences',
      { text: 'ここまで。すてきな時は、また。', width: 120, balanced: true },
      ['こ こ ま で 。', 'す て き な 時 は 、 ま た 。'],
    ],
    [
      'balances between words',
      { text: 'ぼくたちの長いなつ休み', width: 90, balanced: true },
      ['ぼ く た ち の', '長 い な つ 休 み'],
    ],
    [
      'balances between words at five letters to three',
      { text: 'ぼくたちの夏休み', width: 70, balanced: true },
      ['ぼ く た ち の', '夏 休 み'],
    ],
    ['does not wrap without a width', { text: 'aa bb cc dd' }, ['aa bb cc dd']],
  ])('%s', (_, text, lines) => expect(linesOf(text)).toEqual(lines));

  test.each<[string, Partial<Text>, number]>([
    ['into lines', {}, 100],
    ['only as far as it is shown', { maxLines: 1, minScale: 0.7 }, 5],
  ])('splits a very long word %s, not measuring its rest for each line', (_, more, times) => {
    // Counts the letters of every measured run. Splitting alone measures the word twice, for its
    // width and its advance. Measuring the whole rest for each of 1000 lines would come to about
    // 500 times.
    let measured = 0;
    const width = (run: string) => {
      measured += run.length;
      return run.length;
    };
    lay({ text: 'a'.repeat(5000), width: 50, ...more }, { ...ruler, width });
    expect(measured / 5000).toBeLessThan(times);
  });

  test('shrinks to its lines or its height before it ends early', () => {
    const fitted = lay({ text: 'aaaa bbb', width: 40, maxLines: 1, minScale: 0.35 });
    expect(fitted.size).toBeCloseTo(5, 1);
    expect(fitted.lines.width).toBeLessThanOrEqual(40.01);
    // One line of five letters fits the width at size 6, whereas two lines would fit the height
    // only at size 5.
    const low = lay({ text: 'aa bb', width: 30, height: 12, minScale: 0.35 });
    expect(low.size).toBeCloseTo(6, 1);
    // The six letters must not be torn, so the size falls to about 40 / 6.
    expect(lay({ text: 'a bbbbbb', width: 40, minScale: 0.35 }).size).toBeCloseTo(6.66, 1);
    // Even size 8 is too large for one line, so the text is cut there: five letters fit, the last
    // being the ellipsis.
    expect(linesOf({ text: 'aaaa bbbb cccc', width: 40, maxLines: 1, minScale: 0.8 })).toEqual([
      'aaaa…',
    ]);
  });

  // The blank at the end doesn't count, so the text is 20 wide. Centred in 50 it starts at 15, and
  // its baseline is at (20 - 12) / 2 + 9 = 13. Without a width, right alignment ends the text at
  // x.
  test.each<[string, Partial<Text>, number, number]>([
    ['a box from the left', { width: 50 }, 0, 9],
    ['a box in its middle', { width: 50, align: 'center', height: 20, place: 'middle' }, 15, 13],
    ['a box at its right', { width: 50, align: 'right', place: 'baseline' }, 30, 0],
    ['a point to its left', { align: 'right', lineHeight: 2 }, -20, 13],
  ])('fills %s', (_, text, x, y) => {
    expect(lay({ text: 'ab ', ...text }).runs).toEqual([{ text: 'ab', x, y }]);
  });

  test('draws each line with right-to-left letters whole and without letter spacing', () => {
    const { runs, lines } = lay({
      text: 'שלום Anna, 12 אב',
      width: 110,
      align: 'right',
      font: { ...font, letterSpacing: 2 },
    });
    // The first line has ten letters and starts at 110 - 100 = 10; letter spacing would have made
    // it wider.
    expect(runs.map(({ text, x }) => [text, x])).toEqual([
      ['שלום Anna,', 10],
      ['12 אב', 60],
    ]);
    expect(lines).toMatchObject({ x: 10, width: 100 });
  });

  test('spaces letters evenly but for their kerning, with nothing behind the last', () => {
    const { runs, lines } = lay({ text: 'aaVa', font: { ...font, letterSpacing: 2 } });
    // The second "a" advances by only 5 + 2, because "V" moves closer to it.
    expect(runs.map(({ x }) => Math.round(x))).toEqual([0, 12, 19, 31]);
    expect(lines.width).toBeCloseTo(41);
  });
});

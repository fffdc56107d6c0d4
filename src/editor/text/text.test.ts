/*
 * Checks the length limit of a text layer and the patches behind the outline and background
 * controls. The style tests apply patches to a new text layer as the controls do, then read back
 * which choice counts as selected.
 */
import { expect, test } from 'vitest';
import { newText } from '../../overlays/newLayers.ts';
import type { TextOverlay } from '../../state/photoOverlay.ts';
import { limitText } from './limitText.ts';
import {
  backgroundChoices,
  outlineChoices,
  outlineColor,
  outlineColorPatch,
  plateColorPatch,
  type TextChoice,
} from './textStyles.ts';

/**
 * One visible character made of three emoji with joiners, 8 UTF-16 units long, so counting or
 * cutting by `length` would fail these cases.
 */
const FAMILY = '👨‍👩‍👧';

// Without a caret the text's end is used. In the last row 1 + 2 + 62 = 65 characters are one too
// many, so the "Y" just before caret 3 goes.
test.each([
  ['64 emoji fit', FAMILY.repeat(64), undefined, FAMILY.repeat(64)],
  ['a 65th goes whole', FAMILY.repeat(65), undefined, FAMILY.repeat(64)],
  ['typing in the middle keeps the end', `aXY${'b'.repeat(62)}`, 3, `aX${'b'.repeat(62)}`],
])('%s', (_, text, caret, expected) => {
  expect(limitText(text, caret ?? text.length).text).toBe(expected);
});

/**
 * A label that matches no choice leaves the layer unchanged.
 */
const choose = (
  layer: TextOverlay,
  choices: (layer: TextOverlay) => TextChoice[],
  name: string,
) => ({
  ...layer,
  ...choices(layer).find(({ label }) => label === name)?.patch,
});
const chosen = (choices: TextChoice[]) =>
  choices.filter(({ isChosen }) => isChosen).map(({ label }) => label);

// Near-white letters get a dark outline and the pink ones a light one; a stroke colour already set
// wins over both.
test.each([
  [{ color: '#FFFAF4' }, '#1f2937'],
  [{ color: '#e65d77' }, '#fffaf4'],
  [{ strokeColor: '#4b8bff' }, '#4b8bff'],
])('an outline on %o is %s', (style, expected) => {
  const outlined = choose({ ...newText([]), ...style }, outlineChoices, 'Thin');
  expect(outlineColor(outlined)).toBe(expected);
  expect(outlineColor(choose(outlined, outlineChoices, 'None'))).toBeUndefined();
});

test('a colour alone switches its outline or background on, and "None" remembers it', () => {
  const plain = newText([]);
  expect(chosen(outlineChoices({ ...plain, ...outlineColorPatch(plain, '#000') }))).toEqual([
    'Thin',
  ]);
  const pink = { ...plain, ...plateColorPatch(plain, '#e979b7') };
  expect(chosen(backgroundChoices(pink))).toEqual(['Solid']);
  const without = choose(pink, backgroundChoices, 'None');
  expect(chosen(backgroundChoices(without))).toEqual(['None']);
  expect(choose(without, backgroundChoices, 'Soft').backgroundColor).toBe('#e979b7');
});

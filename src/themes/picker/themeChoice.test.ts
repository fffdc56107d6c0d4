/*
 * Checks the rules by which a choice counts, with downloads that each test finishes or fails by
 * hand. That control over the order lets an older download end while a newer choice is still
 * waiting.
 */
import { expect, test } from 'vitest';
import { getThemeVariant } from '../catalog/getThemeVariant.ts';
import { SERIES_THEMES } from '../catalog/seriesCatalog.ts';
import type { SeriesTheme } from '../catalog/seriesTheme.ts';
import { createThemeChoice, type ThemeChoiceState } from './themeChoice.ts';

const [first, second] = SERIES_THEMES as [SeriesTheme, SeriesTheme];

function setUp() {
  // One entry for each call of `ensure`, in the order of the calls.
  const downloads: { finish(path: string): void; fail(): void }[] = [];
  const seen: { state: ThemeChoiceState } = { state: {} };
  const choice = createThemeChoice(
    (state) => Object.assign(seen, { state }),
    () => new Promise((finish, fail) => downloads.push({ finish, fail })),
  );
  return {
    downloads,
    seen,
    choice,
    choose: (theme: SeriesTheme) => choice.choose(theme, getThemeVariant(theme, 1)),
  };
}

test('a second tap starts no second download, and only the latest choice counts', async () => {
  const { choose, downloads, seen } = setUp();
  const answers = [choose(first), choose(first), choose(second)];
  // Three taps give two downloads, because the repeated tap returns before it reaches `ensure`. A
  // variant with a decoration would add another entry.
  expect(downloads).toHaveLength(2);
  downloads[0]?.finish('');
  await answers[0];
  expect(seen.state).toEqual({ pending: second });
  downloads[1]?.finish('');
  expect(await Promise.all(answers)).toEqual([false, false, true]);
  expect(seen.state).toEqual({});
});

test('a failure is reported unless the user has moved on', async () => {
  const { choose, choice, downloads, seen } = setUp();
  const failing = choose(first);
  downloads[0]?.fail();
  // Array elements are evaluated from left to right, so the state is read only after the choice
  // has settled.
  expect([await failing, seen.state]).toEqual([false, { failed: first }]);

  const dropped = choose(first);
  choice.drop();
  downloads[1]?.fail();
  expect([await dropped, seen.state]).toEqual([false, {}]);

  // A missing variant fails without any download.
  expect([await choice.choose(second, undefined), seen.state]).toEqual([false, { failed: second }]);
});

/*
 * Checks that `listAsJson` gives exact JSON despite pauses, and reuses the pieces of unchanged
 * records.
 */
import { expect, test, vi } from 'vitest';
import { listAsJson } from './listAsJson.ts';

test('a long list gives the text of JSON.stringify, and a new record leaves the older pieces as they are', async () => {
  let time = 0;
  // Each look at the clock takes a while, so the work pauses within a piece.
  vi.spyOn(performance, 'now').mockImplementation(() => (time += 3));
  let serialised = 0;
  const record = (id: number) => ({
    get id() {
      serialised++;
      return id;
    },
  });
  const list = Array.from({ length: 300 }, (_, id) => record(id));
  const textOf = async (records: object[]) => (await listAsJson(records)).text();
  expect(await textOf(list)).toBe(JSON.stringify(list));

  // The getters count from here. Only the last record and the front chunk are serialised again: 1
  // + 50 = 51 of 301. `JSON.stringify(longer)` would count too, so it comes after the check.
  serialised = 0;
  const longer = [record(300), ...list];
  const text = await textOf(longer);
  expect(serialised).toBeLessThan(125);
  expect(text).toBe(JSON.stringify(longer));
  expect(await textOf([])).toBe('[]');
});

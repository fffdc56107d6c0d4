/*
 * Damages one field at a time in a complete stored photo and sends each copy through the record
 * reader, the signature and the card drawing. The reader may refuse a copy only when its path is
 * damaged; from the others a card must come out whose texts and numbers show no trace of the
 * damage.
 */
import { expect, test } from 'vitest';
import { photoSignature } from '../film/frameStyle.ts';
import { readStoredPhoto } from '../state/records/readStoredPhoto.ts';
import type { StoredPhoto } from '../state/storedPhoto.ts';
import { completePhoto } from '../state/testing.ts';
import { getThemePalette } from '../state/themePalettes.ts';
import { DEFAULT_WATERMARK_PREFERENCES } from '../state/watermarkPreferences.ts';
import { photoCardDrawing } from './photoCard.ts';

/**
 * In a plain object the key 'constructor' finds an inherited function, so a bare lookup would take
 * it for an entry.
 */
const DAMAGE = [undefined, null, {}, [], [null], '', 'constructor', true, 0, -1, 1e308, Infinity];

/** Yields every copy of `value` in which exactly one field, at any depth, is damaged. */
function* damagedCopies(value: unknown, place = ''): Generator<[string, unknown]> {
  if (typeof value !== 'object' || value === null) return;
  for (const [key, field] of Object.entries(value)) {
    // Copies one level only. The recursion wraps an inner copy in each outer level in turn, so the
    // original stays whole.
    const replaced = (next: unknown) =>
      Object.assign(Array.isArray(value) ? [] : {}, value, { [key]: next });
    for (const damage of DAMAGE) yield [`${place}.${key}`, replaced(damage)];
    for (const [inner, copy] of damagedCopies(field, `${place}.${key}`))
      yield [inner, replaced(copy)];
  }
}

test.each(['single', 'dual'] as const)(
  'a %s photo with any one field damaged still gives a card',
  (captureMode) => {
    const palette = getThemePalette('girl');
    for (const [place, damaged] of damagedCopies(completePhoto('1', { captureMode }))) {
      const photo = readStoredPhoto(damaged) as StoredPhoto;
      expect(!!photo, place).toBe(place !== '.path');
      if (!photo) continue;
      const signature = photoSignature(photo, palette, DEFAULT_WATERMARK_PREFERENCES);
      const card = photoCardDrawing(photo, { signature });
      // JSON would write NaN and Infinity as null and so hide them; as strings they reach the
      // pattern below.
      const values = JSON.stringify(card, (_, value) =>
        typeof value === 'number' ? String(value) : value,
      );
      expect(values, place).not.toMatch(/NaN|Infinity|\[object|undefined/);
      expect(card.height, place).toBeGreaterThan(0);
    }
  },
);

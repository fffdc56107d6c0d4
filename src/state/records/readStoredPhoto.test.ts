/*
 * Feeds sound and damaged records to readStoredPhoto and compares the results. Records mostly
 * start from the shared sample photos, with single fields replaced. The cases cover the sharing of
 * film looks, the limits on picture paths, and the repair of ids, times and layers.
 */
import { expect, test } from 'vitest';
import { FILM_PRESETS } from '../filmPresets.ts';
import { CAPTURES, RESTORED } from '../storage/paths.ts';
import { completePhoto, photo } from '../testing.ts';
import { readStoredPhoto } from './readStoredPhoto.ts';

test('a sound record comes back unchanged, with any of the film looks', () => {
  for (const preset of FILM_PRESETS) {
    const record = completePhoto('1', { preset: { ...preset } });
    expect(readStoredPhoto(JSON.parse(JSON.stringify(record)))).toStrictEqual(record);
  }
});

test('photos share a film look only when every value of it is equal', () => {
  const read = (preset: object) =>
    readStoredPhoto(JSON.parse(JSON.stringify({ ...photo('1'), preset })))?.preset;
  const own = { ...FILM_PRESETS[1] };
  const { characteristics } = own;
  // Each call parses new JSON, so the same object can only come from the look remembered for that
  // id.
  expect(read(own)).toBe(read(own));
  for (const other of [
    { ...own, displayName: 'Renamed' },
    { ...own, saturation: 0.123 },
    { ...own, description: undefined },
    { ...own, characteristics: { ...characteristics, tilt: 12 } },
  ]) {
    // Only the last look of each id is remembered. Reading this one again makes sure that the
    // variant is compared with it and not with the previous variant.
    read(own);
    expect(read(other)).toEqual(other);
  }
});

test.each([
  [`${CAPTURES}/1.jpg`, `${CAPTURES}/1.jpg`],
  [`file://${RESTORED}/7/100% 猫.jpg`, `${RESTORED}/7/100% 猫.jpg`],
  [CAPTURES, undefined],
  [`${CAPTURES}/`, undefined],
  [`${CAPTURES}/..`, undefined],
  [`${CAPTURES}/../../polaroid-session-photos.json`, undefined],
  [`${CAPTURES}/?v=1`, undefined],
  [`${CAPTURES}2/1.jpg`, undefined],
  [`${CAPTURES}/\ud800.jpg`, undefined],
  ['/documents/polaroid-session-photos.json', undefined],
  [`https://example.org${CAPTURES}/1.jpg`, undefined],
  [{}, undefined],
])('the path %j reads as %j', (stored, expected) => {
  // A refused main path makes the whole record unusable, while a refused extra path below costs
  // only that field.
  expect(readStoredPhoto({ ...photo('1'), path: stored })?.path).toBe(expected);
  const withExtra = readStoredPhoto({ ...photo('1'), renderedPath: stored });
  expect(withExtra).toEqual(photo('1', { renderedPath: expected }));
});

test('a record that has nothing but its picture is kept', () => {
  const path = `${CAPTURES}/1700000000000.jpg`;
  // The numeric id is refused and a new one is made from the path. The time 1e99 is beyond what a
  // Date can hold, so the 13 digits in the file name supply it.
  expect(readStoredPhoto({ path, id: 5, preset: 'plain', createdAt: 1e99 })).toEqual({
    path,
    id: expect.stringContaining('1700000000000'),
    createdAt: 1700000000000,
    preset: { ...FILM_PRESETS[0] },
  });
});

test('layers without content are dropped, and the others are repaired', () => {
  const [text, sticker, handwriting] = completePhoto('1').overlays ?? [];
  const overlays = [
    null,
    { ...text, text: null },
    { ...text, x: {}, scale: Number.POSITIVE_INFINITY, fontFamily: 'constructor' },
    { ...sticker, id: text?.id, tintColor: {} },
    { ...handwriting, width: 0 },
    { ...handwriting, type: 'video' },
  ];
  // The sticker repeats the text layer's id when one id is taken, hence the suffix 1. A width of 0
  // and the unknown type "video" each cost the whole layer.
  expect(readStoredPhoto({ ...photo('1'), overlays })?.overlays).toEqual([
    { ...text, x: 0.5, scale: 1, fontFamily: undefined },
    { ...sticker, id: `${text?.id}-1`, tintColor: undefined },
  ]);
});

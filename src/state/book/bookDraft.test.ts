/*
 * Checks how stored drafts and page decorations are read back, and how a draft's photo ids become
 * photos. The field cases go through `read`, which adds the current version so that only the
 * fields under test matter. The decoration cases spread shared base objects into sound and damaged
 * layers.
 */
import { expect, test } from 'vitest';
import { photo } from '../testing.ts';
import { migratePhotoBookDraft, resolvePhotoBookDraftPhotos } from './bookDraft.ts';
import { PHOTO_BOOK_KIND_PRESETS } from './bookKinds.ts';
import { normalizePhotoBookDecorations } from './pageDecorations.ts';

const read = (fields: object) => migratePhotoBookDraft({ schemaVersion: 8, ...fields });

// The text '8' is refused because the version is compared strictly.
test.each([[null], [3], [[]], [{ schemaVersion: 7 }], [{ schemaVersion: '8' }]])(
  '%j is no draft',
  (value) => expect(migratePhotoBookDraft(value)).toBeNull(),
);

test('missing fields get their defaults, in the order of the file', () => {
  // Comparing lists of entries makes the key order count. The trip through JSON drops undefined
  // fields, so `pageDecorations` and `coverPhotoId` are absent. No preset equals these defaults,
  // hence the fallback JOURNAL.
  expect(Object.entries(JSON.parse(JSON.stringify(read({ unknown: 1 }))))).toEqual(
    Object.entries({
      schemaVersion: 8,
      id: expect.stringMatching(/^draft-\w+-\w{7}$/),
      title: '',
      subtitle: '',
      photoIds: [],
      layout: 'MAGAZINE',
      paperKey: 'A4',
      includeCover: true,
      orientation: 'PORTRAIT',
      styleKey: 'CLASSIC',
      marginKey: 'BALANCED',
      showPageNumbers: true,
      showDateRange: true,
      templateKey: 'NONE',
      coverLayout: 'STACK',
      bookKind: 'JOURNAL',
      pageLayouts: [],
      createdAt: expect.any(Number),
      updatedAt: expect.any(Number),
    }),
  );
});

// Unusable list entries are dropped singly, but repeated photo ids stay. The GIFT preset names no
// kind, so its settings must lead to GIFT; with A4 paper they equal no preset and end at JOURNAL.
test.each([
  [{ coverLayout: 'ART_UNKNOWN' }, { coverLayout: 'STACK' }],
  [{ coverLayout: 'ART_MODERN_GRID' }, { coverLayout: 'ART_MODERN_GRID' }],
  [{ pageLayouts: ['SINGLE', 'HERO', 3, 'FOUR_GRID'] }, { pageLayouts: ['SINGLE', 'FOUR_GRID'] }],
  [{ photoIds: ['a', 1, 'b', 'a'] }, { photoIds: ['a', 'b', 'a'] }],
  [{ pageDecorations: null }, { pageDecorations: {} }],
  [{ coverPhotoId: 5 }, { coverPhotoId: undefined }],
  [{ id: ' kept ' }, { id: ' kept ' }],
  [{ id: '  ' }, { id: expect.stringMatching(/^draft-/) }],
  [PHOTO_BOOK_KIND_PRESETS.GIFT, { bookKind: 'GIFT' }],
  [{ ...PHOTO_BOOK_KIND_PRESETS.GIFT, paperKey: 'A4' }, { bookKind: 'JOURNAL' }],
])('%j is read as %j', (stored, expected) => expect(read(stored)).toMatchObject(expected));

const place = { id: 'a', x: 0.5, y: 0.5, scale: 1, rotation: 0, opacity: 1, zIndex: 1 };
const sticker = { ...place, type: 'sticker', stickerId: 'star', source: 'builtin', flipX: true };
const pen = { ...place, type: 'handwrite', strokeColor: '#1f2937', strokeWidth: 0.01 };
const ink = { ...pen, width: 0.2, height: 0.2 };
const line = [
  { x: 0, y: 0 },
  { x: 1, y: 1 },
];

// Strokes count before points even when empty, and one bad stroke or point costs the whole layer.
test.each([
  ['a sticker', sticker, true],
  ['handwriting', { ...ink, strokes: [line] }, true],
  ['empty strokes beside points', { ...ink, strokes: [], points: line }, false],
  ['an empty stroke', { ...ink, strokes: [line, []] }, false],
  ['a point without y', { ...ink, strokes: [[{ x: 0 }]] }, false],
  ['a sticker from elsewhere', { ...sticker, source: 'file' }, false],
  ['a scale of 0', { ...sticker, scale: 0 }, false],
  ['a number as text', { ...sticker, x: '0.5' }, false],
  ['a text layer', { ...place, type: 'text', text: 'Hi', color: '#000000' }, false],
])('decorations: %s', (_, layer, isKept) => {
  // A refused layer leaves its page behind with an empty list.
  expect(normalizePhotoBookDecorations({ 'page-1': [layer] })).toMatchObject({
    'page-1': isKept ? [layer] : [],
  });
});

test('a single stroke in the older form is still there when the saved draft is read again', () => {
  const once = normalizePhotoBookDecorations({ 'page-1': [{ ...ink, points: line }] });
  expect(once).toMatchObject({ 'page-1': [{ strokes: [line] }] });
  // A saved draft holds the converted `strokes`, so a second reading must change nothing.
  expect(normalizePhotoBookDecorations(once)).toEqual(once);
});

test('decorations are kept under content page numbers only', () => {
  const keys = ['page-0', 'page-01', 'page-1a', 'Page-1', 'cover', 'page-12'];
  // 'page-2' is a valid key but holds a bare layer instead of a list, so the page itself is
  // dropped.
  const stored = { ...Object.fromEntries(keys.map((key) => [key, []])), 'page-2': sticker };
  expect(normalizePhotoBookDecorations(stored)).toEqual({ 'page-12': [] });
});

test('the photos of a draft come in its order, and missing ones are counted', () => {
  const [a, b] = [photo('a'), photo('b')];
  expect(resolvePhotoBookDraftPhotos({ photoIds: ['b', 'x', 'a'] }, [a, b])).toEqual({
    photos: [b, a],
    missingCount: 1,
  });
});

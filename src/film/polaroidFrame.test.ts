/*
 * Checks the instant-film card from its measures to its painted layers. The first table tests
 * `polaroidGeometry` alone; the other tests build a card whose signature comes from
 * `cardSignature`, draw it with `polaroidFrame` and look at the nodes. `textsOf` reduces a drawing
 * to its texts in painting order, so the signature tests can compare wording, colour and size
 * without positions.
 */
import { describe, expect, test, vi } from 'vitest';
import type { DrawingNode } from '../drawing/drawing.ts';
import { getThemePalette } from '../state/themePalettes.ts';
import { DEFAULT_WATERMARK_PREFERENCES } from '../state/watermarkPreferences.ts';
import { cardSignature, type SignatureSource } from './cardSignature.ts';
import { type PolaroidCard, polaroidFrame } from './polaroidFrame.ts';
import { type PolaroidMeasures, polaroidGeometry } from './polaroidGeometry.ts';

const measures: PolaroidMeasures = { preset: { borderWidth: 40 }, photoWidth: 300 };

describe('measures', () => {
  // A border of 40 gives a side inset of round(28.8) = 29 and a strip of 56, so the height is 29 +
  // 300 + 56 + 40 = 425. The top inset follows the side inset unless given. A borderless card
  // ignores all insets, and its strip is round((56 + 15) * 1.1) = 78 high.
  test.each([
    [{}, { width: 358, height: 425, photo: { x: 29, y: 29, width: 300, height: 300 } }],
    [{ sideInset: 12 }, { width: 324, photo: { x: 12, y: 12 } }],
    [
      { sideInset: 12, topInset: 0, bottomPadding: 1 },
      { height: 357, photo: { x: 12, y: 0 } },
    ],
    [{ photoAspectRatio: 0.75 }, { height: 525, strip: { x: 29, y: 429, width: 300, height: 56 } }],
    [
      { isBorderless: true, sideInset: 9, topInset: 9, bottomPadding: 9 },
      { width: 300, height: 300, strip: { x: 0, y: 222, width: 300, height: 78 } },
    ],
  ])('with %o', (changes, geometry) => {
    expect(polaroidGeometry({ ...measures, ...changes })).toMatchObject(geometry);
  });
});

const texts = (node: DrawingNode): { text: string; color: unknown; size: number }[] => {
  if (node.kind === 'text') return [{ text: node.text, color: node.color, size: node.font.size }];
  return node.kind === 'group' ? node.children.flatMap(texts) : [];
};

/**
 * `Date` counts months from 0, so the 6 appears as 07 in the date text.
 */
const source: SignatureSource = {
  preferences: DEFAULT_WATERMARK_PREFERENCES,
  palette: getThemePalette('boy'),
  capturedAt: new Date(2026, 6, 24, 0, 5).getTime(),
};
/**
 * `polaroidFrame` passes this node on without measuring it, so its size need not fit the photo
 * box.
 */
const photo: DrawingNode = { kind: 'rect', x: 0, y: 0, width: 1, height: 1, fill: '#123456' };
const card = (from: Partial<SignatureSource> = {}): PolaroidCard => ({
  ...measures,
  preset: { borderWidth: 40, borderColor: '#fffdf1' },
  signature: cardSignature({ ...source, ...from }),
});
/**
 * `from` changes what the signature is made of, while `changes` replaces fields of the finished
 * card.
 */
const textsOf = (from: Partial<SignatureSource>, changes: Partial<PolaroidCard> = {}) =>
  polaroidFrame({ ...card(from), ...changes }, photo).children.flatMap(texts);

describe('signature', () => {
  const { accentStrong } = getThemePalette('boy');

  test('takes the colours of the theme, but for colours of its own', () => {
    expect(textsOf({ caption: 'Hello' })).toEqual([
      { text: 'Vesklume', color: accentStrong, size: 13 },
      { text: 'Hello', color: '#6f6a60', size: 11 },
      { text: '07/24/26 00:05', color: accentStrong, size: 12 },
    ]);
    // Colours given outright come back exactly as written, even `#ff5f57`, and the palette's
    // accent does not replace them.
    expect(textsOf({ brandTextColor: '#ff5f57', dateTextColor: '#E85D55' })).toMatchObject([
      { color: '#ff5f57' },
      { color: '#E85D55' },
    ]);
    expect(textsOf({ palette: undefined })).toMatchObject([
      { color: '#5f5b52' },
      { color: '#66645d' },
    ]);
  });

  test('shows what the watermark settings allow', () => {
    const { preferences } = source;
    const off = { ...preferences, isCustomWatermarkEnabled: false };
    expect(textsOf({ preferences: off })).toEqual([]);
    // The switch removes the app name and the date, but a caption stays.
    expect(textsOf({ preferences: off, caption: 'Hello' })).toHaveLength(1);
    expect(textsOf({ showDate: false })).toHaveLength(1);
    expect(textsOf({ preferences: { ...preferences, customAppName: '' } })).toHaveLength(1);
  });

  test('a stamped caption stands in capitals, over its badge', () => {
    const stamped = { caption: 'Kyoto', markStyle: 'stamp', showDate: false } as const;
    // The empty object accepts the app name as it is; only the caption and the badge painted after
    // it matter here.
    expect(textsOf(stamped)).toMatchObject([
      {},
      { text: 'KYOTO', color: '#9b2c2c', size: 13 },
      { text: 'POLAROID CLUB', color: '#FF5A45', size: 9 },
    ]);
  });

  test('a small card has small texts', () => {
    const small = { preset: { borderWidth: 45, borderColor: '#fff' }, photoWidth: 220 };
    const sizes = textsOf({ caption: 'Hello' }, { ...small, textScale: 0.62 });
    // Each size is rounded by itself: 13, 11 and 12 times 0.62 are 8.06, 6.82 and 7.44.
    expect(sizes.map(({ size }) => size)).toEqual([8, 7, 7]);
  });

  test('an unknown colour costs the mascot, not the card', () => {
    // `mascotPicture` catches the error and warns, so the single warning shows that the mascot was
    // dropped, while name and date remain.
    const warn = vi.spyOn(console, 'warn').mockImplementation(() => {});
    const drawing = polaroidFrame(card({ brandTextColor: 'hsl(0 0% 0%)' }), photo);
    expect(drawing.children.flatMap(texts)).toHaveLength(2);
    expect(warn).toHaveBeenCalledOnce();
  });
});

test('a borderless card keeps its white band when nothing stands on it', () => {
  const preferences = { ...DEFAULT_WATERMARK_PREFERENCES, isCustomWatermarkEnabled: false };
  const { children } = polaroidFrame({ ...card({ preferences }), isBorderless: true }, photo);
  // The default radius of 10 puts the content into a clipping group. With no signature nodes after
  // them, the fade and the band are its last two children. The fade is 78 + round(40 * 1.1) = 122
  // high and so begins at 300 - 122 = 178.
  const clipped = children.find((node) => node.kind === 'group');
  expect(clipped?.kind === 'group' && clipped.children.slice(-2)).toMatchObject([
    { y: 178, height: 122, fill: { kind: 'linear' } },
    { y: 222, height: 78, fill: 'rgba(255,255,255,0.55)' },
  ]);
});

test('paper lies below the photo and layers above everything', () => {
  const layer: DrawingNode = { kind: 'circle', x: 9, y: 9, radius: 9, fill: '#ff0000' };
  const { children } = polaroidFrame({ ...card(), frameTexture: 'linen' }, photo, [layer]);
  expect(children[0]).toMatchObject({ width: 358, height: 425, radius: 10, fill: '#fffdf1' });
  // The texture must come before the well, or its pattern would cover the white behind the photo.
  const [texture, well, picture] = children.slice(1);
  expect([texture?.kind, well, picture]).toMatchObject(['group', { fill: '#ffffff' }, photo]);
  expect(children.at(-1)).toMatchObject({ children: [layer] });
});

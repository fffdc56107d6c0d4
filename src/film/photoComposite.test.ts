/*
 * Checks how a stored photo becomes film pictures in a box: the shape of its area, the panes and
 * seeds of a dual shot, the crop of a single photo and the address a picture loads from.
 * `pictures` flattens what `photoComposite` returns to its film nodes. The crop test also asks
 * `filmRecipe` where the whole picture lies, so it compares what is visible instead of zoom and
 * shift.
 */
import { describe, expect, test } from 'vitest';
import type { DrawingNode, FilmPhoto } from '../drawing/drawing.ts';
import { filmRecipe } from '../drawing/film/filmRecipe.ts';
import type { Size } from '../platform/geometry.ts';
import { FILM_PRESETS } from '../state/filmPresets.ts';
import type { PhotoImages } from '../state/storedPhoto.ts';
import { toDisplayImageUri } from './displayImageUri.ts';
import { photoComposite } from './photoComposite.ts';
import { getViewfinderAspectRatio } from './viewfinderAspect.ts';

const dualPhoto = {
  path: 'data:rear',
  secondaryPath: 'data:front',
  preset: FILM_PRESETS[0],
  effectSeed: 500,
  captureMode: 'dual',
  viewfinderMode: 'wide',
  dualLayout: 'split-vertical',
} as PhotoImages;

/**
 * The offset 10, 20 goes to the returned group. The pictures inside it count from 0, hence `x: 0`
 * below.
 */
const box = { x: 10, y: 20, width: 300, height: 200 };

/** In the order of painting. */
const pictures = (node: DrawingNode): FilmPhoto[] =>
  node.kind === 'film' ? [node] : node.kind === 'group' ? node.children.flatMap(pictures) : [];

describe('shape of the photo area', () => {
  // The picture's own ratio, 0.5, counts only in mode `full` here. Two panes of 0.8 make 1.6 side
  // by side and 0.4 stacked. A custom ratio beats the layout.
  test.each([
    [undefined, 1],
    ['wide', 0.8],
    ['full', 0.5],
    [{ viewfinderMode: 'mini' }, 0.75],
    [dualPhoto, 1.6],
    [{ ...dualPhoto, dualLayout: 'split-horizontal' }, 0.4],
    [{ ...dualPhoto, dualLayout: 'picture-in-picture' }, 0.8],
    [{ ...dualPhoto, customAspectRatio: 1.25 }, 1.25],
    [{ ...dualPhoto, secondaryPath: undefined }, 1.6],
  ] as const)('%o is %d', (photo, ratio) => {
    expect(getViewfinderAspectRatio(photo, 0.5)).toBe(ratio);
  });
});

describe('a dual shot', () => {
  // Without a seed of its own the front picture gets the rear's plus one, or none if the rear has
  // none. A stored 0 is kept in the usual order, but gives way to 500 when swapped.
  test.each([
    [{}, { source: 'data:rear', seed: 500 }, { source: 'data:front', seed: 501 }],
    [{ secondaryEffectSeed: 0 }, { seed: 500 }, { seed: 0 }],
    [{ effectSeed: undefined }, { seed: undefined }, { seed: undefined }],
    [
      { dualSwapOrder: true, secondaryEffectSeed: 7 },
      { source: 'data:front', seed: 7, mirrored: true },
      { source: 'data:rear', seed: 500, mirrored: false },
    ],
    [{ dualSwapOrder: true, secondaryEffectSeed: 0 }, { seed: 500 }, { seed: 500 }],
  ])('with %o shows the two pictures with their seeds', (changes, first, second) => {
    expect(pictures(photoComposite({ ...dualPhoto, ...changes }, box))).toMatchObject([
      { ...first, x: 0, width: 150, height: 200, fit: 'cover' },
      { ...second, x: 150, width: 150, height: 200 },
    ]);
  });

  test('without its second picture is a single photo', () => {
    const photo = { ...dualPhoto, secondaryPath: undefined };
    expect(pictures(photoComposite(photo, box))).toMatchObject([{ width: 300, height: 200 }]);
  });
});

test('a single photo keeps its crop, and in mode "full" its whole picture', () => {
  // With no `sourceAspectRatio`, `cropIn` hands zoom and shift on unchanged.
  const single = { ...dualPhoto, captureMode: 'single', cropScale: 2, cropOffsetX: 0.1 } as const;
  expect(pictures(photoComposite(single, box))).toMatchObject([
    { fit: 'cover', zoom: 2, shift: [0.1, 0] },
  ]);
  const full = { ...single, viewfinderMode: 'full' } as const;
  expect(pictures(photoComposite(full, box))).toMatchObject([{ fit: 'contain' }]);
  expect(pictures(photoComposite(full, box, { fit: 'cover' }))).toMatchObject([{ fit: 'cover' }]);
});

test.each([
  [300, 100],
  [100, 300],
  [200, 200],
])('a box of %d x %d is filled with the middle of the crop', (width, height) => {
  const cropped: PhotoImages = {
    path: 'data:landscape',
    preset: FILM_PRESETS[0],
    viewfinderMode: 'wide',
    sourceAspectRatio: 1.5,
    cropScale: 1.2,
    cropOffsetX: 0.6,
    cropOffsetY: -0.1,
  };
  /** Where the box begins and ends on the picture, across and down, in fractions of it. */
  function shownPart(size: Size) {
    const [film] = pictures(photoComposite(cropped, { x: 0, y: 0, ...size }, { fit: 'cover' }));
    const picture = filmRecipe(film as FilmPhoto, 1.5).picture;
    const [left, top] = [-picture.x / picture.width, -picture.y / picture.height];
    return [left, left + size.width / picture.width, top, top + size.height / picture.height];
  }
  // Mode `wide` has the ratio 0.8, so 80 x 100 is the photo's own window and shows exactly the
  // stored crop.
  const [left = 0, right = 0, top = 0, bottom = 0] = shownPart({ width: 80, height: 100 });
  // One side of the box spans the crop, and the other is as long as its shape allows.
  const across = Math.min(right - left, ((bottom - top) * (width / height)) / 1.5);
  // The factor 1.5 turns a share of the width into a share of the height. If the crop spans 4/9
  // across and 5/6 down, a box of 300 x 100 shows 4/9 across and 4/9 / 3 * 1.5 = 2/9 down.
  const down = Math.min(bottom - top, (right - left) * (height / width) * 1.5);
  const [x, y] = [(left + right) / 2, (top + bottom) / 2];
  const expected = [x - across / 2, x + across / 2, y - down / 2, y + down / 2];
  expect(shownPart({ width, height })).toEqual(expected.map((at) => expect.closeTo(at)));
});

test.each([
  [undefined, undefined],
  ['  ', undefined],
  [' blob:abc ', 'blob:abc'],
  ['https://example.org/a.jpg', 'https://example.org/a.jpg'],
  [' /documents/a b.jpg', expect.stringMatching(/^\/documents\/a%20b\.jpg\?v=\d+$/)],
  ['file:///caches/a.jpg', expect.stringMatching(/^\/caches\/a\.jpg\?v=\d+$/)],
])('the page loads %j from %j', (path, address) => {
  // `toEqual` accepts the patterns, which leave the number after `?v=` open.
  expect(toDisplayImageUri(path)).toEqual(address);
});

/*
 * Checks the layout builders with made-up artwork whose geometry is simple enough to work out by
 * hand. The mascot builders are tested for the photo's size, its placement matrix and the position
 * of the decoration. The adaptive builder is tested for how its slices and text slots follow the
 * photo window.
 */
import { expect, test } from 'vitest';
import { layoutAdaptiveTheme } from './layoutAdaptiveTheme.ts';
import { layoutLayeredMascot, layoutMascotScene, layoutMascotTheme } from './mascotLayouts.ts';
import { fakeAsset, nearRect, rect } from './testing.ts';

const asset = fakeAsset('artwork.png');
/**
 * Brand and date have different y values, so the expected signatureY of 1010 proves that the date
 * sets it.
 */
const signature = {
  dynamicBrand: false,
  brand: rect(10, 1000, 100, 40),
  date: rect(800, 1010, 200, 40),
};

/** Matches the matrix of a rotation followed by a move. */
function transform(degrees: number, x: number, y: number) {
  const [cos, sin] = [Math.cos((degrees * Math.PI) / 180), Math.sin((degrees * Math.PI) / 180)];
  // The 16 values are in column order, with the move in the last four. closeTo absorbs rounding
  // and also treats 0 and -0 as equal.
  return [cos, sin, 0, 0, -sin, cos, 0, 0, 0, 0, 1, 0, x, y, 0, 1].map((value) =>
    expect.closeTo(value),
  );
}

// In the second row the photo is 0.9 * min(650, 800 * 0.75) = 540 wide and 720 high, which leaves
// offsets of 55 and 40 in the box. These are rotated by 4 degrees with the box: x = 365 + 55 * cos
// - 40 * sin = 417.076.
test.each([
  [rect(315, 60, 700, 860), 0, 1, [630, 630], transform(0, 350, 175)],
  [rect(365, 100, 650, 800), 4, 0.75, [540, 720], transform(4, 417.076, 143.739)],
] as const)(
  'a scene centres the photo in the box %j, rotated by %d',
  (box, angle, aspect, [width, height], photoTransform) => {
    expect(
      layoutMascotScene({ ...box, ...signature, asset, angle }, aspect, 'square', 'id'),
    ).toMatchObject({
      height: 1080,
      photo: nearRect(0, 0, width, height),
      aperture: nearRect(-7, -7, width + 14, height + 14),
      photoTransform,
      signatureY: 1010,
    });
  },
);

const character = {
  background: asset,
  decoration: fakeAsset('character.png'),
  decorationWidth: 1122,
  decorationHeight: 1402,
};
/**
 * The crop, not the full picture, sets the proportions: at a width of 145 the height is 145 * 1505
 * / 360 = 606.18.
 */
const lettering = {
  ...character,
  decorationWidth: 1024,
  decorationHeight: 1536,
  decorationCrop: rect(340, 25, 360, 1505),
};

// The girl's NaN aspect counts as 1, so the photo is 1080 * 0.62 = 669.6 wide, and the mat adds 10
// on each side. Her picture is held 85 above the card's bottom edge, at 657.62, because the
// overlap rule would put it at 735. For the boy the overlap rule gives the smaller value: 326.4 +
// 925 - 105 = 1146.4.
test.each([
  [
    'girl',
    character,
    Number.NaN,
    'square',
    {
      aperture: nearRect(-10, -10, 689.6, 689.6),
      photoTransform: transform(0, 225.2, 140.4),
      decoration: { rect: nearRect(35, 657.62, 270, 337.38), behindPhoto: false },
      brand: rect(604.8, 1002, 260, 42),
      date: rect(831.6, 1042, 210, 28),
      signatureY: 1042,
    },
  ],
  [
    'boy',
    character,
    0.8,
    'story',
    {
      photo: nearRect(0, 0, 740, 925),
      photoTransform: transform(4, 222, 326.4),
      decoration: { rect: nearRect(24, 1146.4, 460, 574.79), behindPhoto: true },
    },
  ],
  [
    'quiet',
    lettering,
    0.8,
    'portrait',
    {
      aperture: nearRect(0, 0, 788.4, 985.5),
      photoTransform: transform(0, 60.8, 182.25),
      decoration: { rect: nearRect(900, 326.91, 145, 606.18), crop: lettering.decorationCrop },
      brand: { x: 65 },
    },
  ],
] as const)('a layered card of the kind %s', (kind, pictures, aspect, shape, expected) => {
  expect(layoutLayeredMascot({ ...pictures, kind }, aspect, shape, 'id')).toMatchObject(expected);
});

// At 0.75 the height of 600 limits the photo to a width of 450, which leaves 175 on either side: x
// = 100 + 175. The invalid aspect -1 is laid out as a square.
test.each([
  [0.75, rect(275, 200, 450, 600)],
  [-1, rect(200, 200, 600, 600)],
])('a photo of aspect %d is centred in the aperture', (aspect, photo) => {
  const output = {
    ...signature,
    width: 1080,
    height: 1080,
    aperture: rect(100, 200, 800, 600),
    matte: '#FFFFFF',
    frame: asset,
    thumbnail: asset,
  };
  expect(layoutMascotTheme(output, aspect, 'id')).toMatchObject({
    photo,
    aperture: output.aperture,
  });
});

test('eight slices and the photo tile the card, and text slots move with their slice', () => {
  const artwork = {
    width: 1000,
    height: 1000,
    photo: rect(100, 200, 600, 600),
    title: rect(100, 50, 600, 100),
    greeting: rect(50, 850, 800, 50),
    brand: rect(0, 900, 100, 100),
    date: rect(700, 900, 300, 100),
  };
  // The scale is 2, so 2000 - 400 * 2 = 1200 is left for the photo's height, and the aspect 0.5
  // makes it 600 wide. The spare width of 1400 is shared 100 to 300 as in the artwork, hence x =
  // 350.
  const { photo, slices, title, greeting, date } = layoutAdaptiveTheme(artwork, 0.5, 2000, 2000);
  expect(photo).toEqual(rect(350, 400, 600, 1200));
  // The greeting spans all three columns, so its two ends are mapped by different scales: 50
  // becomes 175 and 850 becomes 1475.
  expect([title, greeting, date]).toEqual([
    rect(350, 100, 600, 200),
    rect(175, 1700, 1300, 100),
    rect(950, 1800, 1050, 200),
  ]);
  expect(slices).toHaveLength(8);
  // Slices run row by row without the centre cell, so index 4 is the one to the right of the
  // photo.
  expect(slices[4]).toEqual({ source: rect(700, 200, 300, 600), dest: rect(950, 400, 1050, 1200) });
  const area = [photo, ...slices.map(({ dest }) => dest)].reduce(
    (sum, { width, height }) => sum + width * height,
    0,
  );
  // All edges fall on whole numbers here, so the sum can be compared exactly.
  expect(area).toBe(2000 * 2000);
});

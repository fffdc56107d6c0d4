/*
 * Builds a record of small drawings, all from the address of one photo. `nodeKinds` first lists
 * the nodes under the name of each kind, and at the end wraps every list in a drawing of the same
 * size with a white background. Nothing is painted here, but `svgPicture` converts the sticker
 * during the call, so SVG that it does not support makes the whole call fail, not just that kind.
 * A changed coordinate, colour or text changes what is painted, and the golden picture of that
 * kind then has to be written again.
 */
import { boxShadow } from '../boxShadow.ts';
import type { Drawing, DrawingNode, FilmLook, Font, Rect } from '../drawing.ts';
import { svgPicture } from '../svgPicture.ts';

// The drawings behind the painter's golden pictures, one for each thing that a drawing can do. They use
// fonts of the table only, whose letters are the same on every machine.

const WIDTH = 120;
/**
 * Pictures that fill the drawing use both constants, but most positions are plain numbers chosen
 * for 120 by 80. The last column of `blend`, for example, starts at 4 + 4 × 23 = 96 and ends at
 * 116. A smaller size would cut such nodes off.
 */
const HEIGHT = 80;

/**
 * All three photos share this look, so they differ only in how the picture is placed and in the
 * seed: the first two pass 7 and the third passes none. A change of any value here affects all
 * three.
 */
const filmLook: FilmLook = {
  id: 'film',
  saturation: 0.8,
  contrast: 1,
  brightness: 1,
  warmth: 18,
  fade: 0.3,
  grain: 0.3,
  vignette: 0.4,
  hasLightLeak: true,
  hasDust: true,
  colorCast: 'rgba(255,180,120,0.2)',
};

/**
 * Gives a new font object on each call, and callers may spread it to add a setting, as the text
 * with letter spacing does.
 */
const hand = (size: number): Font => ({ family: 'PatrickHand-Regular', size });
/**
 * A thin outline without a fill. It is listed before a text with the same position and width, so
 * the golden picture shows where lines wrap, how they are aligned and whether anything leaves the
 * box.
 */
const frame = (box: Rect): DrawingNode => ({
  kind: 'rect',
  ...box,
  stroke: { paint: '#bbbbbb', width: 0.5 },
});

/**
 * Covers several paths through the converter at once. The clip path comes before the group that
 * uses it, as `parse` requires. The star is drawn again outside that group, so its outline is not
 * cut in half by the clip. The line join on the root reaches that outline by inheritance. The eyes
 * have no `cy`, which counts as 0, so the translation puts them at 41, 48 and 59, 48. In the box
 * of 80 by 80 the scale is 0.8, which puts the left eye at 52.8, 38.4.
 */
const sticker = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 100 100" stroke-linejoin="round">
  <clipPath id="star"><path d="M50 8 61 36 92 38 68 57 76 88 50 70 24 88 32 57 8 38 39 36Z"/></clipPath>
  <g clip-path="url(#star)">
    <rect width="100" height="100" fill="#FFD27F"/>
    <circle cx="70" cy="90" r="50" fill="#EFA94A" fill-opacity="0.6"/>
  </g>
  <path d="M50 8 61 36 92 38 68 57 76 88 50 70 24 88 32 57 8 38 39 36Z" fill="none" stroke="#4A2F38" stroke-width="5"/>
  <g fill="#4A2F38" transform="translate(50 48)"><circle cx="-9" r="4"/><circle cx="9" r="4"/></g>
</svg>`;

/** `photo` is the address of a picture that is wider than high. */
export function nodeKinds(photo: string): Record<string, Drawing> {
  // Nodes are listed from back to front, so the order matters: the box shadow comes before the box
  // that covers its middle. The two shapes under `opacity` overlap from 45 to 65 across, which
  // shows whether the group fades as one; faded separately, the red one would show through the
  // blue. In `blend`, each strip is 10 wide on a gradient 20 wide, so 5 units on either side stay
  // unblended for comparison. Under `clip`, the same photo lies at the same place three times, and
  // only the clip differs.
  const kinds: Record<string, DrawingNode[]> = {
    shapes: [
      { kind: 'rect', x: 6, y: 6, width: 30, height: 30, fill: '#e8605a' },
      {
        kind: 'rect',
        x: 44,
        y: 6,
        width: 30,
        height: 30,
        radius: 9,
        fill: {
          kind: 'linear',
          from: [44, 6],
          to: [74, 36],
          stops: [
            [0, '#ffd27f'],
            [1, '#6c88d2'],
          ],
        },
      },
      {
        kind: 'circle',
        x: 97,
        y: 21,
        radius: 15,
        fill: {
          kind: 'radial',
          center: [92, 16],
          radius: 20,
          stops: [
            [0, '#ffffff'],
            [1, '#5f8f70'],
          ],
        },
        stroke: { paint: '#4a2f38', width: 1.5, dash: [4, 3] },
      },
      { kind: 'path', d: 'M21 42 36 74H6ZM21 52 14 69H28Z', evenOdd: true, fill: '#6c88d2' },
      {
        kind: 'path',
        d: 'M46 70Q52 40 60 58T74 46M84 50h26v18',
        stroke: { paint: '#4a2f38', width: 4, cap: 'round', join: 'round' },
      },
    ],
    opacity: [
      { kind: 'rect', x: 0, y: 34, width: WIDTH, height: 12, fill: '#4a2f38' },
      {
        kind: 'group',
        opacity: 0.5,
        children: [
          { kind: 'rect', x: 15, y: 12, width: 50, height: 40, fill: '#e8605a' },
          { kind: 'rect', x: 45, y: 28, width: 60, height: 40, radius: 8, fill: '#6c88d2' },
        ],
      },
    ],
    blend: (['multiply', 'screen', 'soft-light', 'overlay', 'lighter'] as const).flatMap(
      (blend, index): DrawingNode[] => [
        {
          kind: 'rect',
          x: 4 + index * 23,
          y: 10,
          width: 20,
          height: 60,
          fill: {
            kind: 'linear',
            from: [0, 10],
            to: [0, 70],
            stops: [
              [0, '#000000'],
              [1, '#ffffff'],
            ],
          },
        },
        {
          kind: 'group',
          blend,
          children: [
            { kind: 'rect', x: 9 + index * 23, y: 10, width: 10, height: 60, fill: '#e8a05a' },
          ],
        },
      ],
    ),
    clip: [
      {
        kind: 'group',
        clip: { kind: 'rect', x: 6, y: 20, width: 30, height: 40 },
        children: [{ kind: 'image', source: photo, x: 0, y: 0, width: WIDTH, height: HEIGHT }],
      },
      {
        kind: 'group',
        clip: { kind: 'circle', x: 60, y: 40, radius: 18 },
        children: [{ kind: 'image', source: photo, x: 0, y: 0, width: WIDTH, height: HEIGHT }],
      },
      {
        kind: 'group',
        clip: { kind: 'path', d: 'M99 16 116 64H82ZM99 34 90 58H108Z', evenOdd: true },
        children: [{ kind: 'image', source: photo, x: 0, y: 0, width: WIDTH, height: HEIGHT }],
      },
    ],
    'blur and shadows': [
      {
        kind: 'group',
        blur: 3,
        children: [{ kind: 'rect', x: 14, y: 22, width: 18, height: 36, fill: '#5f8f70' }],
      },
      {
        kind: 'group',
        x: 50,
        y: 18,
        rotation: 12,
        shadows: [{ dx: 3, dy: 3, blur: 2, color: 'rgba(74,47,56,0.6)' }],
        children: [{ kind: 'rect', x: 0, y: 0, width: 26, height: 34, fill: '#fffaf3' }],
      },
      boxShadow({ x: 88, y: 24, width: 24, height: 32 }, 6, {
        dx: 0,
        dy: 4,
        blur: 8,
        spread: -1,
        color: 'rgba(0,0,0,0.5)',
      }),
      { kind: 'rect', x: 88, y: 24, width: 24, height: 32, radius: 6, fill: '#ffd0c8' },
    ],
    pictures: [
      ...(['contain', 'cover', 'stretch'] as const).flatMap((fit, index): DrawingNode[] => {
        // Tall boxes for a wide photo, so that the three fits give clearly different results. They
        // start at 4, 33 and 62, each 25 wide with a gap of 4. The picture with a `part` continues
        // the row at 4 + 3 × 29 = 91.
        const box = { x: 4 + index * 29, y: 10, width: 25, height: 60 };
        // The grey box lies under the picture and shows through where the photo does not fill it:
        // with `contain`, above and below.
        return [
          { kind: 'rect', ...box, fill: '#eeeeee' },
          { kind: 'image', source: photo, ...box, fit },
        ];
      }),
      {
        kind: 'image',
        source: photo,
        x: 91,
        y: 10,
        width: 25,
        height: 60,
        fit: 'stretch',
        part: { x: 40, y: 10, width: 30, height: 30 },
      },
    ],
    photos: [
      { kind: 'film', source: photo, x: 4, y: 8, width: 34, height: 64, look: filmLook, seed: 7 },
      {
        kind: 'film',
        source: photo,
        x: 42,
        y: 8,
        width: 34,
        height: 64,
        look: filmLook,
        seed: 7,
        fit: 'contain',
        mirrored: true,
      },
      {
        kind: 'group',
        x: 84,
        y: 10,
        rotation: 8,
        children: [
          {
            kind: 'film',
            source: photo,
            x: 0,
            y: 0,
            width: 34,
            height: 60,
            look: filmLook,
            zoom: 2,
            shift: [0.2, 0],
          },
        ],
      },
    ],
    'lines of text': [
      frame({ x: 4, y: 4, width: 54, height: 34 }),
      {
        kind: 'text',
        text: 'Two lines at most, and then no more',
        x: 4,
        y: 4,
        width: 54,
        maxLines: 2,
        font: hand(12),
        color: '#4a2f38',
      },
      frame({ x: 62, y: 4, width: 54, height: 34 }),
      {
        kind: 'text',
        text: 'Shrinks to fit its box',
        x: 62,
        y: 4,
        width: 54,
        height: 34,
        place: 'middle',
        align: 'center',
        maxLines: 1,
        minScale: 0.35,
        font: hand(20),
        color: '#4a2f38',
      },
      frame({ x: 4, y: 42, width: 54, height: 34 }),
      {
        kind: 'text',
        text: '「標点」は、行頭に来ない。',
        x: 4,
        y: 42,
        width: 54,
        align: 'right',
        lineHeight: 1.4,
        font: { family: 'KleeOne-Regular', size: 8 },
        color: '#4a2f38',
      },
      {
        kind: 'text',
        text: 'Letters',
        x: 64,
        y: 66,
        place: 'baseline',
        font: { ...hand(14), letterSpacing: 2 },
        color: '#4a2f38',
      },
    ],
    'styles of text': [
      {
        kind: 'text',
        text: 'Outline',
        x: 6,
        y: 4,
        font: hand(24),
        color: '#ffffff',
        outline: { color: '#e8605a', width: 3 },
      },
      {
        kind: 'text',
        text: 'Halo',
        x: 78,
        y: 4,
        font: hand(24),
        color: {
          kind: 'linear',
          from: [78, 0],
          to: [114, 0],
          stops: [
            [0, '#e8605a'],
            [1, '#4a5fae'],
          ],
        },
        halo: { dy: 1, blur: 1.5, color: 'rgba(74,47,56,0.8)' },
      },
      {
        kind: 'group',
        x: 60,
        y: 58,
        rotation: -6,
        children: [
          {
            kind: 'text',
            text: 'ON A PLATE',
            x: 0,
            y: -8,
            align: 'center',
            font: hand(14),
            color: '#e8605a',
            plate: { stroke: { paint: '#e8605a', width: 1.5 }, radius: 4, padding: [8, 3] },
          },
        ],
      },
    ],
    glass: [
      { kind: 'image', source: photo, x: 0, y: 0, width: WIDTH, height: HEIGHT },
      { kind: 'glass', x: 6, y: 6, width: 108, height: 20, radius: 10, strength: 4, mist: 4 },
      {
        kind: 'glass',
        x: 6,
        y: 30,
        width: 108,
        height: 20,
        radius: 10,
        strength: 4,
        mist: 4,
        frosted: true,
      },
      { kind: 'glass', x: 6, y: 54, width: 108, height: 20, radius: 10, strength: 0, mist: 4 },
    ],
    warp: [
      {
        kind: 'warp',
        width: 100,
        height: 60,
        matrix: [0.9, 0.15, 0, 0.002, 0.1, 1, 0, 0.001, 0, 0, 1, 0, 10, 4, 0, 1],
        children: [
          { kind: 'rect', x: 0, y: 0, width: 100, height: 60, radius: 6, fill: '#fff0dc' },
          { kind: 'image', source: photo, x: 5, y: 5, width: 50, height: 50, fit: 'cover' },
          {
            kind: 'text',
            text: 'On a tilted sheet',
            x: 60,
            y: 8,
            width: 36,
            font: hand(12),
            color: '#4a2f38',
          },
        ],
      },
    ],
    artwork: [svgPicture(sticker, { x: 20, y: 0, width: 80, height: 80 })],
  };
  // The keys are kept as names, so a new kind needs only another list above. The opaque white
  // background gives translucent and blended nodes a known colour beneath them. Each call builds
  // new drawings, though children converted from the same SVG text come from the cache of
  // `svgPicture`.
  return Object.fromEntries(
    Object.entries(kinds).map(([name, children]) => [
      name,
      { width: WIDTH, height: HEIGHT, background: '#ffffff', children },
    ]),
  );
}

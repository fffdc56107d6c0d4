/*
 * Checks the painter from the outside: drawings are painted on Node canvases, and the tests
 * compare the resulting pixels with golden images, computed positions or expected shades. Where
 * pixels cannot tell, the kit is wrapped to record clips or count paths. The last groups cover
 * loading, the trimming of the picture cache, and numbers that make no sense. The small helpers at
 * the top build a square drawing of 100 units and read single pixels by their place in units.
 */
import { readFile } from 'node:fs/promises';
import { fileURLToPath } from 'node:url';
import { describe, expect, test } from 'vitest';
import type { Drawing, DrawingNode, FilmPhoto, Glass, Group, Text } from '../drawing.ts';
import { plain } from '../film/testing/filmSamples.ts';
import { expectGolden } from '../testing/golden.ts';
import { nodeKinds } from '../testing/nodeKinds.ts';
import { nodeKit, paintInNode } from '../testing/nodeKit.ts';
import type { CanvasKit, Context } from './canvasKit.ts';
import { createPainter } from './painter.ts';

const photo = fileURLToPath(new URL('../testing/cat.png', import.meta.url));
const font = { family: 'PatrickHand-Regular', size: 12 };
const square = (children: DrawingNode[], background?: string): Drawing => ({
  width: 100,
  height: 100,
  background,
  children,
});

/** "r,g,b,a" at a place in units. */
async function paint(drawing: Drawing, width = 100) {
  // Paints once and returns a lookup into the result. At 300 pixels for 100 units, the place (50,
  // 33) is column 150 of row 99, so its bytes start at (99 * 300 + 150) * 4 = 119400. Rows use the
  // scale of the width too, which holds for square drawings.
  const { data } = await paintInNode(drawing, width);
  return (x: number, y: number) => {
    const scale = width / drawing.width;
    const at = (Math.floor(y * scale) * width + Math.floor(x * scale)) * 4;
    return data.slice(at, at + 4).join();
  };
}

// Each sample drawing becomes a test of its own, and spaces in its name become hyphens in the name
// of the golden file.
test.each(Object.entries(nodeKinds(photo)))('paints %s', async (name, drawing) => {
  const file = `../testing/golden/${name.replaceAll(' ', '-')}.png`;
  await expectGolden(drawing, 160, new URL(file, import.meta.url));
});

test('leaves no seam between things that touch, at any scale', async () => {
  // Two rectangles that meet at x = 10 + 33.3 = 43.3. The second call starts at 31.7, where the
  // first ends, so the seams form a cross.
  const halves = (y: number, height: number): DrawingNode[] => [
    { kind: 'rect', x: 10, y, width: 33.3, height, fill: '#000000' },
    { kind: 'rect', x: 43.3, y, width: 30, height, radius: 0, fill: '#000000' },
  ];
  // These widths put the shared edges between pixels: at 137, the edge at 43.3 falls on 59.321.
  for (const width of [101, 137, 251]) {
    const { data } = await paintInNode(
      square([...halves(10, 21.7), ...halves(31.7, 30)], '#ffffff'),
      width,
    );
    // The red channel is enough for black on white. An edge pixel painted in part by both
    // neighbours would add a grey to the set.
    const shades = new Set(data.filter((_, index) => index % 4 === 0));
    expect([...shades].sort(), `${width} wide`).toEqual([0, 255]);
  }
});

test('measures text alike at every size', async () => {
  const painter = createPainter(nodeKit());
  const text = 'Last summer, at the lake';
  await painter.load(square([{ kind: 'text', text, x: 0, y: 0, font, color: '#000' }]), 1);
  // The ratio of the sizes is 10, so the widths must be too. Rounding glyph widths to pixels at
  // size 7 would break this.
  const width = painter.textWidth(text, { ...font, size: 70 });
  expect(painter.textWidth(text, { ...font, size: 7 }) * 10).toBeCloseTo(width, 6);
});

test('clips with the canvas along whole pixels only: engines leave other edges jagged', () => {
  const kit = nodeKit();
  const clips: number[][] = [];
  const watched: CanvasKit = {
    ...kit,
    // Wraps each canvas the kit hands out, layers included, so that a clip records the last
    // rectangle together with the scale and offset in force when it was added.
    canvas(width, height) {
      const canvas = kit.canvas(width, height);
      const context = canvas.getContext('2d') as Context;
      // Taken before they are replaced below, so that the wrappers can still call the originals.
      const { rect, clip } = context as { rect: Context['rect']; clip(): void };
      let box: number[] = [];
      context.rect = (...values) => {
        const { a, d, e, f } = context.getTransform();
        box = [...values, a, d, e, f];
        rect.apply(context, values);
      };
      context.clip = () => {
        clips.push(box);
        clip.call(context);
      };
      return canvas;
    },
  };
  const black: DrawingNode = { kind: 'rect', x: 0, y: 0, width: 100, height: 100, fill: '#000' };
  const box = { kind: 'rect', x: 10.3, y: 10.3, width: 80, height: 80 } as const;
  const groups: Group[] = [
    { kind: 'group', clip: box, children: [black] },
    { kind: 'group', clip: { ...box, radius: 8 }, children: [black] },
    { kind: 'group', clip: box, rotation: 5, children: [black] },
    { kind: 'group', clip: { kind: 'circle', x: 50, y: 50, radius: 40.2 }, children: [black] },
  ];
  for (const group of groups) {
    // Emptied in place, because the wrapped canvases push into this same array.
    clips.length = 0;
    // At 1.5 pixels per unit the box starts at 10.3 * 1.5 = 15.45, so its own edges are not on
    // whole pixels and clipping along them would be noticed.
    const context = watched.canvas(150, 150).getContext('2d') as Context;
    createPainter(watched).paint(square([group], '#ffffff'), context, 150, 150);
    // Without this, a group that did not clip at all would pass the next check.
    expect(clips.length).toBeGreaterThan(0);
    expect(clips.flat().filter((value) => !Number.isInteger(value))).toEqual([]);
    // The centre lies inside all four outlines and the corner outside of them, so the clip must
    // still work.
    expect(context.getImageData(75, 75, 1, 1).data.join()).toBe('0,0,0,255');
    expect(context.getImageData(2, 2, 1, 1).data.join()).toBe('255,255,255,255');
  }
});

test('keeps a finished group until it is another object or at another place', () => {
  let painted = 0;
  const kit = nodeKit();
  const painter = createPainter({
    ...kit,
    path(d) {
      // Counts how often the kit builds a path, which tells whether the children were painted
      // again.
      painted++;
      return kit.path(d);
    },
  });
  const still: Group = {
    kind: 'group',
    keep: true,
    shadows: [],
    children: [{ kind: 'path', d: 'M0 0H50V50Z', fill: '#000' }],
  };
  const count = (group: Group, width: number) => {
    painted = 0;
    const context = kit.canvas(width, width).getContext('2d') as Context;
    painter.paint(square([group]), context, width, width);
    // The place (30, 10) in units lies inside the triangle. It is checked in the run without
    // painting too, since a kept layer must still reach the context.
    expect(context.getImageData(width * 0.3, width * 0.1, 1, 1).data[3]).toBe(255);
    return painted;
  };
  // The calls run in order and share one painter. The second finds the kept layer, the third has
  // another matrix and surface size, and the copy in the fourth is a new key although its content
  // is equal.
  expect([
    count(still, 100),
    count(still, 100),
    count(still, 200),
    count({ ...still }, 200),
  ]).toEqual([1, 0, 1, 1]);
});

describe('blur', () => {
  const red: DrawingNode = { kind: 'rect', x: 40, y: 40, width: 20, height: 20, fill: '#ff0000' };

  test('keeps colours pure down to the last trace', async () => {
    const { data } = await paintInNode(square([{ kind: 'group', blur: 4, children: [red] }]), 200);
    for (let at = 0; at < data.length; at += 4)
      if ((data[at + 3] as number) > 8)
        expect([data[at], data[at + 1], data[at + 2]]).toEqual([255, 0, 0]);
  });

  test.each([2, 6, 15])('softens an edge like a Gaussian of %i units', async (blur) => {
    // The right edge lies at -200 + 250 = 50, and the other three are far enough outside the
    // drawing not to affect the samples.
    const edge: DrawingNode = {
      kind: 'rect',
      x: -200,
      y: -200,
      width: 250,
      height: 500,
      fill: '#000',
    };
    const pixel = await paint(square([{ kind: 'group', blur, children: [edge] }]), 300);
    // Of the area under the bell curve, this much lies beyond 0, 1 and 2 sigmas.
    [0.5, 0.1587, 0.0228].forEach((share, sigmas) => {
      // With a blur of 6, the samples lie at x = 50, 56 and 62. One digit of precision accepts a
      // share that is off by less than 0.05.
      const alpha = Number(pixel(50 + sigmas * blur, 50).split(',')[3]);
      expect(alpha / 255).toBeCloseTo(share, 1);
    });
  });

  test('leaves no frame around a shadow', async () => {
    const pixel = await paint(
      square([{ kind: 'group', shadows: [{ blur: 5, color: '#000000' }], children: [red] }]),
      300,
    );
    // This place is 7 units above the square, within the fade of a blur of 5. The places on the
    // diagonal are 16 to 20 units away along both axes, where any trace would show the edge of the
    // shadow's layer.
    expect(pixel(50, 33)).not.toBe('0,0,0,0');
    for (const x of [20, 22, 24]) expect(pixel(x, x)).toBe('0,0,0,0');
  });
});

test('puts the corners of a tilted sheet where its matrix says', async () => {
  const dot = (x: number, y: number, fill: string): DrawingNode => ({
    kind: 'rect',
    x,
    y,
    width: 8,
    height: 8,
    fill,
  });
  // x' = (0.5 x + 10) / (0.01 y + 1), y' = (y + 20) / (0.01 y + 1)
  const matrix = [0.5, 0, 0, 0, 0, 1, 0, 0.01, 0, 0, 1, 0, 10, 20, 0, 1];
  const children = [
    dot(0, 0, '#ff0000'),
    dot(92, 0, '#00ff00'),
    dot(0, 92, '#0000ff'),
    dot(92, 92, '#ffff00'),
  ];
  const warp: DrawingNode = { kind: 'warp', width: 100, height: 100, matrix, children };
  const pixel = await paint(square([warp]), 500);
  // The middle of the red dot, (4, 4), lands on (12 / 1.04, 24 / 1.04), about (11.5, 23.1). The
  // other three places follow in the same way from the middles of their dots.
  expect(pixel(12, 23)).toBe('255,0,0,255');
  expect(pixel(56, 23)).toBe('0,255,0,255');
  expect(pixel(6, 59)).toBe('0,0,255,255');
  expect(pixel(29, 59)).toBe('255,255,0,255');
  // At y = 96 the sheet's right edge lands on 60 / 1.96, about 30.6, so x = 31 is just outside and
  // must stay empty.
  expect(pixel(31, 59)).toBe('0,0,0,0');
});

describe('loading', () => {
  const image = (source: string): DrawingNode => ({
    kind: 'image',
    source,
    x: 0,
    y: 0,
    width: 100,
    height: 100,
    fit: 'stretch',
  });
  const text = (family: string): Text => ({
    kind: 'text',
    text: 'a',
    x: 0,
    y: 0,
    font: { ...font, family },
    color: '#000',
  });

  test('names what is missing', async () => {
    const painter = createPainter(nodeKit());
    const load = (node: DrawingNode, signal?: AbortSignal) =>
      painter.load(square([node]), 1, signal);
    await expect(load(image('/no/such.png'))).rejects.toMatchObject({
      reason: 'image',
      what: '/no/such.png',
    });
    // This source can be read, but its content is text, so it is the decoding that has to fail.
    await expect(load(image('data:,no%20picture'))).rejects.toMatchObject({ reason: 'image' });
    await expect(load(text('No Such Font'))).rejects.toMatchObject({
      reason: 'font',
      what: 'No Such Font',
    });
    // The signal is aborted before the call, so load rejects before it asks for the picture. That
    // is why the painter still reports it as not loaded below.
    await expect(load(image(photo), AbortSignal.abort())).rejects.toMatchObject({
      reason: 'aborted',
    });
    expect(painter.loaded(square([image(photo)]), 1)).toBe(false);
    await load(image(photo));
    expect(painter.loaded(square([image(photo)]), 1)).toBe(true);
  });

  test('keeps pictures until they were painted, however little memory there is', async () => {
    // Answers any name with the same file, but makes 'slow' wait, so that one load stays open
    // while another finishes.
    const kit = nodeKit(async (name) => {
      if (name === 'slow') await new Promise((resolve) => setTimeout(resolve, 50));
      return new Blob([await readFile(photo)]);
    });
    // With a limit of one byte, a picture outlives a trim because a running load holds it, not
    // because there is room.
    const painter = createPainter(kit, { pictureBytes: 1, filmBytes: 1 });
    const paintOne = async (drawing: Drawing) => {
      // Nothing else is awaited between load and paint, since the pictures are released one task
      // after loading ends.
      await painter.load(drawing, 0.5);
      painter.paint(drawing, kit.canvas(50, 50).getContext('2d') as Context, 50, 50);
    };
    // While this load waits for 'slow', the next one finishes, paints and trims. 'early' must
    // survive that trim, or painting it afterwards would lack its picture.
    const waiting = paintOne(square([image('early'), image('slow')]));
    await paintOne(square([image('other')]));
    await waiting;
    // Gives the deferred release and trim time to run. After them 'early' must be gone, which
    // shows that the limit does apply once nothing holds the picture.
    await new Promise((resolve) => setTimeout(resolve, 10));
    expect(painter.loaded(square([image('early')]), 0.5)).toBe(false);
  });
});

describe('values that make no sense', () => {
  const box = { x: 10, y: 10, width: 50, height: 50 };
  const black: DrawingNode = { kind: 'rect', ...box, fill: '#000' };
  const label: Text = { kind: 'text', text: 'a b', x: 0, y: 0, font, color: '#000' };
  const glass: Glass = { kind: 'glass', ...box, radius: 5, strength: 4, mist: 4 };
  const film: FilmPhoto = { kind: 'film', source: photo, ...box, look: plain };
  const group: Group = { kind: 'group', children: [black] };

  // Puts one value into the numeric fields of the node kinds, one or a few fields at a time, so
  // that a failure points to a small group of fields.
  const nodesWith = (value: number): DrawingNode[] => [
    { kind: 'rect', ...box, width: value, fill: '#000' },
    { kind: 'rect', ...box, radius: value, fill: '#000' },
    { kind: 'circle', x: 50, y: 50, radius: value, fill: '#000' },
    { ...black, stroke: { paint: '#000', width: value, dash: [value] } },
    { ...black, fill: { kind: 'linear', from: [0, value], to: [9, 9], stops: [[value, '#000']] } },
    { ...black, fill: { kind: 'radial', center: [9, 9], radius: value, stops: [[0, 'no color']] } },
    { ...group, x: value },
    { ...group, scale: value },
    { ...group, rotation: value, opacity: value },
    { ...group, blur: value },
    { ...group, shadows: [{ dx: value, blur: 2, color: '#000' }] },
    { ...group, shadows: [{ blur: value, color: '#000' }] },
    { ...group, clip: { kind: 'rect', ...box, height: value } },
    { ...group, clip: { kind: 'circle', x: 50, y: 50, radius: value } },
    { ...label, x: value },
    { ...label, font: { ...font, size: value } },
    { ...label, font: { ...font, letterSpacing: value } },
    { ...label, width: value, maxLines: value },
    { ...label, width: 5, height: value, minScale: value, lineHeight: value, place: 'middle' },
    { ...label, outline: { color: '#000', width: value }, halo: { blur: value, color: '#000' } },
    { ...label, plate: { fill: '#000', radius: value, padding: [value, value] } },
    { ...glass, width: value },
    { ...glass, radius: value },
    { ...glass, strength: value },
    { ...glass, mist: value },
    { kind: 'image', source: photo, ...box, height: value },
    { kind: 'image', source: photo, ...box, part: { ...box, width: value } },
    { ...film, width: value },
    { ...film, zoom: value, shift: [value, 0] },
    { kind: 'warp', width: value, height: 50, matrix: [1, 0, 0, 0, 0, 1], children: [black] },
    { kind: 'warp', width: 50, height: 50, matrix: Array(16).fill(value), children: [black] },
  ];

  // NaN and infinity test the arithmetic, 1e9 the limits on canvas and blur sizes, and -5 and 0
  // the empty or inverted shapes.
  test.each([Number.NaN, Number.POSITIVE_INFINITY, 1e9, -5, 0])('%d', async (value) => {
    // Painted after the odd node and over it. It turns out blue at its proper place if the odd
    // node neither throws nor leaves a clip, transform or opacity behind on the context.
    const after: DrawingNode = {
      kind: 'rect',
      x: 80,
      y: 80,
      width: 10,
      height: 10,
      fill: '#0000ff',
    };
    for (const node of nodesWith(value)) {
      const pixel = await paint(square([node, after]));
      // The message shows which node failed, though JSON writes NaN and infinity as null.
      expect(pixel(85, 85), JSON.stringify(node)).toBe('0,0,255,255');
    }
  });
});

/*
 * Checks `svgPicture` from two sides. Supported SVG is painted at 200 pixels wide, both through
 * our painter and by Resvg, and the average difference per channel value must stay below 0.6.
 * Unsupported or incomplete SVG must throw instead of losing a part of the picture.
 */
import { readFile } from 'node:fs/promises';
import { Resvg } from '@resvg/resvg-js';
import { expect, test } from 'vitest';
import { svgPicture } from './svgPicture.ts';
import { paintInNode } from './testing/nodeKit.ts';

/**
 * As large as the view box of `wrap`, so its shapes are converted at scale 1.
 */
const box = { x: 0, y: 0, width: 100, height: 100 };
const wrap = (content: string, attributes = '') =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 100 100" ${attributes}>${content}</svg>`;

/** What every user of the one-colour drawings does with them. */
const recolored = (svg: string, color: string) =>
  svg
    .replace(/<\?xml.*?\?>/i, '')
    .replace(/ width="[^"]*"/, '')
    .replace(/ height="[^"]*"/, '')
    .replaceAll('#000000', color);

/** Returns the average difference from an independent SVG renderer, out of 255. */
async function difference(svg: string): Promise<number> {
  const drawing = {
    width: 100,
    height: 100,
    background: '#ffffff',
    children: [svgPicture(svg, box)],
  };
  const painted = await paintInNode(drawing, 200);
  // The tested SVG is nested in an outer one and sized to 100 by 100, so that Resvg also fits
  // other view boxes into this square. An XML declaration cannot stand inside, which is one reason
  // why `recolored` removes it; the removed width and height would otherwise occur twice.
  const fitted = wrap(svg.replace('<svg', '<svg width="100" height="100"'));
  const options = { background: '#ffffff', fitTo: { mode: 'width', value: 200 } } as const;
  const expected = new Resvg(fitted, options).render().pixels;
  const sum = painted.data.reduce(
    (total, value, index) => total + Math.abs(value - (expected[index] as number)),
    0,
  );
  // The length counts channel values, not pixels: 200 by 200 pixels give 160,000 values, so the
  // limit of 0.6 allows a sum just under 96,000.
  return sum / painted.data.length;
}

test.each<[string, string]>([
  [
    'shapes',
    wrap(
      '<circle cx="30" cy="30" r="20"/><ellipse cx="70" cy="70" rx="25" ry="9"/><polygon points="60,5 95,5 80,40" fill="#f00"/><rect x="5" y="60" width="30" height="30" rx="8" fill="rgb(0, 90, 200)"/>',
    ),
  ],
  [
    'strokes',
    wrap(
      '<g fill="none" stroke="#246" stroke-width="6" stroke-linecap="round"><polyline points="10,20 50,60 90,20"/><line x1="10" y1="80" x2="90" y2="80" stroke-dasharray="12 10"/></g>',
    ),
  ],
  [
    'transforms',
    wrap(
      '<g transform="translate(50 50) rotate(30) scale(.5 -1)"><path d="M0 0h60v20z"/></g><rect transform="rotate(-20 20 80)" x="10" y="70" width="20" height="20"/>',
    ),
  ],
  [
    'opacity',
    wrap(
      '<g opacity=".5"><rect width="60" height="60"/><rect x="30" y="30" width="60" height="60" fill="#0a0"/></g><path d="M0 99L99 0" stroke="#00f" stroke-width="9" stroke-opacity=".4"/>',
    ),
  ],
  [
    'clips',
    wrap(
      '<clipPath id="c"><path d="M50 0L100 100H0z"/></clipPath><g clip-path="url(#c)"><rect width="100" height="70" fill="#c50"/></g>',
    ),
  ],
  [
    'holes',
    wrap('<path fill-rule="evenodd" d="M5 5H95V95H5zM30 30H70V70H30z"/><!-- <nothing/> -->'),
  ],
  ['a mascot', recolored(await readFile('generated/mascots/girl.svg', 'utf8'), '#df655e')],
])('draws %s like everyone else', async (_, svg) =>
  expect(await difference(svg)).toBeLessThan(0.6),
);

// Each row has one defect that stops a different check; the last row leaves two elements open.
test.each([
  ['an element', wrap('<text>Hi</text>')],
  ['an attribute', wrap('<path d="M0 0h9" filter="url(#f)"/>')],
  ['a style', wrap('<path d="M0 0h9" style="fill:red"/>')],
  ['a colour', wrap('<path d="M0 0h9" fill="url(#g)"/>')],
  ['a transform', wrap('<g transform="skewX(9)"><path d="M0 0h9"/></g>')],
  ['a clip path', wrap('<g clip-path="url(#gone)"><path d="M0 0h9"/></g>')],
  ['an end', '<svg viewBox="0 0 9 9"><g>'],
])('throws for %s that it does not know', (_, svg) => {
  // The converter's own errors start with `SVG`, which tells them from an accidental `TypeError`.
  expect(() => svgPicture(svg, box)).toThrow('SVG');
});

/*
 * Compares painted drawings with PNG files, value by value. `expectGolden` paints first and then
 * either writes the golden picture or decodes it and counts the channel values that differ by more
 * than the tolerance. On a failure it saves what was painted, so that both pictures can be viewed.
 */
import { existsSync } from 'node:fs';
import { mkdir, readFile, writeFile } from 'node:fs/promises';
import { dirname } from 'node:path';
import { fileURLToPath } from 'node:url';
import { createCanvas, loadImage } from '@napi-rs/canvas';
import { expect } from 'vitest';
import type { Drawing } from '../drawing.ts';
import { paintInNode } from './nodeKit.ts';

/** Per channel: the last step of rounding may differ between processors. */
const TOLERANCE = 2;

/**
 * Paints a drawing and compares it with a reviewed golden picture. GOLDEN=write writes the picture
 * instead: look at it before it is committed.
 */
export async function expectGolden(drawing: Drawing, width: number, golden: URL): Promise<void> {
  const painted = await paintInNode(drawing, width);
  const path = fileURLToPath(golden);
  if (process.env.GOLDEN === 'write' || !existsSync(path)) {
    // A missing picture gets here too, but fails unless writing was asked for, so an ordinary run
    // never creates its own reference.
    expect(process.env.GOLDEN, `${path} is missing`).toBe('write');
    await mkdir(dirname(path), { recursive: true });
    await writeFile(path, encode(painted));
    return;
  }
  const expected = await decode(path);
  // The sizes must agree first, because the values are then compared by index alone.
  expect([painted.width, painted.height]).toEqual([expected.width, expected.height]);
  const different = painted.data.reduce(
    (count, value, index) =>
      Math.abs(value - (expected.data[index] as number)) > TOLERANCE ? count + 1 : count,
    0,
  );
  if (different === 0) return;
  // Only the file name is kept, so golden pictures with equal names in different folders share
  // this file.
  const wrong = `test-results/${path.split('/').at(-1)}`;
  await mkdir('test-results', { recursive: true });
  await writeFile(wrong, encode(painted));
  expect.fail(`${different} values differ from ${path}. What was painted: ${wrong}`);
}

function encode({ width, height, data }: ImageData): Buffer {
  const canvas = createCanvas(width, height);
  const context = canvas.getContext('2d');
  const picture = context.createImageData(width, height);
  picture.data.set(data);
  context.putImageData(picture, 0, 0);
  return canvas.toBuffer('image/png');
}

async function decode(path: string) {
  const image = await loadImage(await readFile(path));
  const context = createCanvas(image.width, image.height).getContext('2d');
  context.drawImage(image, 0, 0);
  return context.getImageData(0, 0, image.width, image.height);
}

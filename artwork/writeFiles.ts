import { mkdirSync, writeFileSync } from 'node:fs';
import { dirname } from 'node:path';
import { Resvg } from '@resvg/resvg-js';
import sharp from 'sharp';
import type { DrawingFile } from './drawings.ts';

sharp.concurrency(1); // each worker draws one picture at a time

export async function writeFiles(svg: string, files: readonly DrawingFile[]) {
  const widest = Math.max(...files.map(({ width = 0 }) => width));
  const picture = widest ? rasterize(svg, widest) : undefined;
  for (const { path, width } of files) {
    mkdirSync(dirname(path), { recursive: true });
    writeFileSync(path, picture && width ? await encode(picture, path, width) : svg);
  }
}

const rasterize = (svg: string, width: number) =>
  new Resvg(svg, { fitTo: { mode: 'width', value: width }, font: { loadSystemFonts: false } })
    .render()
    .asPng();

function encode(picture: Buffer, path: string, width: number) {
  const sized = sharp(picture).resize({ width, withoutEnlargement: true });
  if (path.endsWith('.webp')) return sized.webp({ quality: 82, smartSubsample: true }).toBuffer();
  // A palette of its few colours makes a picture a third as large, and it looks the same.
  return sized.png({ palette: true, quality: 90, dither: 0 }).toBuffer();
}

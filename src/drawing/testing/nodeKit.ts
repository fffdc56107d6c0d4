import { readFile } from 'node:fs/promises';
import { createRequire } from 'node:module';
import { dirname, join } from 'node:path';
import {
  createCanvas,
  GlobalFonts,
  loadImage,
  type Canvas as NodeCanvas,
  Path2D as NodePath,
} from '@napi-rs/canvas';
import type { Drawing } from '../drawing.ts';
import { fontFiles, fontTable } from '../fonts/fontTable.ts';
import type { Canvas, CanvasKit, Context } from '../paint/canvasKit.ts';
import { createPainter, type Painter } from '../paint/painter.ts';

// The painter under Node, for tests and tools. The app never imports this file.

const require = createRequire(import.meta.url);
/**
 * Kept at module level because `GlobalFonts` is global too: a family registered through one kit is
 * there for the others.
 */
const registered = new Map<string, Promise<void>>();

/**
 * Registers all subsets of a family under one name. System fonts differ, so they are never used.
 */
async function registerFont(family: string): Promise<void> {
  const font = fontTable[family];
  if (!font) throw new Error(`No font is called ${family}`);
  // A known font without a package has no files to register, which is not an error. Only a family
  // missing from the table throws.
  if (!font.package) return;
  // The package's `unicode.json` serves twice: its content yields the list of subset files, and
  // its folder is where `files` is found.
  const parts = require.resolve(`${font.package}/unicode.json`);
  for (const { name } of fontFiles(font.package, JSON.parse(await readFile(parts, 'utf8'))))
    GlobalFonts.registerFromPath(join(dirname(parts), 'files', name), family);
}

const pictureFile = async (source: string): Promise<Blob> =>
  source.startsWith('data:') ? (await fetch(source)).blob() : new Blob([await readFile(source)]);

/** By default a `source` is a path or a data URL. Pass `open` to resolve it differently. */
export function nodeKit(open = pictureFile): CanvasKit {
  const canvas = (width: number, height: number) =>
    createCanvas(width, height) as unknown as Canvas;
  return {
    canvas,
    async decode(file, smaller) {
      const image = await loadImage(Buffer.from(await file.arrayBuffer()));
      // A huge picture shrinks to the wanted width and keeps its proportions: 4000 by 3000 with a
      // wanted width of 1000 gives a scale of 0.25, so 1000 by 750. Otherwise it keeps its size.
      const scale = smaller?.isHuge ? smaller.width / image.width : 1;
      // Drawing the picture once forces it to be decoded.
      const picture = canvas(Math.round(image.width * scale), Math.round(image.height * scale));
      const context = picture.getContext('2d') as Context;
      context.drawImage(image as unknown as CanvasImageSource, 0, 0, picture.width, picture.height);
      return {
        width: picture.width,
        height: picture.height,
        image: picture,
        // A canvas of no width holds no pixels, so the picture cannot be drawn after this call.
        close() {
          picture.width = 0;
        },
      };
    },
    open,
    loadFont({ family }) {
      const ready = registered.get(family) ?? registerFont(family);
      // Stored before the files have been read, so a second request in the meantime waits for the
      // same promise.
      registered.set(family, ready);
      return ready;
    },
    fontStack: ({ family }) => `"${family}"`,
    fontMiddle: ({ family }) => fontTable[family]?.middle ?? 0,
    async encode(canvas, type, quality) {
      const picture = canvas as unknown as NodeCanvas;
      // The kit takes quality as a fraction while this encoder counts to 100, so 0.8 becomes 80.
      // PNG is lossless and takes none.
      const bytes =
        type === 'image/png' ? picture.encode('png') : picture.encode('jpeg', quality * 100);
      return new Blob([new Uint8Array(await bytes)], { type });
    },
    path: (d) => new NodePath(d) as unknown as Path2D,
  };
}

let painter: Painter | undefined;
const kit = nodeKit();

/** One drawing as pixels. */
export async function paintInNode(drawing: Drawing, width: number): Promise<ImageData> {
  painter ??= createPainter(kit);
  // The height follows from the drawing's proportions: a 300 by 400 drawing at width 150 is 200
  // high, and is loaded at scale 0.5.
  const height = Math.round((width * drawing.height) / drawing.width);
  // Must finish before `paint`, which is not awaited and so has no chance to wait for a font or
  // picture.
  await painter.load(drawing, width / drawing.width);
  const context = kit.canvas(width, height).getContext('2d') as Context;
  painter.paint(drawing, context, width, height);
  return context.getImageData(0, 0, width, height);
}

import { existsSync, mkdirSync, renameSync, writeFileSync } from 'node:fs';
import { resolve } from 'node:path';
import sharp from 'sharp';

const FOLDER = resolve('.vite');
export const FILM = `${FOLDER}/camera.mjpeg`;

const SIZE = { width: 1920, height: 1080 };
const FRAMES = 60;
/** Pixels from one frame to the next. */
const STEP = 8;

/** For Chromium's fake camera: a slow pan over a photograph and back, which it plays in a circle. */
export async function makeFilm() {
  if (existsSync(FILM)) return;
  const wide = {
    width: SIZE.width + (STEP * FRAMES) / 2,
    height: SIZE.height,
    channels: 3,
  };
  const photo = await sharp('e2e/photos/coffee.jpg')
    .resize(wide.width, wide.height, { fit: 'cover' })
    .raw()
    .toBuffer();
  const frame = (i) =>
    sharp(photo, { raw: wide })
      .extract({ left: Math.min(i, FRAMES - i) * STEP, top: 0, ...SIZE })
      .jpeg({ quality: 85 })
      .toBuffer();
  const frames = await Promise.all(Array.from({ length: FRAMES }, (_, i) => frame(i)));
  mkdirSync(FOLDER, { recursive: true });
  const unfinished = `${FILM}.${process.pid}`;
  writeFileSync(unfinished, Buffer.concat(frames));
  renameSync(unfinished, FILM);
}

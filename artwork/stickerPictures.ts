import { celebrationPictures } from './pictures/celebration.ts';
import { festivalPictures } from './pictures/festival.ts';
import { mascotPictures } from './pictures/mascots.ts';
import { modernPictures } from './pictures/modern.ts';
import type { StickerPicture } from './pictures/picture.ts';
import { vintagePictures } from './pictures/vintage.ts';
import { washiPictures } from './pictures/washi.ts';
import { wordPictures } from './pictures/words.ts';

/** By the id under which photos remember their stickers. */
export const stickerPictures: Record<string, StickerPicture> = {
  ...mascotPictures,
  ...vintagePictures,
  ...washiPictures,
  ...celebrationPictures,
  ...modernPictures,
  ...wordPictures,
  ...festivalPictures,
};

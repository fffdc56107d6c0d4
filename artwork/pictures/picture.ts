import type { Parts } from '../kit/parts.ts';

/** One picture file of the sticker catalogue. */
export interface StickerPicture {
  /** Folder and name, without the ending. Downloads have no folder. */
  file: string;
  aspectRatio: number;
  /**
   * `border`: white paper edge and shadow, like everything that lies on a card as a sticker.
   * `bare`: the drawing alone, out to the edge of its picture.
   */
  finish: 'border' | 'bare';
  /** Fetched when it is needed instead of shipped with the app. */
  download?: boolean;
  /** Its parts already stand in their picture, so that one figure has one size in all poses. */
  placed?: boolean;
  /** Around 0,0 and about 770 units across; it is fitted into its picture afterwards. */
  draw(): Parts;
}

/** Lengths in CSS pixels. */
export interface RowStyle {
  tileWidth: number;
  tileHeight: number;
  /** From one tile to the next. */
  columnStep: number;
  /** Photos fill their tile, with round corners, on this colour. Cards are shown whole. */
  frame?: { radius: number; color: string };
  /** Device pixels per CSS pixel. */
  density: number;
}

/** A row of thumbnails to be painted as one picture. */
export interface RowOrder {
  id: number;
  /** Stored files, from left to right. */
  paths: readonly string[];
  style: RowStyle;
}

export interface PaintedRow {
  id: number;
  picture: ImageBitmap;
  /** Files that could not be read: their tiles are empty. */
  missing: readonly string[];
}

import type { Point } from '../platform/geometry.ts';

/** What every layer has. Positions are fractions of the whole card, border and strip included. */
export interface LayerPlace {
  id: string;
  /** The centre, 0 to 1. */
  x: number;
  y: number;
  scale: number;
  /** Degrees, clockwise. */
  rotation: number;
  opacity: number;
  /** A higher value is drawn on top. Equal values keep the list's order. */
  zIndex: number;
  flipX?: boolean;
  flipY?: boolean;
  locked?: boolean;
  hidden?: boolean;
}

export interface TextOverlay extends LayerPlace {
  type: 'text';
  text: string;
  color: string;
  /** Points, before scale. */
  fontSize?: number;
  /** Absent: the system font. */
  fontFamily?: string;
  fontWeight?: string;
  align?: 'left' | 'center' | 'right';
  strokeColor?: string;
  strokeWidth?: number;
  backgroundColor?: string;
  backgroundOpacity?: number;
}

export interface StickerOverlay extends LayerPlace {
  type: 'sticker';
  stickerId: string;
  source: 'builtin';
  /** For glyph stickers only. */
  tintColor?: string;
}

/** The drawing of a handwriting layer, without its place on a card. */
export interface HandwriteInk {
  kind?: 'drawing' | 'signature';
  /** Points as fractions of the layer's own box. */
  strokes: Point[][];
  strokeColor: string;
  /** A fraction of the card's shorter side, before scale. */
  strokeWidth: number;
  /** The layer's box as fractions of the card, before scale. */
  width: number;
  height: number;
}

export interface HandwriteOverlay extends LayerPlace, HandwriteInk {
  type: 'handwrite';
}

/** A decoration on a card. */
export type PhotoOverlay = TextOverlay | StickerOverlay | HandwriteOverlay;

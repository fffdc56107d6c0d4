import { parseColor } from '../drawing/color.ts';
import type { DrawingNode, Text } from '../drawing/drawing.ts';
import { fontTable } from '../drawing/fonts/fontTable.ts';
import type { Point } from '../platform/geometry.ts';
import type { HandwriteOverlay, PhotoOverlay, TextOverlay } from '../state/photoOverlay.ts';
import { strokePath } from './handwriteStrokes.ts';
import { stickerNode } from './stickers/stickerNode.ts';

/** The surface that layers lie on, in units of its drawing. */
export interface LayerSurface {
  width: number;
  height: number;
  /** Enlarges text and stickers: see `layerScale` of the card. */
  layerScale?: number;
}

/** Points, before scale, as all sizes here. */
const STICKER_HEIGHT = 28;
export const FONT_SIZE = 28;
const LETTER_SPACING = 0.2;
/** Spaced text is painted letter by letter, which would break Arabic, Hebrew and Indic words. */
const SHAPED_SCRIPT = /[\u0590-\u109f\u1780-\u18af\ufb1d-\ufdff\ufe70-\ufefc]/;
/** From the letters to the edge of a text's background, across and down. */
const PADDING = [8, 4] as const;
/** How much wider the lines of a bold text are, in a font that has one weight only. */
const BOLD = 0.9;

export const isBoldTextWeight = (weight: string | undefined) =>
  weight === '700' || weight === '800';

/** Returns a layer's content, centred on 0, 0, before it is scaled, rotated and flipped. */
export function layerContent(overlay: PhotoOverlay, surface: LayerSurface): DrawingNode[] {
  if (overlay.type === 'text') return textNodes(overlay, surface);
  if (overlay.type === 'handwrite') return [handwriting(overlay, surface)];
  return [stickerNode(overlay.stickerId, overlay.tintColor ?? '#fffaf4', STICKER_HEIGHT)];
}

function textNodes(overlay: TextOverlay, { width, layerScale = 1 }: LayerSurface): Text[] {
  const { color, fontFamily, fontWeight = '600', strokeColor, strokeWidth = 0 } = overlay;
  // A text wraps at the card's width. Its scale is ignored, or lines would rewrap during a pinch.
  const room = width / layerScale - 4 * PADDING[0];
  const letters: Text = {
    kind: 'text',
    text: overlay.text,
    x: -room / 2,
    y: 0,
    width: room,
    height: 0,
    place: 'middle',
    align: overlay.align ?? 'center',
    hugged: true,
    font: {
      // A font that a later version added, or that a damaged record names, is unknown here.
      family: fontFamily && Object.hasOwn(fontTable, fontFamily) ? fontFamily : 'system',
      size: overlay.fontSize ?? FONT_SIZE,
      weight: Number(fontWeight),
      letterSpacing: SHAPED_SCRIPT.test(overlay.text) ? 0 : LETTER_SPACING,
    },
    color,
  };
  const bold = fontFamily && isBoldTextWeight(fontWeight) ? BOLD : 0;
  const own = bold ? { color, width: bold } : undefined;
  const outlined = strokeColor && strokeWidth > 0;
  const back = {
    ...letters,
    plate: plateOf(overlay),
    outline: outlined ? { color: strokeColor, width: strokeWidth + bold } : own,
  };
  return outlined && own ? [back, { ...letters, outline: own }] : [back];
}

function plateOf({ backgroundColor, backgroundOpacity = 0.9 }: TextOverlay): Text['plate'] {
  if (!backgroundColor) return undefined;
  const [red, green, blue] = parseColor(backgroundColor);
  const fill = `rgba(${red},${green},${blue},${backgroundOpacity})`;
  return { fill, radius: 14, padding: PADDING };
}

function handwriting(overlay: HandwriteOverlay, { width, height }: LayerSurface): DrawingNode {
  const across = overlay.width * width;
  const down = overlay.height * height;
  const at = ({ x, y }: Point) => ({ x: (x - 0.5) * across, y: (y - 0.5) * down });
  const d = strokePath(overlay.strokes.map((stroke) => stroke.map(at)));
  // An empty drawing gets a placeholder, so that it can be selected and deleted.
  if (!d) return stickerNode('star', '#1f2937', STICKER_HEIGHT);
  return {
    kind: 'path',
    d,
    stroke: {
      paint: overlay.strokeColor,
      width: overlay.strokeWidth * Math.min(width, height),
      cap: 'round',
      join: 'round',
    },
  };
}

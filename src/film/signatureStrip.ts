import type { DrawingNode, Font, Rect, Text } from '../drawing/drawing.ts';
import { captionMarks } from './captionMarks.ts';
import type { CardSignature } from './cardSignature.ts';
import { mascotPicture } from './mascotPicture.ts';

const LINE_HEIGHT = 1.2;

/**
 * Draws the app name, caption and mark at the left, the mascot in the middle and the date at the
 * right. `scale` applies to all of them, `inset` is the margin at both ends, and `foot` is the
 * card's bottom edge.
 */
export function signatureStrip(
  signature: CardSignature,
  strip: Rect,
  scale: number,
  inset: number,
  foot: number,
): DrawingNode[] {
  const { mascot, dateText, brandTextColor, dateTextColor } = signature;
  const scaled = (length: number) => Math.round(length * scale);
  const line = strip.y + Math.round(0.55 * strip.height) + 6;
  const mascotSize = mascot ? scaled(42) : 0;
  const ends = strip.width - 2 * inset;
  const half = (ends - mascotSize) / 2;
  const left = strip.x + inset;
  const nodes: DrawingNode[] = [];

  const caption = captionBlock(signature, half, mascot ? half : ends, scale);
  if (caption.children.length > 0) {
    // A mark below the caption would not fit on a borderless card.
    const y = Math.min(line - scaled(10), foot - scaled(5) - caption.height);
    nodes.push({ kind: 'group', x: left, y, children: caption.children });
  }
  if (dateText) {
    const font = { family: 'SpaceMono-Regular', size: scaled(12), letterSpacing: -0.7 * scale };
    const date = oneLine(dateText, line - scaled(9), half, font, dateTextColor);
    nodes.push({ ...date, x: left + ends - half, align: 'right' });
  }
  if (mascot) {
    const x = strip.x + Math.round(strip.width / 2) - Math.round(mascotSize / 2);
    const y = line - Math.round(mascotSize / 2);
    const box = { x, y, width: mascotSize, height: mascotSize };
    const picture = mascotPicture(brandTextColor, mascot, box);
    if (picture) nodes.push(picture);
  }
  return nodes;
}

/** App name, caption and mark, each below the one before it. */
function captionBlock(
  signature: CardSignature,
  nameWidth: number,
  captionWidth: number,
  scale: number,
): { children: DrawingNode[]; height: number } {
  const { appName, caption, markStyle = 'none', brandTextColor, captionTextColor } = signature;
  const mark = captionMarks[markStyle] ?? captionMarks.none;
  const children: DrawingNode[] = [];
  let height = 0;
  if (appName) {
    const font = scaleFont({ family: 'system', size: 13, weight: 700, letterSpacing: 0.2 }, scale);
    children.push(oneLine(appName, height, nameWidth, font, brandTextColor));
    height += font.size * LINE_HEIGHT;
  }
  if (caption) {
    const font = scaleFont(mark.font, scale);
    const text = mark.inCapitals ? caption.toUpperCase() : caption;
    height += 3 * scale;
    children.push(oneLine(text, height, captionWidth, font, mark.color ?? captionTextColor));
    height += font.size * LINE_HEIGHT;
  }
  const { badge } = mark;
  if (badge) {
    const font = scaleFont(badge.font, scale);
    const [across, down] = [8 * scale, 3 * scale];
    const text = oneLine(badge.text, height + down, captionWidth, font, badge.color);
    const badgeHeight = font.size * LINE_HEIGHT + 2 * down;
    children.push({
      kind: 'group',
      rotation: badge.rotation,
      pivot: [50 * scale, height + badgeHeight / 2],
      children: [{ ...text, x: across, plate: { ...badge.plate, padding: [across, down] } }],
    });
    height += badgeHeight;
  }
  return { children, height };
}

const scaleFont = (font: Font, scale: number): Font => ({
  ...font,
  size: Math.round(font.size * scale),
  letterSpacing: (font.letterSpacing ?? 0) * scale,
});

/** A long text shrinks a little before it is cut. */
const oneLine = (text: string, y: number, width: number, font: Font, color: string): Text => ({
  kind: 'text',
  text,
  x: 0,
  y,
  width,
  maxLines: 1,
  minScale: 0.7,
  lineHeight: LINE_HEIGHT,
  font,
  color,
});

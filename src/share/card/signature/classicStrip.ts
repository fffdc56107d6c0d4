import type { DrawingNode, Group } from '../../../drawing/drawing.ts';
import { lettersOf } from '../../../drawing/paint/text/runs.ts';
import { mascotPicture } from '../../../film/mascotPicture.ts';
import type { SignatureContent } from './signatureContent.ts';
import {
  dateLine,
  dateWidth,
  monoFont,
  nameFont,
  placeSignature,
  type SignaturePlace,
  signatureScale,
  textLine,
} from './signatureParts.ts';

/** The lengths from `mascotTop` on are measured from the top of the strip. */
export interface ClassicStripLayout extends SignaturePlace {
  height: number;
  mascotSize: number;
  mascotTop: number;
  textBaseline: number;
  captionBaseline: number;
  /** Uses the smaller type of the photo strip. */
  isCompact?: boolean;
  /** Paints the strip white, because it lies over the photo. */
  hasBand?: boolean;
}

const CAPTION_LIMIT = 24;
/** The least space between the texts and the mascot. */
const GAP = 4;

/** Name at the left, mascot in the middle, date at the right, and the caption under the name. */
export function classicStrip(content: SignatureContent, layout: ClassicStripLayout): Group {
  const { appName, mascot, dateText, caption, accentColor, captionColor } = content;
  const { height, mascotSize, mascotTop, textBaseline, captionBaseline, isCompact, hasBand } =
    layout;
  const scale = signatureScale(layout.contentScale);
  const start = hasBand ? 8 * scale : 0;
  const dateSize = 12 * scale;
  const dateRoom = dateText ? dateWidth(dateText, dateSize) + GAP : 0;
  const needed = {
    width: 2 * (start + dateRoom) + mascotSize,
    height: hasBand ? height : height - mascotTop,
  };

  return placeSignature(layout, needed, (width) => {
    const mascotLeft = (width - mascotSize) / 2;
    const captionRoom = mascot ? mascotLeft - start : width - 2 * start;
    const nameRoom = mascot ? captionRoom : captionRoom - dateRoom;
    const nodes: DrawingNode[] = [];
    if (hasBand) nodes.push({ kind: 'rect', x: 0, y: 0, width, height, fill: '#FFFFFF' });
    if (appName) {
      const font = nameFont((isCompact ? 12 : 13) * scale);
      nodes.push({
        ...textLine(appName, font, accentColor, start, textBaseline, nameRoom),
        minScale: 0.35,
      });
    }
    if (caption) {
      const font = monoFont((isCompact ? 10 : 11) * scale);
      const text = ellipsizeForShare(caption, CAPTION_LIMIT);
      nodes.push({
        ...textLine(text, font, captionColor, start, captionBaseline, captionRoom),
        minScale: 0.6,
      });
    }
    const figure =
      mascot &&
      mascotPicture(accentColor, mascot, {
        x: mascotLeft,
        y: mascotTop,
        width: mascotSize,
        height: mascotSize,
      });
    if (figure) nodes.push(figure);
    if (dateText)
      nodes.push(dateLine(dateText, dateSize, accentColor, width - start, textBaseline));
    return [{ kind: 'group', y: -height, children: nodes }];
  });
}

/** Cuts a text to `limit` UTF-16 units and adds "...". It never cuts inside a character or an emoji. */
export function ellipsizeForShare(text: string, limit: number): string {
  if (text.length <= limit) return text;
  let kept = '';
  for (const letter of lettersOf(text)) {
    if (kept.length + letter.length > limit) break;
    kept += letter;
  }
  return `${kept}...`;
}

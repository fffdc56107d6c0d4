/*
 * Builds a signature as one drawing group, measured upwards from y = 0 at its lower edge. It first
 * works out the least room the parts need, then gives `placeSignature` a callback that draws them
 * for the width it is handed.
 */
import { parseColor } from '../../../drawing/color.ts';
import type { DrawingNode, Group } from '../../../drawing/drawing.ts';
import type { SignatureContent } from './signatureContent.ts';
import {
  brandMark,
  brandMarkHeight,
  dateLine,
  dateWidth,
  monoFont,
  placeSignature,
  type SignaturePlace,
  signatureScale,
  softShadow,
  textLine,
} from './signatureParts.ts';

/** The brand mark at the lower left of the photo, an outlined date at the right, the caption below both. */
export function brandSignature(content: SignatureContent, place: SignaturePlace): Group {
  // The room for the mark is reserved even when none is drawn, hence the fallback variant. At
  // scale 1 the mark ends at y = -16, or at -34 when a caption needs the row below.
  const { brandMark: variant, dateText, caption } = content;
  const scale = signatureScale(place.contentScale);
  const inset = 16 * scale;
  const dateSize = 10 * scale;
  const markWidth = 64 * scale;
  const markHeight = brandMarkHeight(variant ?? 'girl', markWidth);
  const markBottom = -inset - (caption ? 18 * scale : 0);
  const needed = {
    width: 2 * inset + markWidth + 12 * scale + dateWidth(dateText, dateSize),
    height: markHeight - markBottom,
  };

  // `width` is already divided by the shrink factor, so the date still meets the right inset after
  // shrinking. The date goes in twice, with the wide white outline before the thin tinted one.
  return placeSignature(place, needed, (width) => {
    const nodes: DrawingNode[] = [];
    if (variant) nodes.push(brandMark(variant, inset, markBottom - markHeight, markWidth));
    if (dateText) {
      const tint = lighten(content.accentColor);
      const date = dateLine(dateText, dateSize, tint, width - inset, markBottom - 8 * scale);
      nodes.push(
        { ...date, outline: { color: '#FFFFFF', width: 4 * scale } },
        { ...date, outline: { color: tint, width: 0.35 * scale } },
      );
    }
    if (caption) {
      const line = textLine(
        caption,
        monoFont(11 * scale),
        '#FFFFFF',
        inset,
        -inset,
        width - 2 * inset,
      );
      nodes.push({ ...line, minScale: 0.5 });
    }
    return [{ kind: 'group', shadows: softShadow(scale), children: nodes }];
  });
}

/** Mixes a fifth of white into a colour. */
function lighten(color: string): string {
  // Black becomes 51,51,51 and 255 stays 255; a fourth channel is dropped.
  const channels = parseColor(color).slice(0, 3);
  return `rgb(${channels.map((channel) => Math.round(channel * 0.8 + 51)).join(',')})`;
}

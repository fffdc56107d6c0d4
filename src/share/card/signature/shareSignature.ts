import type { DrawingNode, Rect } from '../../../drawing/drawing.ts';
import { evenStops } from '../../../drawing/evenStops.ts';
import type { Size } from '../../../platform/geometry.ts';
import type { ShareCardGeometry } from '../cardGeometry.ts';
import type { CardStyle } from '../cardStyle.ts';
import { brandSignature } from './brandSignature.ts';
import { classicStrip } from './classicStrip.ts';
import { glassBar } from './glassBar.ts';
import { type SignaturePlace, signatureScale } from './signatureParts.ts';

/** On a framed card, the classic strip ends this far above the card's lower edge. */
const BLEED = 30;
/** A signature that lies over the photo covers at most this share of its height. */
const MAX_COVER = 0.6;

/** The signature of a framed card or a collage in the card's units. `window` is the photo's box. */
export function shareSignature(
  style: CardStyle,
  geometry: ShareCardGeometry,
  window: Rect,
  card: Size,
): DrawingNode[] {
  const { signature, signatureStyle, isBorderless } = style;
  const place: SignaturePlace = {
    left: window.x,
    bottom: card.height,
    width: window.width,
    maxHeight: isBorderless ? MAX_COVER * window.height : card.height - window.y - window.height,
    contentScale: geometry.scale,
  };
  if (signatureStyle === 'brand') return [brandSignature(signature, place)];
  if (signatureStyle !== 'classic') {
    const bar = glassBar(signature, place, signatureStyle);
    return bar ? [bar] : [];
  }

  const { appName, mascot, dateText, caption } = signature;
  if (!(appName || mascot || dateText || caption)) return [];
  const { signatureHeight } = geometry;
  const scale = signatureScale(geometry.scale);
  const middle = Math.round(signatureHeight / 2);
  const mascotSize = 43 * scale;
  const textBaseline = middle + 5 * scale;
  const strip = classicStrip(signature, {
    ...place,
    height: isBorderless ? signatureHeight : signatureHeight + BLEED,
    hasBand: isBorderless,
    mascotSize,
    mascotTop: middle - mascotSize / 2 + 6 * scale,
    textBaseline,
    captionBaseline: textBaseline + 17 * scale,
  });
  return isBorderless
    ? [fade(window, Math.min(signatureHeight + 40, place.maxHeight)), strip]
    : [strip];
}

/** Lets the lower edge of a borderless photo fade to white. */
function fade({ x, y, width, height }: Rect, fadeHeight: number): DrawingNode {
  const top = y + height - fadeHeight;
  const stops = evenStops(['rgba(255,255,255,0)', 'rgba(255,255,255,0.85)']);
  return {
    kind: 'rect',
    x,
    y: top,
    width,
    height: fadeHeight,
    fill: { kind: 'linear', from: [0, top], to: [0, y + height], stops },
  };
}

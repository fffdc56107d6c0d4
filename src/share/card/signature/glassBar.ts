import type { DrawingNode, Group, Rect, Shadow } from '../../../drawing/drawing.ts';
import { evenStops } from '../../../drawing/evenStops.ts';
import { svgPicture } from '../../../drawing/svgPicture.ts';
import { getBrandIconSvg, type MascotVariant } from '../../../film/mascotPicture.ts';
import type { SignatureContent, SignatureStyle } from './signatureContent.ts';
import {
  brandMark,
  brandMarkHeight,
  dateLine,
  dateWidth,
  monoFont,
  nameFont,
  placeSignature,
  type SignaturePlace,
  signatureScale,
  softShadow,
  textLine,
} from './signatureParts.ts';

const WHITE = '#FFFFFF';

/**
 * A capsule of glass over the lower edge of the photo. Its top row holds the date and either the brand
 * mark or the name and the mascot; the caption takes a row of its own. Without any of them there is no bar.
 */
export function glassBar(
  content: SignatureContent,
  place: SignaturePlace,
  style: SignatureStyle,
): Group | undefined {
  const { dateText, caption } = content;
  const isBrand = style !== 'glass';
  const variant = isBrand ? content.brandMark : undefined;
  const { appName, mascot } = isBrand ? ({} as Partial<SignatureContent>) : content;
  const hasTopRow = !!(variant || appName || mascot || dateText);
  if (!hasTopRow && !caption) return undefined;

  const scale = signatureScale(place.contentScale);
  const barInset = 12 * scale;
  // Two rows make the capsule's ends rounder, so both start further in.
  const margin = (hasTopRow && caption ? 22 : 10) * scale;
  const gap = 10 * scale;
  const endInset = isBrand ? Math.max(15 * scale, margin) : margin;
  const rowHeight = 48 * scale;
  const markWidth = 53 * scale;
  const mascotSize = 36 * scale;
  const dateSize = (isBrand ? 11.5 : 12) * scale;
  const dateRoom = dateText ? dateWidth(dateText, dateSize) + gap : 0;
  const barHeight = hasTopRow ? rowHeight + (caption ? 17 * scale : 0) : 38 * scale;
  const rowWidth = isBrand
    ? 4 * endInset + markWidth + dateRoom
    : 2 * (margin + dateRoom) + mascotSize;
  const needed = { width: 2 * barInset + rowWidth, height: barInset + barHeight };

  return placeSignature(place, needed, (width) => {
    const bar = {
      x: barInset,
      y: -barInset - barHeight,
      width: width - 2 * barInset,
      height: barHeight,
    };
    const baseline = bar.y + (hasTopRow ? 28 : 25) * scale;
    const nodes = glassCapsule(bar, scale, style === 'brand-frosted-glass');
    if (variant) {
      const top = bar.y + (rowHeight - brandMarkHeight(variant, markWidth)) / 2;
      const mark = brandMark(variant, bar.x + endInset, top, markWidth);
      nodes.push({ kind: 'group', shadows: softShadow(scale), children: [mark] });
    }
    if (mascot) {
      const corner = { x: (width - mascotSize) / 2, y: bar.y + (rowHeight - mascotSize) / 2 };
      nodes.push(whiteMascot(mascot, { ...corner, width: mascotSize, height: mascotSize }, scale));
    }

    const texts: DrawingNode[] = [];
    const lineRoom = bar.width - 2 * margin;
    if (appName) {
      const room = mascot ? (bar.width - mascotSize) / 2 - margin - gap : lineRoom - dateRoom;
      texts.push(textLine(appName, nameFont(13 * scale), WHITE, bar.x + margin, baseline, room));
    }
    if (dateText)
      texts.push(dateLine(dateText, dateSize, WHITE, bar.x + bar.width - endInset, baseline));
    if (caption) {
      const y = hasTopRow ? bar.y + 56 * scale : baseline;
      texts.push(textLine(caption, monoFont(11 * scale), WHITE, bar.x + margin, y, lineRoom));
    }
    return [...nodes, { kind: 'group', shadows: textShadows(scale), children: texts }];
  });
}

/** An edge around the letters and a soft ground below them, so that they can be read over a white wall. */
const textShadows = (scale: number): Shadow[] => [
  { blur: 1.2 * scale, color: 'rgba(8,14,20,0.9)' },
  { dy: 0.5 * scale, blur: 2.5 * scale, color: 'rgba(8,14,20,0.9)' },
];

/** The refracting glass, a tint, a misty edge and a thin rim. */
function glassCapsule(bar: Rect, scale: number, frosted: boolean): DrawingNode[] {
  const { x, y, width, height } = bar;
  const capsule = { ...bar, radius: height / 2 };
  const tint = evenStops(['rgba(15,22,28,0.16)', 'rgba(15,22,28,0.06)', 'rgba(15,22,28,0.16)']);
  const rim = [
    [0, 'rgba(255,255,255,0.68)'],
    [0.28, 'rgba(18,24,28,0.46)'],
    [0.72, 'rgba(18,24,28,0.46)'],
    [1, 'rgba(255,255,255,0.56)'],
  ] as const;
  return [
    { kind: 'glass', ...capsule, strength: 4 * scale, frosted },
    {
      kind: 'rect',
      ...capsule,
      fill: { kind: 'linear', from: [x, y], to: [x + width, y + height], stops: tint },
    },
    ...(frosted ? [{ kind: 'rect', ...capsule, fill: 'rgba(255,255,255,0.08)' } as const] : []),
    { kind: 'glass', ...capsule, strength: 0, mist: 4 * scale },
    {
      kind: 'rect',
      x: x + 0.4,
      y: y + 0.4,
      width: width - 0.8,
      height: height - 0.8,
      radius: capsule.radius,
      stroke: {
        width: 0.7 * scale,
        paint: { kind: 'linear', from: [x, y], to: [x, y + height], stops: rim },
      },
    },
  ];
}

/** The outline thickens the mascot's lines, which would be too faint in white. */
function whiteMascot(variant: MascotVariant, box: Rect, scale: number): Group {
  const outline = `stroke="${WHITE}" stroke-width="180" stroke-linejoin="round" stroke-linecap="round"`;
  const svg = getBrandIconSvg(WHITE, variant).replaceAll('stroke="none"', outline);
  return {
    kind: 'group',
    shadows: [{ dy: scale, blur: 1.1 * scale, color: 'rgba(8,14,20,0.70)' }],
    children: [svgPicture(svg, box)],
  };
}

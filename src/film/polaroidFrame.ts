import type { Drawing, DrawingNode } from '../drawing/drawing.ts';
import type { CardSignature } from './cardSignature.ts';
import { type FrameTextureVariant, framePaperTexture } from './framePaperTexture.ts';
import { type PolaroidMeasures, polaroidGeometry } from './polaroidGeometry.ts';
import { signatureStrip } from './signatureStrip.ts';

export interface PolaroidCard extends PolaroidMeasures {
  preset: { borderWidth: number; borderColor: string };
  signature: CardSignature;
  frameRadius?: number;
  /** Defaults to the film's paper colour. */
  frameBackgroundColor?: string;
  /** `transparent` shows the paper behind the photo; anything else is white. */
  photoBackgroundColor?: string;
  frameTexture?: FrameTextureVariant;
  /** The photo is a picture of a finished card: it gets no paper and no signature. */
  isFlattened?: boolean;
}

/**
 * An instant-film card. `photo` lies in the `photo` box of its `polaroidGeometry`, `layers` over the
 * whole card.
 */
export function polaroidFrame(
  card: PolaroidCard,
  photo: DrawingNode,
  layers: readonly DrawingNode[] = [],
): Drawing {
  const geometry = polaroidGeometry(card);
  const { width, height } = geometry;
  const signature = signatureNodes(card);
  const radius = card.frameRadius ?? 10;
  const paper = card.frameBackgroundColor ?? card.preset.borderColor;
  const whole = { kind: 'rect', x: 0, y: 0, width, height, radius } as const;
  const hasWell = card.photoBackgroundColor !== 'transparent';
  // Layers are clipped to the card, including its rounded corners.
  const top: DrawingNode[] = layers.length
    ? [{ kind: 'group', clip: whole, children: layers }]
    : [];
  if (card.isFlattened) return { width, height, children: [photo, ...top] };
  const well: DrawingNode[] = hasWell ? [{ kind: 'rect', ...geometry.photo, fill: '#ffffff' }] : [];

  if (card.isBorderless) {
    const { textScale, strip } = geometry;
    const scrim = strip.height + Math.round(40 * textScale);
    const content: DrawingNode[] = [
      ...well,
      photo,
      {
        kind: 'rect',
        ...strip,
        y: height - scrim,
        height: scrim,
        fill: {
          kind: 'linear',
          from: [0, height - scrim],
          to: [0, height],
          stops: [
            [0, 'rgba(255,255,255,0)'],
            [1, 'rgba(255,255,255,0.85)'],
          ],
        },
      },
      { kind: 'rect', ...strip, fill: 'rgba(255,255,255,0.55)' },
      ...signature,
    ];
    const clipped: DrawingNode[] = radius
      ? [{ kind: 'group', clip: whole, children: content }]
      : content;
    return { width, height, children: [{ ...whole, fill: paper }, ...clipped, ...top] };
  }

  const texture = framePaperTexture(card.frameTexture ?? 'smooth', width, height, radius);
  return {
    width,
    height,
    children: [
      { ...whole, fill: paper },
      ...(texture ? [texture] : []),
      ...well,
      photo,
      ...signature,
      ...top,
    ],
  };
}

function signatureNodes(card: PolaroidCard): DrawingNode[] {
  const { strip, textScale, height } = polaroidGeometry(card);
  const inset = card.isBorderless ? Math.round(8 * textScale) : 0;
  return signatureStrip(card.signature, strip, textScale, inset, height);
}

/** The lower end of a card with nothing but its signature, for a card that is not painted yet. */
export function polaroidFoot(card: PolaroidCard): Drawing {
  const { strip, width, height } = polaroidGeometry(card);
  const children: DrawingNode[] = [{ kind: 'group', y: -strip.y, children: signatureNodes(card) }];
  return { width, height: height - strip.y, children };
}

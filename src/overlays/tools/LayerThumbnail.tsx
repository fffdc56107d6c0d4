import { memo, useMemo } from 'react';
import { DrawingView } from '../../drawing/DrawingView.tsx';
import { t, textKey } from '../../localization/translate.ts';
import type { Size } from '../../platform/geometry.ts';
import type { HandwriteOverlay, PhotoOverlay } from '../../state/photoOverlay.ts';
import { boundsOfPoints, strokePath } from '../handwriteStrokes.ts';
import { getBuiltinSticker } from '../stickers/builtinStickers.ts';
import { stickerNode } from '../stickers/stickerNode.ts';
import css from './LayerThumbnail.module.css';

/** The side of the tile, and of the picture in it, in CSS pixels. */
const TILE = 40;
const STICKER = 34;
const HANDWRITING = 28;

/** Stands in for white ink, which could not be seen on the white tile. */
const DARK_INK = '#4f4944';
const WHITE_INKS = ['#ffffff', '#fffaf4'];

interface LayerThumbnailProps {
  overlay: PhotoOverlay;
  /** The size of the card or page that the layer lies on, in any unit. */
  surface: Size;
}

/** A small picture of a layer, for the rows of the layer list. */
export const LayerThumbnail = memo(({ overlay, surface }: LayerThumbnailProps) => (
  <span className={css.tile} aria-hidden>
    {picture(overlay, surface) ?? '✎'}
  </span>
));

function picture(overlay: PhotoOverlay, surface: Size) {
  if (overlay.type === 'text') return t(textKey('Text', 'thumbnail'));
  if (overlay.type === 'sticker')
    return getBuiltinSticker(overlay.stickerId) && <Sticker id={overlay.stickerId} />;
  const path = handwritingPath(overlay, surface);
  const ink = WHITE_INKS.includes(overlay.strokeColor) ? DARK_INK : overlay.strokeColor;
  return (
    path && (
      <svg className={css.strokes} width={TILE} height={TILE} aria-hidden="true">
        <path d={path} stroke={ink} />
      </svg>
    )
  );
}

function Sticker({ id }: { id: string }) {
  const drawing = useMemo(() => {
    const height = STICKER / Math.max(1, getBuiltinSticker(id)?.aspectRatio ?? 1);
    const children = [stickerNode(id, DARK_INK, height)];
    const centred = { kind: 'group', x: TILE / 2, y: TILE / 2, children } as const;
    return { width: TILE, height: TILE, children: [centred] };
  }, [id]);
  return <DrawingView drawing={drawing} width={TILE} label="" />;
}

/** Returns the strokes as an SVG path in the middle of the tile, or nothing if there is no point. */
function handwritingPath(overlay: HandwriteOverlay, surface: Size): string | undefined {
  const boxWidth = overlay.width * surface.width;
  const boxHeight = overlay.height * surface.height;
  const strokes = overlay.strokes
    .filter((stroke) => stroke.length > 0)
    .map((stroke) => stroke.map(({ x, y }) => ({ x: x * boxWidth, y: y * boxHeight })));
  if (strokes.length === 0) return undefined;
  const { x, y, width, height } = boundsOfPoints(strokes.flat());
  const scale = HANDWRITING / Math.max(width, height, 0.001);
  const place = (value: number, middle: number) => TILE / 2 + (value - middle) * scale;
  return strokePath(
    strokes.map((stroke) =>
      stroke.map((point) => ({
        x: place(point.x, x + width / 2),
        y: place(point.y, y + height / 2),
      })),
    ),
  );
}

import { useMemo } from 'react';
import { DrawingView } from '../../drawing/DrawingView.tsx';
import type { Drawing } from '../../drawing/drawing.ts';
import { CARD_WIDTH } from '../../film/cardWidth.ts';
import { photoComposite } from '../../film/photoComposite.ts';
import type { StoredPhoto } from '../../state/storedPhoto.ts';

/** The picture is painted once at about this many pixels, and CSS zooms it from then on. */
const PIXELS = 2_000_000;

/** The whole photo through its film look, filling its parent. Leaks and dust belong to the card. */
export function CropPicture({
  photo: { path, preset },
  ratio,
}: {
  photo: StoredPhoto;
  ratio: number;
}) {
  const drawing = useMemo<Drawing>(() => {
    const size = { width: CARD_WIDTH, height: CARD_WIDTH / ratio };
    return { ...size, children: [photoComposite({ path, preset }, { x: 0, y: 0, ...size })] };
  }, [path, preset, ratio]);
  return (
    <DrawingView
      inWorker
      drawing={drawing}
      width={Math.min(4096, Math.sqrt(PIXELS * ratio))}
      pixelRatio={1}
      label=""
      style={{ width: '100%', height: '100%' }}
    />
  );
}

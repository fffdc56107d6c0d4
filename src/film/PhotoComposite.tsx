/*
 * Builds a drawing from a stored photo through `photoComposite` and shows it with DrawingView. The
 * composite fills the whole drawing, whose size is in layout units and not in CSS pixels.
 */
import { useMemo } from 'react';
import { DrawingView, type DrawingViewProps } from '../drawing/DrawingView.tsx';
import type { Drawing } from '../drawing/drawing.ts';
import type { PhotoImages } from '../state/storedPhoto.ts';
import { CARD_WIDTH } from './cardWidth.ts';
import { type CompositeStyle, photoComposite } from './photoComposite.ts';

interface PhotoCompositeProps
  extends Omit<DrawingViewProps, 'drawing'>,
    Pick<CompositeStyle, 'fit'> {
  photo: PhotoImages;
  /** In CSS pixels, like the width. */
  height: number;
}

/** A stored photo without its card, through its film look. */
export function PhotoComposite({ photo, height, fit, ...view }: PhotoCompositeProps) {
  const ratio = view.width / height;
  // At 300 by 400 pixels the ratio is 0.75 and the drawing is 360 by 480. Another photo object,
  // even an equal one, rebuilds it.
  const drawing = useMemo<Drawing>(() => {
    const size = { width: CARD_WIDTH, height: CARD_WIDTH / ratio };
    return { ...size, children: [photoComposite(photo, { x: 0, y: 0, ...size }, { fit })] };
  }, [photo, ratio, fit]);
  return <DrawingView drawing={drawing} {...view} />;
}

import { useMemo } from 'react';
import { DrawingView } from '../drawing/DrawingView.tsx';
import { type FrameTextureVariant, framePaperTexture } from './framePaperTexture.ts';

interface FramePaperTextureProps {
  variant: FrameTextureVariant;
  /** In CSS pixels. */
  width: number;
  height: number;
  radius?: number;
}

/** A paper's pattern at its real size, to lie over a swatch of its colour. Smooth paper has none. */
export function FramePaperTexture({ variant, width, height, radius }: FramePaperTextureProps) {
  const drawing = useMemo(() => {
    const pattern = framePaperTexture(variant, width, height, radius);
    return pattern && { width, height, children: [pattern] };
  }, [variant, width, height, radius]);
  return drawing && <DrawingView drawing={drawing} width={width} label="" />;
}

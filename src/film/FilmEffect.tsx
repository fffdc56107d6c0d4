/*
 * Turns one picture into a 360-unit-wide drawing with a single film node that fills it, and passes
 * that to DrawingView with the remaining props.
 */
import { useMemo } from 'react';
import { DrawingView, type DrawingViewProps } from '../drawing/DrawingView.tsx';
import type { Drawing, FilmPhoto } from '../drawing/drawing.ts';
import type { FilmPreset } from '../state/filmPreset.ts';
import { CARD_WIDTH } from './cardWidth.ts';
import { filmLook } from './filmLook.ts';

interface FilmEffectProps extends Omit<DrawingViewProps, 'drawing'> {
  imageUri: string;
  preset: FilmPreset;
  /** In CSS pixels, like the width. */
  height: number;
  /** Equal seeds have equal light leaks and dust. */
  effectSeed?: number;
  fit?: FilmPhoto['fit'];
}

/** One picture through a film look. */
export function FilmEffect(props: FilmEffectProps) {
  const { imageUri, preset, height, effectSeed, fit, ...view } = props;
  // Only the proportions enter the memo, so a resize that keeps them reuses the drawing: 180 by
  // 240 and 360 by 480 both give 360 by 480 units.
  const ratio = view.width / height;
  // The preset is compared by identity, so an equal but new object rebuilds the drawing.
  const drawing = useMemo<Drawing>(() => {
    const size = { width: CARD_WIDTH, height: CARD_WIDTH / ratio };
    const look = filmLook(preset);
    const photo: FilmPhoto = {
      kind: 'film',
      source: imageUri,
      look,
      seed: effectSeed,
      fit,
      x: 0,
      y: 0,
      ...size,
    };
    return { ...size, children: [photo] };
  }, [imageUri, preset, ratio, effectSeed, fit]);
  return <DrawingView drawing={drawing} {...view} />;
}

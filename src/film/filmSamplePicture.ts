import samplePicture from '../../generated/illustrations/film-sample.webp?no-inline';
import type { Drawing } from '../drawing/drawing.ts';
import { renderDrawing } from '../drawing/renderDrawing.ts';
import type { FilmPreset } from '../state/filmPreset.ts';
import { CARD_WIDTH } from './cardWidth.ts';
import { filmLook } from './filmLook.ts';

/** All samples have the same leaks and dust, so that they differ by their look alone. */
const SAMPLE_SEED = 737;
/** In pixels. It is enough for the largest sample on the densest screen. */
const SAMPLE_WIDTH = 192;

/** The sample picture through a film look, as a small square file. */
export function renderFilmSample(preset: FilmPreset): Promise<Blob> {
  const size = { width: CARD_WIDTH, height: CARD_WIDTH };
  const drawing: Drawing = {
    ...size,
    children: [
      {
        kind: 'film',
        source: new URL(samplePicture, location.href).href,
        look: filmLook(preset),
        seed: SAMPLE_SEED,
        x: 0,
        y: 0,
        ...size,
      },
    ],
  };
  return renderDrawing(drawing, { width: SAMPLE_WIDTH });
}

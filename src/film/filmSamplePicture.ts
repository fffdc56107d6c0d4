import type { Drawing } from '../drawing/drawing.ts';
import { renderDrawing } from '../drawing/renderDrawing.ts';
import type { FilmPreset } from '../state/filmPreset.ts';
import { CARD_WIDTH } from './cardWidth.ts';
import { filmLook } from './filmLook.ts';
// "Coffee" by Rachel Michetti, CC0.
import samplePicture from './filter-preview-template.jpg?no-inline';

/** All samples have the same leaks and dust, so that they differ by their look alone. */
const SAMPLE_SEED = 737;
/** Pixels of the file: sharp as the largest sample on the finest screen. */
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

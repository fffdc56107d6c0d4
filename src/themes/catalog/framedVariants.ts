// The cards of the two framed series and their text slots, both keyed by variant id.
import artwork from '../../../generated/framedSeries.json';
import { THEME_WIDTH } from './themeShapes.ts';
import type { ThemeRect, ThemeVariant } from './themeVariant.ts';

export type FramedTextSlots = Required<
  Pick<ThemeVariant, 'title' | 'greeting' | 'brand' | 'date' | 'signatureY'>
>;

const roundHalfDown = (value: number) => Math.ceil(value - 0.5);

const cards = Object.entries(artwork).flatMap(([key, series]) =>
  Object.entries(series.cards).map(([shape, card]) => ({ id: `${key}-${shape}`, shape, ...card })),
);

/** The square card for a square photo is missing here: it is built from the series record. */
export const FRAMED_SERIES_VARIANTS: Record<
  string,
  Pick<ThemeVariant, 'id' | 'width' | 'height' | 'photo' | 'frame'>
> = Object.fromEntries(
  cards
    .filter(({ shape }) => shape !== 'square-square')
    .map(({ id, height, photo, frame }) => [id, { id, width: THEME_WIDTH, height, photo, frame }]),
);

export const FRAMED_TEXT_SLOT_OVERRIDES: Record<string, FramedTextSlots> = Object.fromEntries(
  cards.map(({ id, photo, title, greeting }) => [
    id,
    { title, greeting, ...signatureUnder(photo) },
  ]),
);

/** The brand starts at the photo's left edge and the date ends at its right edge. */
function signatureUnder({ x, y, width, height }: ThemeRect) {
  const signatureY = y + height + 24;
  const line = { y: signatureY, height: 42 };
  const dateX = Math.round(x + 0.48 * width);
  return {
    brand: { ...line, x, width: roundHalfDown(0.42 * width) },
    date: { ...line, x: dateX, width: x + width - dateX },
    signatureY,
  };
}

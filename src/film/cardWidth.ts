/**
 * The width on which every card and photo of a screen is laid out, whatever its size there: so dust, leaks
 * and borders are the same everywhere.
 */
export const CARD_WIDTH = 360;

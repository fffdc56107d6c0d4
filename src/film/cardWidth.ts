/**
 * Every card and photo is laid out at this width and then scaled, so that dust, leaks and borders
 * look the same at every size.
 */
export const CARD_WIDTH = 360;

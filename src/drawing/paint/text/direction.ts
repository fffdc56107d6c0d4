/** Letters of Hebrew, Arabic and the other scripts that are written from right to left. */
const RIGHT_TO_LEFT =
  /[\u0590-\u08ff\ufb1d-\ufdff\ufe70-\ufeff\u{10800}-\u{10fff}\u{1e800}-\u{1efff}]/u;

export const hasRightToLeft = (text: string) => RIGHT_TO_LEFT.test(text);

/** The direction of the first letter; digits and punctuation have none of their own. */
export const directionOf = (text: string): CanvasDirection =>
  hasRightToLeft(text.match(/\p{L}/u)?.[0] ?? '') ? 'rtl' : 'ltr';

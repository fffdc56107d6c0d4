/** Limits `value` to the range from `min` to `max`. If the range is empty, `max` wins. */
export const clamp = (value: number, min: number, max: number) =>
  Math.min(max, Math.max(min, value));

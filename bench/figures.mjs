/** Returns the value below which `share` (0 to 1) of the values lie. */
export const percentile = (values, share) =>
  values.toSorted((a, b) => a - b)[Math.floor(share * (values.length - 1))];

export const median = (values) => percentile(values, 0.5);

/** Prints a measured figure beside the most that it may be. */
export function report(figure, value, most, unit = '') {
  if (!Number.isFinite(value)) throw new Error(`${figure}: nothing was measured.`);
  const shown = Number(value.toFixed(value < 10 ? 2 : 0));
  const result = value <= most ? 'met' : 'MISSED';
  console.log(`${figure}: ${shown}${unit} (goal: at most ${most}${unit}) ${result}`);
}

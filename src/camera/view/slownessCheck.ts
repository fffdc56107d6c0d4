/** A camera delivers 30 frames a second, which is also what a phone shows in its power-saving mode. */
const MIN_FRAMES_PER_SECOND = 27;
/** A shot or the start of the app may slow the page down for a moment. */
const SLOW_SECONDS = 3;

/**
 * Returns a function to call with the time of every animation frame. It returns true once the page has
 * been too slow for several seconds in a row.
 */
export function createSlownessCheck() {
  let start: number | undefined;
  let frames = 0;
  let slowSeconds = 0;
  return (now: number): boolean => {
    if (start === undefined) start = now;
    else frames++;
    if (now - start >= 1000) {
      const rate = (frames * 1000) / (now - start);
      slowSeconds = rate < MIN_FRAMES_PER_SECOND ? slowSeconds + 1 : 0;
      start = now;
      frames = 0;
    }
    return slowSeconds >= SLOW_SECONDS;
  };
}

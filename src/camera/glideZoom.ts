import { clamp } from '../platform/clamp.ts';

/** The duration of a zoom animation in ms. It grows with the ratio of the two factors, within limits. */
export function glideDuration(from: number, to: number): number {
  const way = Math.abs(Math.log(to) - Math.log(from));
  return Math.round(clamp(420 + 240 * way, 460, 780));
}

/** Animates a zoom factor from one value to another. Returns a function that stops the animation. */
export function glideZoom(from: number, to: number, show: (factor: number) => void) {
  const duration = glideDuration(from, to);
  const started = performance.now();
  const step = (now: number) => {
    const time = clamp((now - started) / duration, 0, 1);
    const eased = time < 0.5 ? 2 * time * time : 1 - 2 * (1 - time) ** 2;
    show(time === 1 ? to : from * (to / from) ** eased);
    if (time < 1) frame = requestAnimationFrame(step);
  };
  let frame = requestAnimationFrame(step);
  return () => cancelAnimationFrame(frame);
}

import { device } from './device.ts';

const FADE_MS = 180;

let gone = () => {};
/** Resolves when the first screen can be seen. */
export const splashGone = new Promise<void>((resolve) => {
  gone = resolve;
});

/** Removes the splash screen of index.html. Later calls do nothing. */
export async function hideSplash() {
  const splash = document.getElementById('splash');
  if (!splash) return;
  const still = device.os === 'ios' || matchMedia('(prefers-reduced-motion: reduce)').matches;
  if (!still) await splash.animate({ opacity: 0 }, FADE_MS).finished.catch(() => {});
  splash.remove();
  gone();
}

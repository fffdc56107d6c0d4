import { chromium } from 'playwright';
import { findChromium } from '../tools/chromium.mjs';

/** Opens a phone-sized browser whose camera starts at once. Reduced motion removes the splash without a fade. */
export const openPhone = (profile, options) =>
  chromium.launchPersistentContext(profile, {
    executablePath: findChromium(),
    viewport: { width: 390, height: 844 },
    reducedMotion: 'reduce',
    args: ['--use-fake-device-for-media-stream', '--use-fake-ui-for-media-stream'],
    ...options,
  });

/**
 * Notes in the page when the splash has made room for the first screen, in ms from the start, and what
 * was fetched until then.
 */
export const markFirstScreen = (page) =>
  page.addInitScript(() => {
    if (top !== self) return;
    addEventListener('DOMContentLoaded', () => {
      const changes = new MutationObserver(() => {
        if (document.getElementById('splash')) return;
        changes.disconnect();
        const fetched = performance.getEntriesByType('resource').map(({ name }) => name);
        requestAnimationFrame(() =>
          setTimeout(() => {
            globalThis.firstScreen = { time: performance.now(), fetched };
          }),
        );
      });
      changes.observe(document.body, { childList: true });
    });
  });

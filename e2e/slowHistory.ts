import type { Page } from '@playwright/test';

/** How long the browser takes from now on to go where the app sends it, in ms. */
const TRAVERSAL_MS = 400;

export const slowDownHistory = (page: Page) =>
  page.evaluate((time) => {
    const go = history.go.bind(history);
    history.go = (steps) => void setTimeout(go, time, steps);
  }, TRAVERSAL_MS);

/** Waits until the browser has followed all that the app has asked of it. */
export const historySettles = (page: Page) => page.waitForTimeout(3 * TRAVERSAL_MS);

/** Presses the browser's "back" together with the next click, whose dialog then still fades. */
export const pressBackWithNextClick = (page: Page) =>
  page.evaluate(() => addEventListener('click', () => history.back(), { once: true }));

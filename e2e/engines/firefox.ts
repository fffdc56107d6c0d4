/*
 * Starts a headless Firefox through Puppeteer and wraps its one page in the `Driver` interface, so
 * the journey need not know which browser it runs in. The preferences stand in for a person at the
 * machine: the camera is a fake stream, its permission prompt is off, and downloads go straight
 * into the given folder.
 */
import { type ElementHandle, launch } from 'puppeteer-core';
import type { Driver, StartDriver } from './driver.ts';

/** Headless Firefox, driven over WebDriver BiDi. */
export const startFirefox: StartDriver = async (folder) => {
  const browser = await launch({
    browser: 'firefox',
    executablePath: process.env.FIREFOX,
    timeout: 90_000,
    defaultViewport: { width: 390, height: 844 },
    extraPrefsFirefox: {
      'media.navigator.streams.fake': true,
      'media.navigator.permission.disabled': true,
      'browser.download.folderList': 2,
      'browser.download.dir': folder,
      'browser.download.alwaysOpenPanel': false,
      // Otherwise a downloaded PDF opens in a tab that covers the app.
      'pdfjs.disabled': true,
    },
  });
  const page = await browser.newPage();
  // Only printed: an uncaught error in the page does not fail the journey by itself.
  page.on('pageerror', (error) => console.log('Firefox:', error));
  return {
    open: (url) => page.goto(url),
    evaluate: page.evaluate.bind(page) as Driver['evaluate'],
    click: ({ x, y }) => page.mouse.click(x, y),
    type: (text) => page.keyboard.type(text),
    async pickFiles(selector, paths) {
      const input = (await page.$(selector)) as ElementHandle<HTMLInputElement>;
      await input.uploadFile(...paths);
    },
    screenshot: () => page.screenshot(),
    close: () => browser.close(),
  };
};

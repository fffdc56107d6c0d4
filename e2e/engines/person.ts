import { readdirSync, readFileSync } from 'node:fs';
import { join, resolve } from 'node:path';
import { expect } from '@playwright/test';
import sharp from 'sharp';
import type { Driver } from './driver.ts';

/** Runs `attempt` until it no longer throws. */
const eventually = (attempt: () => Promise<unknown>) =>
  expect(attempt).toPass({ timeout: 90_000, intervals: [100, 200] });

/** Runs in the page. Returns the middle of the first enabled, uncovered control whose name matches. */
function findControl(pattern: string) {
  const isMoving = document.getAnimations().some((animation) => animation instanceof CSSTransition);
  if (isMoving || document.querySelector('dialog[data-closing]')) return null;
  const controls = document.querySelectorAll('button:enabled:not([aria-disabled=true])');
  for (const control of controls) {
    const name = control.getAttribute('aria-label') ?? control.textContent.trim();
    if (!new RegExp(`^(${pattern})$`).test(name) || control.closest('[inert]')) continue;
    control.scrollIntoView({ block: 'nearest', inline: 'nearest' });
    const box = control.getBoundingClientRect();
    const x = Math.round(box.x + box.width / 2);
    const y = Math.round(box.y + box.height / 2);
    if (control.contains(document.elementFromPoint(x, y))) return { x, y };
  }
  return null;
}

/** Runs in the page. Returns the inner half of each matching element that lies in the window. */
function findAreas(selector: string) {
  return [...document.querySelectorAll(selector)]
    .filter((element) => !element.closest('[inert]'))
    .map((element) => element.getBoundingClientRect())
    .map((box) => ({
      left: Math.round(box.x + box.width / 4),
      top: Math.round(box.y + box.height / 4),
      width: Math.round(box.width / 2),
      height: Math.round(box.height / 2),
    }))
    .filter(
      ({ left, top, width, height }) =>
        width > 0 && left >= 0 && left + width <= innerWidth && top + height <= innerHeight,
    );
}

/** Whether a picture shows something. Empty tiles and cards are one pale colour with a little grain. */
export async function showsPhoto(picture: Uint8Array) {
  const { channels } = await sharp(picture).removeAlpha().stats();
  return channels.some(({ stdev, mean }) => stdev > 12 || mean < 150);
}

/** What a person does and sees, on top of a driver. Every step waits until it is possible. */
export const personAt = (driver: Driver, downloads: string) => ({
  /** Presses the controls whose names match, in turn, each once it has stopped moving. */
  async press(...patterns: string[]) {
    for (const pattern of patterns) {
      let last: unknown;
      await eventually(async () => {
        const before = last;
        const point = await driver.evaluate(findControl, pattern);
        last = point;
        if (!point) throw new Error(`There is no control named "${pattern}"`);
        expect(point).toEqual(before);
        await driver.click(point);
      });
    }
  },

  /** Waits until the page holds this text. No-break spaces count as spaces. */
  reads: (text: string) =>
    eventually(async () => {
      const all = await driver.evaluate(() => document.body.textContent);
      expect(all.replaceAll('\u00A0', ' ')).toContain(text);
    }),

  /** Waits until `condition` holds in the page. */
  waitFor: (condition: () => unknown) =>
    eventually(async () => expect(await driver.evaluate(condition), `${condition}`).toBeTruthy()),

  /** Waits until a screenshot shows a photo in `count` such elements. Workers paint them, so the document cannot tell. */
  seesPhotos: (selector: string, count: number) =>
    eventually(async () => {
      const areas = await driver.evaluate(findAreas, selector);
      expect(areas, selector).toHaveLength(count);
      const screenshot = await driver.screenshot();
      for (const area of areas)
        expect(await showsPhoto(await sharp(screenshot).extract(area).toBuffer())).toBe(true);
    }),

  /** Presses a control that opens the file picker, and picks these files. */
  async picks(control: string, paths: string[]) {
    // The drivers cannot operate the system's picker, so it is kept closed.
    await driver.evaluate(() => {
      HTMLInputElement.prototype.click = function () {
        Object.assign(this, { id: 'picker', hidden: false });
      };
    });
    await this.press(control);
    await this.waitFor(() => !!document.getElementById('picker'));
    await driver.pickFiles(
      '#picker',
      paths.map((path) => resolve(path)),
    );
  },

  /** Loads the app anew, at this screen. */
  async opens(route: string) {
    await driver.evaluate((route) => {
      document.body.dataset.oldPage = '';
      history.replaceState(null, '', `/#/${route}`);
      setTimeout(() => location.reload());
    }, route);
    await this.waitFor(() => !document.querySelector('[data-old-page], #splash'));
  },

  /** Waits for a download with this ending that passes `check`, and returns its path. */
  async receives(ending: string, check: (file: Buffer) => Promise<unknown>) {
    let path = '';
    await eventually(async () => {
      const name = readdirSync(downloads).find((name) => name.endsWith(ending));
      if (!name) throw new Error(`No ${ending} file was downloaded`);
      path = join(downloads, name);
      await check(readFileSync(path));
    });
    return path;
  },
});

/*
 * Starts the app through the shortcuts of its icon, with the shortcut in the address or handed to
 * an app that already runs. The screens are read from the stack that the app keeps in the
 * browser's history. Reloads check that a shortcut acts once.
 */
import { expect, type Page, test } from '@playwright/test';
import { button } from './locators.ts';
import { stage } from './stage.ts';

/**
 * Gives the names from bottom to top, such as 'CameraShell Gallery', or undefined while the
 * history has no state.
 */
const stack = (page: Page) =>
  page.evaluate(() => history.state?.stack.map(({ name }: { name: string }) => name).join(' '));

test('a shortcut of the icon opens its part of the app, once and without the camera', async ({
  page,
}) => {
  await stage(page);
  await page.goto('/?shortcut=works&os=ios');
  await expect.poll(() => stack(page)).toBe('CameraShell Gallery');
  // Gives a camera that starts late the time to show up, as an immediate look would miss it.
  await page.waitForTimeout(500);
  expect(await page.evaluate(() => stagedCameras.running())).toEqual([]);
  // The shortcut is gone from the address but the other parameter stays, so a reload cannot run it
  // again.
  expect(page.url()).toMatch(/\/\?os=ios#\/gallery$/);
  await page.goBack();
  await page.reload();
  await expect.poll(() => stack(page)).toBe('CameraShell');
});

test('dual mode started by a shortcut does not start again after a reload', async ({ page }) => {
  await stage(page, { together: true });
  await page.goto('/?shortcut=dual');
  const videos = page.locator('video');
  await expect(videos).toHaveCount(2);
  await button(page, 'EXIT').click();
  await expect(videos).toHaveCount(1);
  await page.reload();
  await expect(button(page, 'Turn on dual camera')).toBeVisible();
  await page.waitForTimeout(500);
  await expect(videos).toHaveCount(1);
});

test('an app that is open already is told', async ({ page }) => {
  // Takes the browser's place before the app's scripts run: it keeps the function that the app
  // registers, so that the test can send launches itself.
  await page.addInitScript(() => {
    type Consumer = (launch: { targetURL: string }) => void;
    const setConsumer = (consumer: Consumer) => {
      const launch = (mode: string) => consumer({ targetURL: `${origin}/?shortcut=${mode}` });
      Object.assign(globalThis, { launch });
    };
    Object.defineProperty(globalThis, 'launchQueue', { value: { setConsumer } });
  });
  const launch = (mode: string) =>
    page.evaluate(
      (mode) => (globalThis as unknown as { launch(mode: string): void }).launch(mode),
      mode,
    );
  await page.goto('/#/settings');
  await expect.poll(() => stack(page)).toBe('CameraShell Settings');
  // The steps build on each other. 'camera' adds nothing when a camera is on top, and 'works' goes
  // back to the gallery below instead of opening a second one.
  for (const [mode, expected] of [
    ['video', 'CameraShell Settings'],
    ['gallery', 'CameraShell Settings Gallery'],
    ['dual', 'CameraShell Settings Gallery CameraShell'],
    ['camera', 'CameraShell Settings Gallery CameraShell'],
    ['works', 'CameraShell Settings Gallery'],
  ] as const) {
    await launch(mode);
    await expect.poll(() => stack(page), mode).toBe(expected);
  }
  // The camera above the gallery leads back to it.
  await launch('camera');
  await button(page, 'Open Gallery').click();
  await expect.poll(() => stack(page)).toBe('CameraShell Settings Gallery');
});

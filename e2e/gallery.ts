import type { Page } from '@playwright/test';
import { button } from './locators.ts';

const picture = {
  name: 'red.png',
  mimeType: 'image/png',
  buffer: Buffer.from(
    'iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mP8z8DwHwAFBQIAX8jx0gAAAABJRU5ErkJggg==',
    'base64',
  ),
};

/** Opens the device's picker on the gallery's page. */
export async function openPicker(page: Page) {
  const choosing = page.waitForEvent('filechooser');
  await page.getByRole('button', { name: 'Import' }).click();
  return choosing;
}

/** Picks a picture from the device; `meanwhile` runs while the picker is open. */
export async function importPicture(page: Page, meanwhile?: () => Promise<unknown>) {
  const chooser = await openPicker(page);
  await meanwhile?.();
  await chooser.setFiles(picture);
}

/** Picks a collection in the gallery's title menu by its name and count, such as "Works 2". */
export async function chooseCollection(page: Page, name: string) {
  await button(page, 'Gallery').click();
  await page.getByRole('menuitemradio', { name }).click();
}

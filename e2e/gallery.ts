import type { Page } from '@playwright/test';

const picture = {
  name: 'red.png',
  mimeType: 'image/png',
  buffer: Buffer.from(
    'iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mP8z8DwHwAFBQIAX8jx0gAAAABJRU5ErkJggg==',
    'base64',
  ),
};

export const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });

/** Picks a picture from the device on the gallery's page; `meanwhile` runs while the picker is open. */
export async function importPicture(page: Page, meanwhile?: () => Promise<unknown>) {
  const choosing = page.waitForEvent('filechooser');
  await page.getByRole('button', { name: 'Import' }).click();
  const chooser = await choosing;
  await meanwhile?.();
  await chooser.setFiles(picture);
}

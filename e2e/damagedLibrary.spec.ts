/*
 * Feeds the app a photo list with broken records, and the page a script and a picture that its
 * policy must refuse. The first test writes the files through the app's own storage before the
 * gallery opens, then follows the list through viewing, importing, a reload and the dialog for
 * deleting. Page errors are gathered on the way and must be none at the end.
 */
import { expect, test } from '@playwright/test';
import { CAPTURES, PHOTO_INDEX } from '../src/state/storage/paths.ts';
import { importPicture } from './gallery.ts';
import { openWith } from './inPage/open.ts';
import { button } from './locators.ts';
import { photograph } from './stage.ts';

const path = `${CAPTURES}/cat.jpg`;
const text = { id: 'a', type: 'text', text: 'Hi', x: {}, fontSize: 'large', color: 5 };
const sticker = { id: 'b', type: 'sticker', stickerId: 'star', tintColor: {} };
/**
 * The damage is spread last and so replaces good fields. The first three records keep the path of
 * a real picture and count as photos. The fourth gets an address on another host and is left out,
 * hence "3 photos" below.
 */
const records = [
  { renderedPath: {}, overlays: [null, { ...text, text: null }, text, sticker] },
  { preset: 'plain' },
  { preset: { characteristics: null }, renderedPath: CAPTURES },
  { path: 'https://example.org/photo.jpg' },
].map((damage, index) => ({ id: `${index}`, path, createdAt: 9 - index, ...damage }));

test('a library with damaged records shows every good photo and saves new ones', async ({
  page,
}) => {
  await openWith(page, 'platform');
  await page.evaluate(
    async ({ index, picture }) => {
      await platform.files.write(picture.path, await (await fetch(picture.url)).blob());
      await platform.files.write(index.path, index.json);
    },
    {
      index: { path: PHOTO_INDEX, json: JSON.stringify(records) },
      picture: { path, url: photograph('cat') },
    },
  );
  // Listening starts before the gallery opens, so errors from the first reading of the list are
  // caught too.
  const errors: string[] = [];
  page.on('pageerror', (error) => errors.push(error.message));
  page.on(
    'console',
    (message) =>
      message.type() === 'error' &&
      /render|Policy/.test(message.text()) &&
      errors.push(message.text()),
  );

  await page.goto('/#/gallery');
  await expect(page.getByRole('alertdialog')).toContainText('Some entries of your photo list');
  await button(page, 'OK').click();
  await expect(page.getByText('Originals · 3 photos')).toBeVisible();
  await page
    .getByRole('button', { name: /^Photo from/ })
    .first()
    .click();
  await button(page, 'Back').click();
  await importPicture(page);
  await page.getByText('Originals · 4 photos').waitFor();
  await page.reload();
  await expect(page.getByText('Originals · 4 photos')).toBeVisible();
  // The message about damaged entries came with the first opening and must not return after the
  // reload, though the dialog for deleting still mentions the damaged list.
  await expect(page.getByRole('alertdialog')).toHaveCount(0);
  await page.evaluate(() => location.assign('#/settings'));
  await page.getByRole('button', { name: 'Delete Local App Data' }).click();
  await expect(page.getByRole('alertdialog')).toContainText('4 photos');
  await expect(page.getByRole('alertdialog')).toContainText('your damaged photo list');
  expect(errors).toEqual([]);
});

test('the page refuses injected scripts and requests to other hosts', async ({ page }) => {
  const response = await page.goto('/');
  const tag = page.locator('meta[http-equiv="Content-Security-Policy"]');
  await expect(tag).toHaveAttribute(
    'content',
    response?.headers()['content-security-policy'] ?? '',
  );
  await page.evaluate(() => {
    const refused = new Set<string>();
    document.addEventListener('securitypolicyviolation', ({ effectiveDirective }) => {
      refused.add(effectiveDirective);
      // Sorted, so the result does not depend on which of the two refusals is reported first.
      document.body.dataset.refused = [...refused].sort().join();
    });
    document.body.append(Object.assign(document.createElement('script'), { text: 'alert(1)' }));
    new Image().src = 'http://127.0.0.1:9/photo.jpg';
  });
  await expect(page.locator('body')).toHaveAttribute('data-refused', 'img-src,script-src-elem');
});

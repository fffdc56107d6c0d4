import { expect, test } from '@playwright/test';
import { button, importPicture } from './gallery.ts';

test('a full disk keeps the old photos, and the user hears of it', async ({ page, context }) => {
  await page.goto('/');
  await button(page, 'Gallery').click();
  await importPicture(page);
  await page.getByText('1 photo').waitFor();
  const cdp = await context.newCDPSession(page);
  const origin = new URL(page.url()).origin;
  await importPicture(page, () =>
    cdp.send('Storage.overrideQuotaForOrigin', { origin, quotaSize: 1 }),
  );
  const notice = page.getByRole('alertdialog');
  await expect(notice).toContainText('Storage Full');
  await page.reload();
  await expect(page.getByText('1 photo')).toBeVisible();

  await cdp.send('Storage.overrideQuotaForOrigin', { origin });
  await page.reload();
  await page.getByText('1 photo').waitFor();
  await expect(notice).toBeHidden();
  await importPicture(page);
  await expect(page.getByText('2 photos')).toBeVisible();
});

test('a browser that writes files only in a worker keeps photos too', async ({ page }) => {
  await page.addInitScript(() => {
    Reflect.deleteProperty(FileSystemFileHandle.prototype, 'createWritable');
  });
  await page.goto('/');
  await button(page, 'Gallery').click();
  await importPicture(page);
  await page.getByText('1 photo').waitFor();
  await page.reload();
  await expect(page.getByText('1 photo')).toBeVisible();
});

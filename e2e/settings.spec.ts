/*
 * Checks in a real browser how the app handles its language and watermark settings. Each test
 * starts from a fresh page, changes a setting as a user would, and then looks at the headings, the
 * lang attribute of the page or the requests for dictionary files. Reloads show what is stored,
 * and routes on the Japanese dictionary make it fail or arrive late.
 */
import { expect, type Page, test } from '@playwright/test';
import { importPicture } from './gallery.ts';
import { button } from './locators.ts';

/**
 * The row has to be named in the language that is shown now, as in '语言' once Chinese is on. Its
 * name may be a part of the button's full name.
 */
async function chooseLanguage(page: Page, row: string, language: string) {
  await page.getByRole('button', { name: row }).click();
  await button(page, language).click();
}

// The worker fetches all files of the app for later; here only what the page itself asks for counts.
test.use({ serviceWorkers: 'block' });

test('a new language shows at once, on every open screen, and stays', async ({ page }) => {
  const dictionaries: string[] = [];
  page.on('request', (request) => {
    // An address with "assets/zh-CN-" yields 'zh-CN'. Any other file gives undefined and is not
    // counted.
    const language = /assets\/(ja|zh-CN)-/.exec(request.url())?.[1];
    if (language) dictionaries.push(language);
  });
  await page.goto('/');
  await button(page, 'Settings').click();
  await page.getByText('Follow System (English)').waitFor();
  // The English text is on screen by now, so an empty list means that English needed neither of
  // the two dictionaries.
  expect(dictionaries).toEqual([]);

  await chooseLanguage(page, 'Language', '简体中文');
  await expect(page.getByRole('heading', { name: '设置' })).toBeVisible();
  await expect(page.locator('html')).toHaveAttribute('lang', 'zh-CN');
  expect(dictionaries).toEqual(['zh-CN']);
  await button(page, '返回').click();
  await expect(page.getByRole('heading', { name: '需要相机权限' })).toBeVisible();

  // A reload drops all that is in memory, so Chinese texts after it can only come from a stored
  // choice.
  await page.reload();
  await expect(button(page, '去相册看看')).toBeVisible();
  await button(page, '设置').click();
  await chooseLanguage(page, '语言', 'English');
  await expect(page.getByRole('heading', { name: 'Settings' })).toBeVisible();
  await expect(page.locator('html')).toHaveAttribute('lang', 'en');
});

test('photos of a gallery that is open already are named in the new language', async ({ page }) => {
  await page.goto('/#/gallery');
  await importPicture(page);
  await page.getByRole('button', { name: 'Photo from' }).waitFor();
  // Changing only the hash keeps the document and its scripts alive. A full load would build the
  // gallery anew and prove nothing about one that is open.
  await page.evaluate(() => location.assign('#/settings'));
  await chooseLanguage(page, 'Language', '简体中文');
  await button(page, '返回').click();
  await expect(page.getByRole('button', { name: '的照片，原色' })).toBeVisible();
});

test('a language that cannot be fetched changes nothing and says so', async ({ page }) => {
  await page.route('**/assets/ja-*.js', (route) => route.abort());
  await page.goto('/');
  await button(page, 'Settings').click();
  await chooseLanguage(page, 'Language', '日本語');
  await expect(page.getByRole('status')).toHaveText('Language not available offline');
  await expect(page.getByText('Follow System (English)')).toBeVisible();
});

test('the language that was chosen last stays when an earlier one loads late', async ({ page }) => {
  let answer = () => {};
  const answered = new Promise<void>((resolve) => {
    answer = resolve;
  });
  await page.route('**/assets/ja-*.js', (route) => answered.then(() => route.continue()));
  await page.goto('/#/settings');
  // Listening starts before the click, or the request could be gone already. Awaiting it here
  // would block the click that causes it.
  const asked = page.waitForRequest('**/assets/ja-*.js');
  await chooseLanguage(page, 'Language', '日本語');
  await chooseLanguage(page, 'Language', '简体中文');
  await expect(page.getByRole('heading', { name: '设置' })).toBeVisible();
  answer();
  // This import waits for the app's own, because the browser loads a script only once.
  await page.evaluate((address) => import(address), (await asked).url());
  // The same heading counts again because only now has the late Japanese dictionary had its chance
  // to replace the Chinese one.
  await expect(page.getByRole('heading', { name: '设置' })).toBeVisible();
});

test('open screens follow the system language, and so do those opened later', async ({ page }) => {
  await page.goto('/#/settings');
  await page.getByText('Follow System (English)').waitFor();
  await page.evaluate(() => {
    // An own property hides the browser's getter. The browser sends no event for this, so the next
    // line does.
    Object.defineProperty(navigator, 'language', { value: 'ja-JP' });
    dispatchEvent(new Event('languagechange'));
  });
  await expect(page.getByRole('heading', { name: '設定', exact: true })).toBeVisible();
  await expect(page.locator('html')).toHaveAttribute('lang', 'ja');
  await page.evaluate(() => location.assign('#/licenses'));
  await expect(page.getByRole('heading', { name: 'ライセンス', exact: true })).toBeVisible();
});

test('the watermark stays as it was set', async ({ page }) => {
  await page.goto('/');
  await button(page, 'Settings').click();
  await page.getByRole('switch', { name: 'Show Date' }).click();
  await page.getByRole('textbox').fill('Ann & Ben');
  // The reload follows the typing directly, without leaving the field, so the text must be stored
  // by then.
  await page.reload();
  await expect(page.getByRole('switch', { name: 'Show Date' })).not.toBeChecked();
  await expect(page.getByRole('switch', { name: 'Show Mascot' })).toBeChecked();
  await expect(page.getByRole('textbox')).toHaveValue('Ann & Ben');
});

test.describe('on a Japanese device', () => {
  // The locale holds before the first script runs, so no change event is involved here.
  test.use({ locale: 'ja-JP' });

  test('the first text is Japanese', async ({ page }) => {
    await page.goto('/');
    await expect(button(page, 'ギャラリーを開く')).toBeVisible();
    await expect(page.locator('html')).toHaveAttribute('lang', 'ja');
  });
});

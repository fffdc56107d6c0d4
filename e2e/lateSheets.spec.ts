import { expect, test } from '@playwright/test';
import { openGallery, tile } from './coloredPhotos.ts';
import { button } from './locators.ts';

// It would fetch the code past the route.
test.use({ serviceWorkers: 'block' });

/** The file with the sheet's code, how many photos are selected, the sheet's button, and the one that is pressed next. */
const CASES = [
  ['ShareSheet', 0, 'Share', 'Edit'],
  ['ShareSheet', 0, 'Share', 'Delete Photo'],
  ['SelectionOutputs', 1, 'Share 1 selected photo', 'Print'],
  ['photobook', 2, 'Create photo book', 'Delete 2 selected photos'],
] as const;

for (const [code, selected, asksForSheet, next] of CASES)
  test(`"${asksForSheet}", then "${next}": a sheet whose code comes late stays away`, async ({
    page,
  }) => {
    let answer = () => {};
    const answered = new Promise<void>((resolve) => {
      answer = resolve;
    });
    const address = `**/assets/${code}-*.js`;
    await page.route(address, (route) => answered.then(() => route.continue()));
    const request = page.waitForRequest(address);
    await openGallery(page, 'rgb');
    if (selected > 0) await button(page, 'Select').click();
    for (let place = 0; place < Math.max(1, selected); place++) await tile(page, place).click();
    await button(page, asksForSheet).click();
    await button(page, next).click();
    const cancel = button(page, 'Cancel').last();
    const isQuestion = next.startsWith('Delete');
    if (isQuestion) await cancel.click({ trial: true });
    else await expect(page).toHaveURL(/edit|print/);

    answer();
    // This import waits for the app's own, because the browser loads a script only once.
    await page.evaluate((url) => import(url), (await request).url());
    if (isQuestion) await cancel.click();
    else await page.goBack();
    // A sheet would cover the button.
    await button(page, next).click({ trial: true, timeout: 15_000 });
  });

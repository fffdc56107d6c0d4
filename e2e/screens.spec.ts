/*
 * Drives a small app of stacked screens in a real browser and checks that the app's own stack and
 * the browser's history stay in step. Tests leave a screen by the browser's back, by the app's
 * "Back" button or by a changed address, then read the level 1 heading to learn what is on top.
 * Several end with one more step back, because an entry too many or too few in the history shows
 * only then. Where the history is slowed down, this happens after the page has opened, and the
 * test lets it settle before looking at the result.
 */
import { expect, type Page, test } from '@playwright/test';
import { button } from './locators.ts';
import { historySettles, pressBackWithNextClick, slowDownHistory } from './slowHistory.ts';

// The small app in pages/screens.tsx: Home, List, Card.
const open = (page: Page, address = '') => page.goto(`/pages/screens.html${address}`);
const heading = (page: Page, name: string) => page.getByRole('heading', { name, level: 1 });

test('back, forward and reload find the screens as they were left', async ({ page }) => {
  await open(page);
  await button(page, 'Open list').click();
  await button(page, 'Card 40').click();
  await button(page, 'Next card').click();
  await expect(heading(page, 'Card 41')).toBeVisible();
  await page.reload();
  await expect(heading(page, 'Card 41')).toBeVisible();
  // One step back from Card 41 reaches the list and not Card 40, so "Next card" has to change the
  // current entry instead of adding one.
  await page.goBack();
  await expect(heading(page, 'List')).toBeVisible();
  await page.goForward();
  await expect(heading(page, 'Card 41')).toBeVisible();
  await button(page, 'Back').click();
  await button(page, 'Back').click();
  await expect(heading(page, 'Home')).toBeVisible();
  await expect(page).toHaveURL(/#\/$/);
});

test('going back keeps the scrolling and the focus', async ({ page }) => {
  await open(page);
  await button(page, 'Open list').click();
  await button(page, 'Card 40').focus();
  await page.keyboard.press('Enter');
  await expect(heading(page, 'Card 40')).toBeVisible();
  await expect(page.locator(':focus')).toHaveAccessibleDescription('Card 40');
  await page.goBack();
  // The card was opened from the keyboard, so this button had the focus when the list was left.
  // Focus alone would not prove that the scroll position came back, hence the check of the
  // viewport as well.
  await expect(button(page, 'Card 40')).toBeFocused();
  await expect(button(page, 'Card 40')).toBeInViewport();
});

test('a link opens its screen above those that lead to it', async ({ page }) => {
  await open(page, '#/card/7');
  await expect(heading(page, 'Card 7')).toBeVisible();
  // The visit began at the card's own address, yet List and Home must lie below it, so the app has
  // to put them there itself.
  await button(page, 'Back').click();
  await expect(heading(page, 'List')).toBeVisible();
  await button(page, 'Back').click();
  await expect(heading(page, 'Home')).toBeVisible();
  // In a running app a new address adds just its own screen, so one step back from Card 8 is Home,
  // without List between them.
  await page.evaluate(() => {
    location.hash = '#/card/8';
  });
  await expect(heading(page, 'Card 8')).toBeVisible();
  await page.goBack();
  await expect(heading(page, 'Home')).toBeVisible();
});

test('unsaved work is asked about, however the screen is left', async ({ page }) => {
  await open(page);
  await button(page, 'Open list').click();
  await button(page, 'Card 3').click();
  await page.getByLabel('Caption').fill('Lake');
  // The second round also proves that the first refusal left the history whole: the card is still
  // on top and can ask again.
  for (const leave of [() => page.goBack(), () => button(page, 'Back').click()]) {
    await leave();
    await expect(page.getByRole('alertdialog', { name: 'Save changes?' })).toBeVisible();
    await page.goBack(); // closes the question, not the screen
    await expect(page.getByRole('alertdialog')).toHaveCount(0);
    await expect(page.getByLabel('Caption')).toHaveValue('Lake');
  }
  // Two screens back at once, over the guarded one.
  await page.evaluate(() => history.go(-2));
  // The answer applies to the whole jump, from Card over List to Home, and not just to one step of
  // it.
  await button(page, 'Discard').click();
  await expect(heading(page, 'Home')).toBeVisible();
});

/** The browser gets the second press before the page has heard of the first. */
const pressBackTwice = (page: Page) =>
  page.evaluate(() => {
    history.back();
    history.back();
  });

test('two quick presses of "back" close one thing, and the history still fits the screen', async ({
  page,
}) => {
  await open(page);
  await button(page, 'Open list').click();
  await button(page, 'Card 3').click();
  await page.getByLabel('Caption').fill('Lake');
  const question = page.getByRole('alertdialog', { name: 'Save changes?' });
  // The first press raises the question; the second may neither close it again nor leave the card.
  // The next pair closes the question and has to stop there too.
  await pressBackTwice(page);
  await expect(question).toBeVisible();
  await pressBackTwice(page);
  await expect(question).toHaveCount(0);
  await button(page, 'Back').click();
  await button(page, 'Discard').click();
  await expect(heading(page, 'List')).toBeVisible();
  // The address, and the step back after it, would give away a history entry left over from the
  // four presses.
  await expect(page).toHaveURL(/#\/list$/);
  await page.goBack();
  await expect(heading(page, 'Home')).toBeVisible();
});

test('two quick presses of "back" over a sheet, which would leave the app, close only the sheet', async ({
  page,
}) => {
  // Puts another page before the app in the history, so that the second press has somewhere
  // outside the app to go.
  await page.goto('/pages/gestures.html');
  await open(page);
  // The page before the app answers so late that the app can still keep the browser here.
  await page.route('**/gestures.html', () => {});
  await button(page, 'Open sheet').click();
  await expect(page.getByRole('dialog')).toBeVisible();
  await pressBackTwice(page);
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await button(page, 'Open list').click();
  await button(page, 'Back').click();
  await expect(heading(page, 'Home')).toBeVisible();
});

test('"back" while an answer fades does not undo it, however slow the browser is', async ({
  page,
}) => {
  await open(page);
  await slowDownHistory(page);
  await button(page, 'Open list').click();
  await button(page, 'Card 3').click();
  await page.getByLabel('Caption').fill('Lake');
  await button(page, 'Back').click();
  // Has to be set up before the click on "Discard", since the press is meant to come together with
  // that click.
  await pressBackWithNextClick(page);
  await button(page, 'Discard').click();
  await historySettles(page);
  await expect(heading(page, 'List')).toBeVisible();
  await expect(page).toHaveURL(/#\/list$/);
  await page.goBack();
  await expect(heading(page, 'Home')).toBeVisible();
});

test('two clicks on the app\'s own "Back" leave one screen, however slow the browser is', async ({
  page,
}) => {
  await open(page);
  await slowDownHistory(page);
  await button(page, 'Open list').click();
  await button(page, 'Card 3').click();
  // If both clicks counted, they would lead from Card over List to Home.
  await button(page, 'Back').dblclick();
  await historySettles(page);
  await expect(heading(page, 'List')).toBeVisible();
});

for (const [how, show] of [
  ['its button', (page: Page) => button(page, 'Open list').click()],
  ['its address', (page: Page) => page.evaluate(() => location.assign('#/list'))],
] as const) {
  test(`a prepared screen waits out of sight, and ${how} shows it as it is`, async ({ page }) => {
    await open(page);
    await page.evaluate(() => {
      (globalThis as unknown as typeof import('./pages/screens.tsx')).pages.preload('List');
    });
    const list = page.locator('[data-name=List]');
    await expect(list).toHaveAttribute('data-state', 'ready');
    await expect(list).toBeHidden();
    // Marks the element itself: a screen built anew on opening would lack the mark, and the count
    // below rules out a second copy beside it.
    await list.evaluate((element) => element.setAttribute('data-same', ''));
    await show(page);
    await expect(list).toBeVisible();
    await expect(list).toHaveAttribute('data-same');
    await expect(list).toHaveCount(1);
  });
}

test('a sheet has no words to select but those in its text fields', async ({ page }) => {
  await open(page);
  await button(page, 'Open sheet').click();
  const selected = () => page.evaluate(() => String(getSelection()));
  // A double click selects the word under it, so the same gesture tries both the heading and the
  // text field.
  await page.getByRole('heading', { name: 'First sheet' }).dblclick();
  expect(await selected()).toBe('');
  await page.getByRole('textbox', { name: 'Name' }).dblclick();
  expect(await selected()).toBe('Ann');
});

test('screens can follow each other faster than the browser', async ({ page }) => {
  await open(page);
  await page.evaluate(async () => {
    const { pages } = globalThis as unknown as {
      pages: typeof import('./pages/screens.tsx').pages;
    };
    // No call here waits for the one before. Home, List, Card 1 shrinks to Home, List by the pop,
    // and Card 2 goes on top, so two steps back must reach Home. The pop is awaited last, to keep
    // the test from looking while it is still under way.
    pages.push('List');
    pages.push('Card', { id: '1' });
    const popped = pages.pop();
    pages.push('Card', { id: '2' });
    await popped;
  });
  await expect(heading(page, 'Card 2')).toBeVisible();
  await page.goBack();
  await expect(heading(page, 'List')).toBeVisible();
  await page.goBack();
  await expect(heading(page, 'Home')).toBeVisible();
});

test('stacked dialog buttons end with the one that cancels, which has the focus', async ({
  page,
}) => {
  await page.goto('/pages/screens.html');
  await page.getByRole('button', { name: 'Choose' }).click();
  const buttons = page.getByRole('alertdialog').getByRole('button');
  await expect(buttons).toHaveText(['Next question', 'Share', 'Later']);
  await expect(buttons.last()).toBeFocused();
});

/*
 * Drives the camera screen in a real browser, with staged cameras standing in for the device's
 * own, and checks its layout, its touch and keyboard handling, and its way out of a refused
 * permission. A test stages the cameras first and opens the page after that. Most then wait for
 * the live picture, and for the splash to go, before they act. The layout tests compare rounded
 * boxes with fixed numbers, or ask the browser which element lies at the middle of a control. The
 * wait between steps is mostly done by retrying expectations and not by pauses.
 */
import { expect, type Locator, type Page, test } from '@playwright/test';
import { button, middleOf } from './locators.ts';
import { stage } from './stage.ts';
import { touch, transform } from './touch.ts';

const everything = { zoom: { min: 0.5, max: 4 }, torch: true, exposure: true, together: true };

/**
 * The order matters to the test that walks through these: the last three are wider than high, and
 * the tray of looks is expected to be closed once they have been shown.
 */
const WINDOWS = [
  [360, 640],
  [390, 844],
  [844, 390],
  [1194, 834],
  [1920, 1080],
] as const;

/** Opens the camera of a well equipped phone. */
async function openCamera(page: Page) {
  await stage(page, everything);
  await page.goto('/');
  await expect(page.locator('video')).toBeVisible();
  // It lies over the camera, and would get the touches.
  await expect(page.locator('#splash')).toHaveCount(0);
}

/** Left, top, width and height of a control, in whole pixels. */
async function box(page: Page, name: string | RegExp) {
  const place = await page.getByRole('button', { name }).first().boundingBox();
  // A control that is in the page but not visible has no box. The error then names the control,
  // which a failed comparison of numbers would not.
  if (!place) throw new Error(`No ${name}`);
  return [place.x, place.y, place.width, place.height].map(Math.round);
}

/**
 * The frame is found two levels above the video element. Without a box each edge becomes NaN,
 * which equals none of the expected numbers, so a missing frame fails the test.
 */
async function viewfinder(page: Page) {
  const place = await page.locator('video').locator('xpath=../..').boundingBox();
  return [place?.x, place?.y, place?.width, place?.height].map((edge) => Math.round(edge ?? NaN));
}

test.describe('every control has its place', () => {
  test('on a phone', async ({ page }) => {
    await openCamera(page);
    // The numbers fit a window 390 wide: 6 + 378 + 6 is 390, and the shutter's middle is 159 + 36
    // = 195, half of that.
    expect(await viewfinder(page)).toEqual([6, 213, 378, 378]);
    expect(await box(page, 'Take photo')).toEqual([159, 753, 72, 72]);
    expect(await box(page, 'Open photo gallery')).toEqual([36, 763, 52, 52]);
    expect(await box(page, 'Switch camera')).toEqual([302, 763, 52, 52]);
    expect(await box(page, 'Open settings')).toEqual([326, 10, 44, 44]);
    expect((await box(page, /^Filter/))[1]).toBe(680);
  });

  test('on a phone on its side', async ({ page }) => {
    await page.setViewportSize({ width: 844, height: 390 });
    await openCamera(page);
    // The button's name tells the present ratio, and a click moves on to the next one. Two clicks
    // lead from 1:1 through 4:5 to 3:4, which lies on its side here: 488 x 366 is 4:3.
    await button(page, 'Change photo ratio, 1:1').click();
    await button(page, 'Change photo ratio, 4:5').click();
    const [left = 0, top, width = 0, height] = await viewfinder(page);
    expect([top, width, height]).toEqual([12, 488, 366]);
    for (const name of ['Take photo', 'Open settings', /^Self timer/])
      expect((await box(page, name))[0]).toBeGreaterThan(left + width);
  });

  test('on a tablet', async ({ page }) => {
    await page.setViewportSize({ width: 1194, height: 834 });
    await openCamera(page);
    expect(await viewfinder(page)).toEqual([220, 104, 642, 642]);
    expect(await box(page, 'Show camera tip')).toEqual([58, 389, 104, 72]);
    // The four tools span the picture exactly: the first starts at 220, and the last ends at 806 +
    // 56 = 862, which is 220 + 642.
    expect(await box(page, 'Level guide')).toEqual([220, 757, 56, 56]);
    expect(await box(page, 'Grid')).toEqual([340, 757, 56, 56]);
    expect(await box(page, 'Exposure lock')).toEqual([686, 757, 56, 56]);
    expect(await box(page, /^Self timer/)).toEqual([806, 757, 56, 56]);
    expect(await box(page, 'Take photo')).toEqual([1090, 389, 72, 72]);
    // The looks are always in reach here.
    await button(page, 'Blue Hour').click();
    await expect(button(page, 'Blue Hour')).toHaveAttribute('aria-pressed', 'true');
  });
});

/** The names of the visible controls whose centre is outside the window or under something else. */
const coveredControls = (page: Page) =>
  page.locator('[data-state=top] main button:visible').evaluateAll((controls) =>
    controls.flatMap((control) => {
      // The looks lie in a strip that scrolls, so one beyond its edge is not covered, merely out
      // of view. It is brought in before it is measured, because scrolling changes its box.
      if (control.closest('[aria-label=Filter]'))
        control.scrollIntoView({ block: 'nearest', inline: 'nearest' });
      const { x, y, width, height } = control.getBoundingClientRect();
      // A control of 52 x 52 at (36, 763) is probed at (62, 789). An icon inside the control
      // counts as a hit. Outside the window the browser finds no element, which counts as a miss.
      const isHit = control.contains(document.elementFromPoint(x + width / 2, y + height / 2));
      return isHit ? [] : [control.ariaLabel ?? control.textContent];
    }),
  );

test('every control can be hit in every window, ratio and mode', async ({ page }) => {
  // Triples the time limit: 5 windows with 3 ratios are 15 checks, and they are run for six states
  // of the screen, 90 in all.
  test.slow();
  await stage(page, { ...everything, still: true });
  await page.goto('/');
  // The event goes straight to the button, without the checks of a real click. A covered control
  // can therefore still be pressed, and it is the poll that reports it by name.
  const press = (name: string | RegExp) =>
    page.getByRole('button', { name }).dispatchEvent('click');
  async function checkWindowsAndRatios(mode: string) {
    for (const [width, height] of WINDOWS) {
      await page.setViewportSize({ width, height });
      // The third press leads from 3:4 back to 1:1, so each window starts with the ratio that the
      // next press looks for.
      for (const ratio of ['1:1', '4:5', '3:4']) {
        await expect
          .poll(() => coveredControls(page), `${mode}, ${width} x ${height}, ${ratio}`)
          .toEqual([]);
        await press(`Change photo ratio, ${ratio}`);
      }
    }
    // Back to an upright phone, so that the next mode is entered from the same layout whatever
    // window came last.
    await page.setViewportSize({ width: 390, height: 844 });
  }
  await expect(button(page, '2x')).toBeVisible();
  await checkWindowsAndRatios('single');
  await press(/^Filter/);
  await checkWindowsAndRatios('tray open');
  // The wide windows came last, and they close the tray.
  await expect(button(page, 'Close')).toBeHidden();
  await press('Turn on dual camera');
  await expect(page.locator('video')).toHaveCount(2);
  // These names only label a failure. It is the press on LAYOUT after each round that changes the
  // arrangement.
  for (const layout of ['inset', 'side by side', 'stacked']) {
    await checkWindowsAndRatios(layout);
    await press('LAYOUT');
  }
  await page.evaluate(() => stagedCameras.unplug());
  await button(page, 'OK').click();
  await expect(page.getByText('Waiting for rear photo')).toBeVisible();
  await checkWindowsAndRatios('sequential');
});

test('on iOS the live picture shows around the viewfinder, for the rear camera alone', async ({
  page,
}) => {
  // The blur turns itself off when frames are late, as they are on a busy machine.
  await page.addInitScript(() => {
    // The original function is kept before it is replaced, as the new one still needs it for real
    // frames. Callbacks are told the times 1, 2, 3 and so on, so frames seem a millisecond apart
    // however slow the machine is.
    const request = requestAnimationFrame;
    let time = 0;
    globalThis.requestAnimationFrame = (callback) => request(() => callback(++time));
  });
  await stage(page, { ...everything, still: true });
  await page.goto('/?os=ios');
  const blur = page.locator('[data-blur] canvas');
  // Reads the alpha of one pixel: 0 while nothing is drawn there, 255 once the copy of the live
  // picture covers it.
  const opacityOfCopy = (canvas: HTMLCanvasElement) =>
    canvas.getContext('2d')?.getImageData(9, 9, 1, 1).data[3];
  await expect.poll(() => blur.evaluate(opacityOfCopy)).toBe(255);
  await button(page, 'Switch camera').click();
  // The 2x pill goes when the other camera is in use, so this waits for the switch before the blur
  // is looked for.
  await expect(button(page, '2x')).toBeHidden();
  await expect(blur).toHaveCount(0);
});

test('the mascot has a tip, however the phone is held', async ({ page }) => {
  await openCamera(page);
  await button(page, 'Show camera tip').click();
  await expect(page.getByRole('status')).toContainText('little moment');
  await page.setViewportSize({ width: 844, height: 390 });
  await button(page, 'Show camera tip').click();
  await expect(page.getByRole('status')).toContainText('ratio button');
});

test('all looks can be compared on the same picture, and the chosen one is seen at once', async ({
  page,
}) => {
  await openCamera(page);
  await button(page, 'Filter, Plain').click();
  const looks = page.getByRole('group', { name: 'Filter' });
  await expect(looks.getByRole('button')).toHaveCount(21);
  await expect(looks.locator('img')).toHaveCount(21);
  await button(page, 'Lomo LC-A').click();
  await button(page, 'Close').click();
  // The tray is closed by now, so the choice is read from the name of the filter button.
  await expect(button(page, 'Filter, Lomo LC-A')).toBeVisible();
});

test('the pictures of the mascot and the looks cannot be dragged away', async ({ page }) => {
  await openCamera(page);
  await button(page, 'Filter, Plain').click();
  // The listener leaves a mark on the body, since the event itself is over before the test could
  // look for it.
  await page.evaluate(() => {
    addEventListener('dragstart', () => document.body.setAttribute('data-dragged', ''));
  });
  for (const name of ['Show camera tip', 'Lomo LC-A']) {
    // Hovering scrolls a look into view. The raw mouse moves below do not scroll, so the middle is
    // measured only after this.
    await button(page, name).hover();
    const { x, y } = await middleOf(button(page, name).locator('img'));
    await page.mouse.move(x, y);
    await page.mouse.down();
    await page.mouse.move(x + 20, y + 20, { steps: 5 });
    await page.mouse.up();
    await expect(page.locator('[data-dragged]')).toHaveCount(0);
  }
});

test('the first key press reaches the shutter', async ({ page }) => {
  await openCamera(page);
  await page.keyboard.press('Tab');
  await expect(button(page, 'Take photo')).toBeFocused();
});

test('Space takes a photo after a click on a tool, and presses the tool that the keys have reached', async ({
  page,
}) => {
  await openCamera(page);
  const grid = button(page, 'Grid');
  await grid.click();
  await page.keyboard.press('Space');
  await expect(button(page, 'Open photo gallery').locator('canvas')).toBeVisible();
  // Still pressed after one click and one Space: the key went to the shutter and did not turn the
  // grid off again. Further down the grid is reached with Tab, and there Space does turn it off.
  await expect(grid).toHaveAttribute('aria-pressed', 'true');
  await button(page, 'Level guide').focus();
  await page.keyboard.press('Tab');
  await page.keyboard.press('Space');
  await expect(grid).toHaveAttribute('aria-pressed', 'false');
});

test('the keys lead from the filter button into the tray of looks and back', async ({ page }) => {
  await openCamera(page);
  await button(page, 'Filter, Plain').press('Enter');
  await page.keyboard.press('Tab');
  await expect(button(page, 'Close')).toBeFocused();
  await page.keyboard.press('Tab');
  // The group of looks is one stop for Tab. The arrow moves from the first look to the second and
  // chooses it at once, and the next Tab leaves the group instead of reaching a third look.
  await page.keyboard.press('ArrowRight');
  const chosen = page.getByRole('group', { name: 'Filter' }).getByRole('button').nth(1);
  await expect(chosen).toBeFocused();
  await expect(chosen).toHaveAttribute('aria-pressed', 'true');
  const name = (await chosen.getAttribute('aria-label')) as string;
  await expect(page.getByRole('paragraph').filter({ hasText: name })).toBeVisible();
  await page.keyboard.press('Tab');
  await expect(button(page, 'Show camera tip')).toBeFocused();
  await page.keyboard.press('Escape');
  await expect(button(page, `Filter, ${name}`)).toBeFocused();
});

test('a pinch on the live picture, or on the pills that lie on it, does not zoom the page', async ({
  page,
}) => {
  await page.setViewportSize({ width: 360, height: 640 });
  await openCamera(page);
  const scaleAfterPinch = async (target: Locator) => {
    const spread = { move: { x: 0, y: 0 }, scale: 4, angle: 0, radius: 20 };
    await touch(page, transform(await middleOf(target), spread));
    return page.evaluate(() => visualViewport?.scale);
  };
  // The two pinches that must leave the scale at 1 come first, because the last one really zooms
  // the page and it is not reset.
  expect(await scaleAfterPinch(page.locator('video'))).toBe(1);
  expect(await scaleAfterPinch(button(page, '1x'))).toBe(1);
  // The same pinch zooms elsewhere.
  expect(await scaleAfterPinch(button(page, 'Take photo'))).toBeGreaterThan(1);
});

test('the two pictures of dual mode are arranged by touch and by keys', async ({ page }) => {
  await openCamera(page);
  await button(page, 'Turn on dual camera').click();
  const inset = page.locator('video').nth(1).locator('..');
  // Judges the second picture by its left and top edges: 195 is half of the window's width of 390,
  // so an edge at 6 is on the left.
  const place = async () => {
    const { x = 0, y = 0, width = 0 } = (await inset.boundingBox()) ?? {};
    return { side: x < 195 ? 'left' : 'right', height: y < 400 ? 'top' : 'bottom', width };
  };
  await expect.poll(place).toMatchObject({ side: 'right', height: 'top' });
  const { width } = await place();
  await page.mouse.move(300, 300);
  await page.mouse.down();
  await page.mouse.move(60, 560, { steps: 4 });
  await page.mouse.up();
  await expect.poll(place).toMatchObject({ side: 'left', height: 'bottom' });
  await button(page, 'Arrange the two pictures').press('ArrowUp');
  await page.keyboard.press('+');
  await expect.poll(place).toMatchObject({ side: 'left', height: 'top' });
  expect((await place()).width).toBeGreaterThan(width);
  // A double click gives the second picture the full width of the viewfinder, the 378 measured on
  // the phone above.
  await page.mouse.dblclick(200, 500);
  await expect.poll(async () => (await place()).width).toBe(378);
  await button(page, 'EXIT').press('Enter');
  await expect(button(page, 'Turn on dual camera')).toBeFocused();
});

test('a refused camera permission is explained, with the steps to allow it in this browser', async ({
  page,
}) => {
  await stage(page, { permission: 'prompt', answer: 'denied' });
  await page.goto('/');
  await button(page, 'Allow Camera Access').click();
  const dialog = page.getByRole('alertdialog');
  await expect(dialog).toContainText('Camera Access Needed');
  await dialog.getByRole('button', { name: 'Open Settings' }).click();
  const sheet = page.getByRole('dialog', { name: 'Allow the camera' });
  await expect(sheet.getByRole('listitem')).not.toHaveCount(0);
  // The new permission is set before the change is announced, so that whoever reacts to the
  // announcement already finds it granted.
  await page.evaluate(() => {
    stagedCameras.permission = 'granted';
    stagedCameras.changed();
  });
  // No tap needed: the camera runs as soon as it may.
  await expect(page.locator('video')).toBeVisible();
  await expect(sheet).toHaveCount(0);
});

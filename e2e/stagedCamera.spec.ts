/*
 * Drives the camera page in a browser with staged cameras, and checks what it stores and when
 * cameras run. The framing tests shrink the viewfinder and the stored photo to the same small grid
 * and compare the two by their mean difference, so a low number means that both were framed alike.
 * Staging has to come before the page opens, because it works through an init script. The helper
 * that takes photos reads them through captures in the page, so a test adds that module after
 * loading and before its first shot. Later tests change the cameras while the app runs and wait
 * for the live picture to return.
 */
import { expect, type Page, test } from '@playwright/test';
import sharp from 'sharp';
import { addModule, openWith } from './inPage/open.ts';
import { button } from './locators.ts';
import { photograph, restage, stage } from './stage.ts';
import { storedPhotos } from './storedData.ts';

const video = (page: Page) => page.locator('video');
/**
 * Pictures are compared at 24 × 24 pixels with four values each, 2304 numbers in all. At this size
 * fine detail hardly counts, but a wrong crop, turn or mirroring does.
 */
const GRID = 24;

/** What the viewfinder shows, as a small picture. */
async function seen(page: Page) {
  // The frame is two levels above the video element. With two cameras on, the frame of the first
  // video is the one that is measured, and it is compared with the combined picture.
  const box = await video(page).first().locator('xpath=../..').boundingBox();
  if (!box) throw new Error('No viewfinder');
  // Its corners are round.
  const clip = { x: box.x + 4, y: box.y + 4, width: box.width - 8, height: box.height - 8 };
  // The fit 'fill' ignores the ratio and stretches the view to the square grid, so a 4:5 view and
  // its photo can still be compared value by value.
  const { data } = await sharp(await page.screenshot({ clip }))
    .resize(GRID, GRID, { fit: 'fill' })
    .ensureAlpha()
    .raw()
    .toBuffer({ resolveWithObject: true });
  return [...data];
}

/**
 * The mean difference per value, on a scale from 0 to 255. Alpha counts too: between two opaque
 * pictures a quarter of the values differ by 0, which lowers the result. A value that is missing
 * in b counts as 0.
 */
const difference = (a: number[], b: number[]) =>
  a.reduce((sum, value, i) => sum + Math.abs(value - (b[i] ?? 0)), 0) / a.length;

const mirrored = (pixels: number[]) =>
  Array.from({ length: GRID }, (_, row) =>
    Array.from({ length: GRID }, (_, column) => {
      // Reads each row from its right end. Row 0, column 0 gives (0 + 23) * 4 = 92, the start of
      // the last pixel in that row; row 1, column 23 gives 24 * 4 = 96, the first pixel of the
      // next.
      const at = (row * GRID + GRID - 1 - column) * 4;
      return pixels.slice(at, at + 4);
    }),
  ).flat(2);

/** Takes a photo and waits until it is on the disk, with its composite if it is a dual one. */
async function shoot(page: Page) {
  // Returns the photos themselves, not their number. A failed read counts as an empty list, so the
  // polls below go on instead of failing.
  const count = () => page.evaluate(() => captures.readPhotos().catch(() => []));
  const before = (await count()).length;
  await button(page, 'Take photo').click();
  await expect.poll(async () => (await count()).length).toBe(before + 1);
  await expect
    .poll(async () => {
      // The newest photo comes first in the list. A dual photo is listed before its composite
      // exists, so a new entry alone is not enough; while there is no photo, the result is
      // undefined and the poll goes on.
      const [photo] = await count();
      return photo?.captureMode === 'single' || photo?.compositedPath;
    })
    .toBeTruthy();
  const [photo] = await count();
  if (!photo) throw new Error('No photo');
  // Only the pixels are shrunk to the grid. The width and height that come along are those of the
  // stored picture, which is why tests can expect sizes such as 1512.
  const picture = await page.evaluate(([path, size]) => captures.readPicture(path, size, size), [
    photo.compositedPath ?? photo.path,
    GRID,
  ] as const);
  return { photo, ...picture };
}

for (const [window, size] of Object.entries({
  phone: { width: 390, height: 844 },
  'landscape phone': { width: 844, height: 390 },
  desktop: { width: 1280, height: 800 },
}))
  test(`${window}: photos are stored as they were framed`, async ({ page }) => {
    test.slow();
    await page.setViewportSize(size);
    await stage(page, { still: true, together: true, zoom: { min: 0.5, max: 1 } });
    await page.goto('/');
    await expect(video(page)).toBeVisible();
    await addModule(page, 'captures');
    // The presses add up: the second step turns 2x on and it stays on, then each press of the
    // ratio button moves on to the next ratio. The first step presses nothing and takes the view
    // as the app opens it.
    const steps: [string, string | RegExp, number][] = [
      ['square', 'Grid', 1],
      ['zoomed', '2x', 1],
      ['4:5', /^Change photo ratio/, 0.8],
      ['3:4', /^Change photo ratio/, 0.75],
    ];
    for (const [what, press, ratio] of steps) {
      if (what !== 'square') await page.getByRole('button', { name: press }).click();
      // The view is captured once, without retries, so a picture that is still changing its size
      // would be compared with a finished photo.
      await page.waitForTimeout(300);
      const before = await seen(page);
      const { pixels, width, height } = await shoot(page);
      // In a landscape window the ratio is turned as well: 4:5 gives 1 / 0.8 = 1.25. One digit of
      // precision allows a deviation of less than 0.05.
      const shape = window === 'landscape phone' ? 1 / ratio : ratio;
      expect(width / height, what).toBeCloseTo(shape, 1);
      expect(difference(pixels, before), what).toBeLessThan(8);
    }
    await button(page, 'Switch camera').click();
    await expect(video(page)).toBeVisible();
    await page.waitForTimeout(300);
    const mirror = await seen(page);
    const front = await shoot(page);
    // The viewfinder shows the front camera mirrored, but the photo is stored unmirrored. The
    // second check shows that the two differ clearly; with a symmetrical picture, the first one
    // would prove nothing.
    expect(difference(front.pixels, mirrored(mirror)), 'front').toBeLessThan(8);
    expect(difference(front.pixels, mirror), 'front').toBeGreaterThan(15);

    await button(page, 'Turn on dual camera').click();
    // The inset layout is the one that dual mode starts with, so LAYOUT is pressed only for the
    // other two. Both videos must be there before the view is captured, or half of it could be
    // empty.
    for (const layout of ['inset', 'beside', 'below']) {
      await expect(video(page)).toHaveCount(2);
      if (layout !== 'inset') await button(page, 'LAYOUT').click();
      await page.waitForTimeout(300);
      const both = await seen(page);
      expect(difference((await shoot(page)).pixels, both), layout).toBeLessThan(10);
    }
  });

test('a camera with full-size photos stores them as framed, also at 2x', async ({ page }) => {
  await stage(page, { still: true, photo: { width: 2016, height: 1512 } });
  // Safari 17.0 does not have it.
  await page.addInitScript(() => Reflect.deleteProperty(AbortSignal, 'any'));
  await page.goto('/');
  await addModule(page, 'captures');
  // A square from a photo of 2016 × 1512 has the short side, 1512. At 2x half of that is left,
  // 756, so the zoomed photo is cropped and not enlarged again.
  for (const [step, size] of [
    ['1x', 1512],
    ['2x', 756],
  ] as const) {
    await button(page, step).click();
    await expect(button(page, 'Take photo')).toBeEnabled();
    const { pixels, width, height } = await shoot(page);
    expect([width, height]).toEqual([size, size]);
    expect(difference(pixels, await seen(page)), step).toBeLessThan(8);
  }
});

test.describe('without the worker that encodes photos', () => {
  // It would fetch the worker past the route.
  test.use({ serviceWorkers: 'block' });

  for (const [what, photo, size] of [
    ['video frames', undefined, 600],
    ['full-size photos', { width: 2016, height: 1512 }, 1512],
  ] as const)
    test(`${what} are stored all the same`, async ({ page }) => {
      // Counts the attempts to load the worker. Without a check that there were some, the test
      // would also pass when the pattern no longer matches and the worker runs as usual.
      let requests = 0;
      await page.route('**/encode.worker*', (route) => {
        requests++;
        return route.abort();
      });
      await stage(page, { still: true, photo });
      await page.goto('/');
      await addModule(page, 'captures');
      const { pixels, width } = await shoot(page);
      expect(requests).toBeGreaterThan(0);
      expect(width).toBe(size);
      expect(difference(pixels, await seen(page))).toBeLessThan(8);
    });
});

test.describe('an Android phone with its rotation locked', () => {
  test.use({ userAgent: 'Mozilla/5.0 (Linux; Android 14) Chrome/156 Mobile' });

  /** Rotates a picture counter-clockwise. */
  const turnedLeft = (pixels: number[]) =>
    Array.from({ length: GRID * GRID }, (_, i) => {
      // The right column becomes the top row. For i = 0 it reads pixel 23, the top right corner;
      // for i = 24, the start of the second row, it reads pixel 22.
      const at = ((i % GRID) * GRID + GRID - 1 - Math.floor(i / GRID)) * 4;
      return pixels.slice(at, at + 4);
    }).flat();

  test('takes upright landscape photos when it is held on its side', async ({ page }) => {
    await stage(page, { still: true });
    await page.goto('/');
    await addModule(page, 'captures');
    // Leaves the square format, because a square has the same ratio when it is turned and would
    // not show a wrong orientation.
    await button(page, 'Change photo ratio, 1:1').click();
    // Only the sensor event tells of the turn: the window keeps its size, as it does on a phone
    // with locked rotation.
    await page.evaluate(() =>
      dispatchEvent(new DeviceOrientationEvent('deviceorientation', { beta: 0, gamma: -85 })),
    );
    const rear = await shoot(page);
    expect([rear.width / rear.height, rear.photo.customAspectRatio]).toEqual([
      expect.closeTo(1.25, 1),
      1.25,
    ]);
    // The view on the screen is still upright, so it has to be turned before it matches the photo.
    expect(difference(rear.pixels, turnedLeft(await seen(page)))).toBeLessThan(10);
    await button(page, 'Switch camera').click();
    const front = await shoot(page);
    // The view is turned first and mirrored after that. The other order would give a picture that
    // is upside down in comparison.
    expect(difference(front.pixels, mirrored(turnedLeft(await seen(page))))).toBeLessThan(10);

    // Reads the rotation of the content inside a button, not of the button itself. Some controls
    // turn with the phone, while Grid and the self-timer are expected to stay as they are.
    const turnOf = (name: string | RegExp) =>
      page
        .getByRole('button', { name })
        .locator('svg, img, span')
        .first()
        .evaluate((content) => getComputedStyle(content).rotate);
    for (const name of ['Open settings', 'Change photo ratio, 4:5', 'Show camera tip'])
      expect(await turnOf(name), name).toBe('90deg');
    for (const name of ['Grid', /^Self timer/]) expect(await turnOf(name)).toBe('0deg');
  });
});

for (const together of [true, false])
  test(`250 random taps leave no camera running (${together ? 'true' : 'sequential'} dual)`, async ({
    page,
  }) => {
    test.slow();
    const errors: Error[] = [];
    page.on('pageerror', (error) => errors.push(error));
    await stage(page, {
      together,
      still: true,
      zoom: { min: 0.5, max: 4 },
      torch: true,
      exposure: true,
    });
    await page.goto('/');
    await expect(video(page)).toBeVisible();
    await page.evaluate(async () => {
      let seed = 23;
      const random = (below: number) => {
        // A fixed seed gives the same numbers in each run. The first is 23 * 48271 = 1110233, so
        // random(3) starts with 2. The products stay below 2^53 and are therefore exact.
        seed = (seed * 48271) % 2147483647;
        return seed % below;
      };
      const find = (selector: string) => [...document.querySelectorAll<HTMLElement>(selector)];
      for (let tap = 0; tap < 250; tap++) {
        const dialog = find('[role=alertdialog] button');
        const controls = find('[data-state=top] main button:not([aria-label=Filter] *)').filter(
          // The self-timer would block most other taps for seconds.
          ({ ariaLabel }) => !/settings|gallery|timer/.test(ariaLabel ?? ''),
        );
        // The controls that start and stop cameras get a third of the taps.
        const switches = controls.filter(({ ariaLabel }) => / camera$/.test(ariaLabel ?? ''));
        // An open dialog comes first, and its buttons get the taps until it is closed.
        const choices = dialog.length > 0 ? dialog : random(3) === 0 ? switches : controls;
        // This also stops the test when the turn falls to the switches and there are none. The
        // remainder by 0 would be NaN, and the tap would silently do nothing.
        if (choices.length === 0) throw new Error(`The camera has no controls at tap ${tap}`);
        choices[random(choices.length)]?.click();
        // Pauses of 0 to 79 ms let a tap come while the effect of an earlier one is still under
        // way.
        await new Promise((resolve) => setTimeout(resolve, random(80)));
      }
      location.hash = '#/gallery';
    });
    await expect.poll(() => page.evaluate(() => stagedCameras.running())).toEqual([]);
    // A dialog from the last taps may still be open, so the address changes and no button is pressed.
    await page.evaluate(() => location.assign('#/'));
    await expect(video(page)).toHaveCount(1);
    await expect.poll(() => page.evaluate(() => stagedCameras.running())).toHaveLength(1);
    expect(errors).toEqual([]);
  });

test('cameras that cannot run together take turns: two presses, one photo', async ({ page }) => {
  await stage(page);
  await page.goto('/');
  await button(page, 'Turn on dual camera').click();
  // Confirms the dialog that comes up because these cameras cannot run at the same time.
  await button(page, 'OK').click();
  await expect(page.getByText('Waiting for rear photo')).toBeVisible();
  await button(page, 'Take photo').click();
  await expect(page.getByText('Waiting for rear photo')).toBeHidden();
  await expect(button(page, 'Take photo')).toBeEnabled();
  await addModule(page, 'captures');
  // The first press above only took one half. This is the second press, and shoot waits until
  // exactly one more photo is listed and has its composite.
  expect((await shoot(page)).photo).toMatchObject({ captureMode: 'dual' });
  await expect(page.getByText('Waiting for rear photo')).toBeVisible();
});

test('a dual photo gets its combined picture at the next start, if the app was closed too early', async ({
  page,
}) => {
  await openWith(page, 'photos');
  // Writes the records directly, without the camera page: a dual photo that has no composite yet,
  // and a plain one that must not get any.
  await page.evaluate(
    ([rear, front]) =>
      photos.store([
        {
          picture: rear,
          secondaryPath: '/documents/Kestrovan/Captures/1.jpg',
          captureMode: 'dual',
          dualLayout: 'split-vertical',
        },
        { picture: front },
      ]),
    [photograph('coffee'), photograph('cat')] as const,
  );
  await stage(page);
  await page.goto('/');
  await expect.poll(async () => (await storedPhotos(page))[0]?.compositedPath).toBeTruthy();
  expect((await storedPhotos(page))[1]).not.toHaveProperty('compositedPath');
});

// Each row gives the staged trouble, the change that ends it, and the button that leads back, if
// one is needed.
for (const [trouble, given, mend, wayOut] of [
  ['asked', { permission: 'prompt' }, {}, 'Allow Camera Access'],
  ['blocked', { permission: 'denied' }, { permission: 'granted' }, ''],
  ['none', { back: '', front: '' }, { back: photograph('cat') }, ''],
  ['busy', { busy: true }, { busy: false }, 'Retry Camera'],
  ['without a picture', { dark: true }, { dark: false }, 'Retry Camera'],
] as const)
  test(`camera ${trouble}: its page leads back to a live picture, or to the gallery`, async ({
    page,
  }) => {
    await stage(page, given);
    await page.goto('/');
    await expect(button(page, 'Open Gallery')).toBeVisible();
    // Without a camera, the app opens the gallery by itself.
    if (trouble !== 'none') await button(page, 'Open Gallery').click();
    await expect(page.getByText('No Photos Yet')).toBeVisible();
    await page.goBack();
    await expect(button(page, 'Open Gallery')).toBeVisible();
    if (wayOut) await expect(button(page, wayOut)).toBeEnabled();
    // With a button to press, the browser sends no event, so only the press can bring the picture
    // back. Without one, the events alone have to do it.
    await restage(page, mend, !wayOut);
    if (wayOut) await button(page, wayOut).click();
    await expect(video(page)).toBeVisible();
  });

test('an unplugged camera is reported, and runs again as soon as it is plugged in', async ({
  page,
}) => {
  await stage(page);
  await page.goto('/');
  await expect(video(page)).toBeVisible();
  await page.evaluate(() => stagedCameras.unplug());
  await expect(button(page, 'Retry Camera')).toBeVisible();
  // The empty change leaves the settings as they are; only the browser's event tells the app to
  // try again. No button is pressed.
  await restage(page, {}, true);
  await expect(video(page)).toBeVisible();
});

test('the camera stops when its screen is left, and a photo that was being taken is kept', async ({
  page,
}) => {
  await stage(page);
  await page.goto('/');
  const running = () => page.evaluate(() => stagedCameras.running().length);
  await expect(video(page)).toBeVisible();
  expect(await running()).toBe(1);
  // The press and the change of address happen in one script, so the app gets no time in between
  // to finish the photo.
  await button(page, 'Take photo').evaluate((shutter: HTMLElement) => {
    shutter.click();
    location.hash = '#/gallery';
  });
  await expect(page.getByText('1 photo')).toBeVisible();
  await expect.poll(running).toBe(0);

  await page.goBack();
  await expect(video(page)).toBeVisible();
  const look = (state: DocumentVisibilityState) =>
    page.evaluate((visibility) => {
      // Sets the value on the document itself, because the test page is not really hidden. It must
      // be configurable, or the second call could not change it back.
      Object.defineProperty(document, 'visibilityState', { value: visibility, configurable: true });
      document.dispatchEvent(new Event('visibilitychange'));
    }, state);
  await look('hidden');
  await expect.poll(running).toBe(0);
  await look('visible');
  await expect.poll(running).toBe(1);
  await expect(video(page)).toBeVisible();
});

test('the self-timer waits three seconds, and is cancelled when the user leaves', async ({
  page,
}) => {
  await stage(page);
  await page.goto('/');
  await page.getByRole('button', { name: /^Self timer/ }).click();
  await page.keyboard.press('PageDown');
  await expect(page.getByText('2', { exact: true })).toBeVisible();
  await page.evaluate(() => {
    location.hash = '#/settings';
  });
  // This is longer than what is left of the countdown. A timer that was not cancelled would take
  // its photo now, and the gallery would show two at the end instead of one.
  await page.waitForTimeout(3000);
  await page.goBack();
  await expect(video(page)).toBeVisible();
  await page.keyboard.press('PageDown');
  await expect(page.getByText('1', { exact: true })).toBeVisible();
  await expect(button(page, 'Take photo')).toBeEnabled();
  await button(page, 'Open photo gallery').click();
  await expect(page.getByText('1 photo')).toBeVisible();
});

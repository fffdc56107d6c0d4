/*
 * Tests the app as Vite builds it for a distribution mode, and what it reports to a widget. The
 * first two tests get a build and its address from the serveBuild fixture; the update test then
 * puts a manifest into the very folder that is being served. The widget test needs no build of its
 * own: it places a bridge object in the page before the app starts, and collects in Node what the
 * app hands to it.
 */
import { mkdirSync, mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { test as base, expect } from '@playwright/test';
import { build, preview } from 'vite';
import { ANDROID_PACKAGE_NAME } from '../src/platform/addresses.ts';
import { importPicture } from './gallery.ts';
import { button } from './locators.ts';
import { stage } from './stage.ts';

/** `serveBuild` builds the app in another mode, and serves it for one test. */
const test = base.extend<{
  serveBuild: (mode: string) => Promise<{ address: string; outDir: string }>;
}>({
  // biome-ignore lint/correctness/noEmptyPattern: Playwright wants the pattern.
  serveBuild: async ({}, use) => {
    // A whole build runs inside the test, so its time limit is tripled.
    base.slow();
    const outDir = mkdtempSync(join(tmpdir(), 'vesklume-build-'));
    let server: Awaited<ReturnType<typeof preview>> | undefined;
    // `use` settles when the test has ended, so the lines after it are the cleanup. The server is
    // still undefined there if the test asked for no build.
    await use(async (mode) => {
      await build({ mode, logLevel: 'error', build: { outDir } });
      // Port 0 lets the system pick a free port, so tests that run side by side do not collide.
      server = await preview({ build: { outDir }, preview: { port: 0 } });
      return { address: server.resolvedUrls?.local[0] as string, outDir };
    });
    await server?.close();
    rmSync(outDir, { recursive: true });
  },
});

test('a "myapp" build starts nothing until the person agrees', async ({ page, serveBuild }) => {
  await stage(page, { still: true });
  await page.goto((await serveBuild('myapp')).address);
  await expect(page.getByRole('alertdialog')).toContainText('欢迎使用岚册（Vesklume）');
  await button(page, '《隐私政策》').click();
  await expect(page.getByRole('dialog', { name: '隐私政策' })).toContainText('照片');
  await button(page, '返回').click();
  await button(page, '不同意并退出').click();
  await expect(page.getByRole('alert')).toContainText('已退出岚册');
  const activity = await page.evaluate(async () => [
    ...stagedCameras.running(),
    ...(await navigator.serviceWorker.getRegistrations()),
  ]);
  expect(activity).toEqual([]);

  await page.reload();
  await button(page, '同意并继续').click();
  await expect(button(page, 'Take photo')).toBeVisible();
  await page.reload();
  await expect(button(page, 'Take photo')).toBeVisible();
});

test('a "free" build offers an update by itself', async ({ page, serveBuild }) => {
  const { address, outDir } = await serveBuild('free');
  const downloadUrl = `${address}downloads/vesklume-free-9.0.0.apk?v=90000`;
  const manifest = {
    schemaVersion: 1,
    platform: 'android',
    channel: 'free',
    packageName: ANDROID_PACKAGE_NAME,
    versionCode: 90000,
    versionName: '9.0.0',
    downloadUrl,
    notes: { en: 'New film looks.', 'zh-CN': '新滤镜' },
  };
  // The manifest is added after serveBuild has returned, because the build writes to the same
  // folder.
  mkdirSync(join(outDir, 'updates'));
  writeFileSync(join(outDir, 'updates/android-free.json'), JSON.stringify(manifest));

  await page.goto(address);
  const dialog = page.getByRole('alertdialog', { name: 'Update available' });
  await expect(dialog).toContainText('9.0.0 (90000) New film looks.', { timeout: 40_000 });
  // Listens before the click, or a popup that opens at once would be missed.
  const opening = page.waitForEvent('popup');
  await button(page, 'Download').click();
  await (await opening).waitForURL(downloadUrl);

  // Only the download address differs from the manifest that was offered above, so the refusal
  // must come from that.
  writeFileSync(
    join(outDir, 'updates/android-free.json'),
    JSON.stringify({ ...manifest, downloadUrl: 'https://example.org/a.apk' }),
  );
  await button(page, 'Settings').click();
  await page.getByRole('button', { name: 'Check for updates' }).click();
  await expect(page.getByRole('alertdialog')).toContainText('Unable to check for updates');
});

test('a device with a widget gets a snapshot whenever it changes', async ({ page }) => {
  const snapshots: { photo: object | null }[] = [];
  await page.exposeFunction('sync', (snapshot: { photo: object | null }) =>
    snapshots.push(snapshot),
  );
  await page.addInitScript(
    'globalThis.VesklumeWidgetSync = { sync: (snapshot) => sync(snapshot) }',
  );
  await page.goto('/?os=ios#/gallery');
  // Arrays have to match in length as well, so a snapshot sent twice would fail here.
  await expect.poll(() => snapshots).toMatchObject([{ photo: null, theme: 'girl' }]);
  await importPicture(page);
  await expect.poll(() => snapshots).toMatchObject([{ photo: null }, { photo: { revision: 0 } }]);
});

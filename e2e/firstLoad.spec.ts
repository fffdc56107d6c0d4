import { brotliCompressSync } from 'node:zlib';
import { expect, test } from '@playwright/test';
import { stage } from './stage.ts';

const BUDGET_BYTES = 120_000;

test.use({ serviceWorkers: 'block' });

test('the JS and CSS loaded until the viewfinder stay within their budget', async ({ page }) => {
  await stage(page, { still: true });
  await page.addInitScript(() => {
    // The camera's `playing` event may come before its video is in the document, so it cannot be caught here.
    const recordRequests = () => {
      const video = document.querySelector('video');
      if (!video || video.paused || video.readyState < video.HAVE_CURRENT_DATA)
        return requestAnimationFrame(recordRequests);
      const urls = performance.getEntriesByType('resource').map(({ name }) => name);
      sessionStorage.setItem('loaded', JSON.stringify(urls));
    };
    requestAnimationFrame(recordRequests);
  });
  await page.goto('/');
  const loaded = await page.waitForFunction(() => sessionStorage.getItem('loaded'));
  const urls: string[] = JSON.parse((await loaded.jsonValue()) as string);

  const sizes: Record<string, number> = {};
  for (const url of urls.filter((url) => /\.(js|css)$/.test(url)))
    sizes[url] = brotliCompressSync(await (await page.request.get(url)).body()).length;
  const total = Object.values(sizes).reduce((sum, size) => sum + size, 0);
  // React alone is larger than this, so a smaller sum means that requests were missed.
  expect(total).toBeGreaterThan(40_000);
  expect(total, JSON.stringify(sizes, null, 2)).toBeLessThanOrEqual(BUDGET_BYTES);
});

import { brotliCompressSync } from 'node:zlib';
import { expect, test } from '@playwright/test';
import { stage } from './stage.ts';

const BUDGET_BYTES = 120_000;

test.use({ serviceWorkers: 'block' });

test('the JS and CSS loaded until the viewfinder stay within their budget', async ({ page }) => {
  await stage(page, { still: true });
  await page.addInitScript(() => {
    const recordRequests = () => {
      const urls = performance.getEntriesByType('resource').map(({ name }) => name);
      sessionStorage.setItem('loaded', JSON.stringify(urls));
    };
    addEventListener('playing', recordRequests, { capture: true, once: true });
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

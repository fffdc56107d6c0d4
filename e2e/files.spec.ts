/*
 * Runs the file functions inside a real page and checks what comes back in the test process. The
 * first test does its work in one page call, so the expected values follow from the order of its
 * steps; the second changes the storage quota between separate page calls.
 */
import { expect, test } from '@playwright/test';
import { openWith } from './inPage/open.ts';

test.beforeEach(({ page }) => openWith(page, 'platform'));

test('writes, copies, moves, lists and removes', async ({ page }) => {
  const result = await page.evaluate(async () => {
    const { files } = platform;
    const [a, b, c] = ['/documents/deep/a b.txt', 'file:///documents/deep/b.txt', '/caches/c.txt'];
    const before = await files.exists(a);
    // Calls that are made at the same time run one after the other.
    await Promise.all([
      files.write(a, 'one'),
      files.write(a, 'one, again'),
      files.copy(a, b),
      files.write(a, new Blob(['tw', 'o'])),
      files.move(b, c),
    ]);
    // In call order the copy takes 'one, again' before the blob turns `a` into 'two', and the move
    // then carries that copy on to `c`. Only `a` is left in the folder.
    const listed = await files.list('/documents/deep');
    // `b` has moved away, so three of these lack their source. `a` is read afterwards and must
    // still hold 'two' despite the failed move onto it.
    const rejected = await Promise.allSettled([
      files.read(b),
      files.remove(b),
      files.list('/documents/none'),
      files.move(b, a),
    ]);
    const texts = [await files.readText(a), await files.readText(c)];
    const hash = await files.sha256(a);
    await files.remove('/documents/deep');
    const after = await files.exists(a);
    // Its folder was just removed, so this write has to create it again.
    await files.write(a, 'in a new folder');
    texts.push(await files.readText(a));
    return { before, listed, rejected: rejected.map((r) => r.status), texts, hash, after };
  });
  expect(result).toEqual({
    before: false,
    listed: [{ name: 'a b.txt', path: '/documents/deep/a b.txt', isFile: true, size: 3 }],
    rejected: ['rejected', 'rejected', 'rejected', 'rejected'],
    texts: ['two', 'one, again', 'in a new folder'],
    hash: '3fc4ccfe745870e2c0d99f71f30ff0656c8dedd41cc1d7d3d376b0dbe685e2f3',
    after: false,
  });
});

test('a full disk leaves the old content, and deleting makes room', async ({ page, context }) => {
  const cdp = await context.newCDPSession(page);
  const origin = new URL(page.url()).origin;
  await page.evaluate(() => platform.files.write('/documents/index.json', 'old'));
  await page.evaluate(() =>
    platform.files.write('/documents/big', new Blob([new Uint8Array(3e6)])),
  );
  // With 3 MB in `big`, 2 MB more exceed the 4 MB quota; without `big` they fit.
  await cdp.send('Storage.overrideQuotaForOrigin', { origin, quotaSize: 4e6 });
  const write = () =>
    page.evaluate(() =>
      platform.files.write('/documents/index.json', 'x'.repeat(2e6)).then(
        () => 'written',
        (error) => (platform.isStorageFull(error) ? 'full' : String(error)),
      ),
    );
  expect(await write()).toBe('full');
  expect(await page.evaluate(() => platform.files.readText('/documents/index.json'))).toBe('old');
  await page.evaluate(() => platform.files.remove('/documents/big'));
  expect(await write()).toBe('written');
});

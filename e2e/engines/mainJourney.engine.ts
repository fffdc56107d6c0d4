/*
 * Registers one test for WebKit and one for Firefox, which play the same long journey against a
 * preview server of the built app. The steps share one browser profile and build on each other, so
 * they cannot be reordered or run alone: the gallery holds 1 photo after the first shot, 3 after
 * the import and again after the restore, and 4 after the shot without a network. Actions go
 * through the person helper, which retries until a step is possible, and downloads are picked up
 * from a temporary folder that is removed at the end.
 */
import { mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { expect, test } from '@playwright/test';
import sharp from 'sharp';
import { preview } from 'vite';
import { pdfPageSizes } from '../outputs.ts';
import type { Driver } from './driver.ts';
import { startFirefox } from './firefox.ts';
import { personAt, showsPhoto } from './person.ts';
import { startWebKit } from './webkit.ts';

const TILES = '[data-state=top] [aria-posinset]';
const CARD = '[data-state=top] [data-status=shown] > [role=img]:not([aria-hidden=true])';

/**
 * Makes a check for `receives`, which repeats it until it passes, so a half-written file is just
 * read again. The square in the middle must show a photo: at a width of 1080 it starts at 432 from
 * the left and top and is 216 wide. sharp needs whole pixels here, which 1080 and 2160 both give.
 */
const isPhotoOfWidth = (width: number) => async (file: Buffer) => {
  expect((await sharp(file).metadata()).width).toBe(width);
  const middle = { left: width * 0.4, top: width * 0.4, width: width * 0.2, height: width * 0.2 };
  expect(await showsPhoto(await sharp(file).extract(middle).toBuffer())).toBe(true);
};

const hasPages = (least: number) => async (pdf: Buffer) =>
  expect((await pdfPageSizes(pdf)).length).toBeGreaterThanOrEqual(least);

for (const [engine, start] of Object.entries({ WebKit: startWebKit, Firefox: startFirefox }))
  test(`the main user journey in ${engine}`, async () => {
    const folder = mkdtempSync(join(tmpdir(), 'vesklume-engine-'));
    const driver = await start(folder);
    // Port 0 lets the system choose a free port, because both engines may run at the same time.
    // The real address is then read from `resolvedUrls`.
    const server = await preview({ build: { outDir: 'dist-engines' }, preview: { port: 0 } });
    try {
      await driver.open(server.resolvedUrls?.local[0] as string);
      await mainJourney(driver, folder, () => server.close());
    } catch (error) {
      // A screenshot that fails is ignored, so that the error of the journey itself is the one
      // reported.
      await driver.screenshot().then(
        (png) => writeFileSync(test.info().outputPath('failure.png'), png),
        () => {},
      );
      throw error;
    } finally {
      // The browser goes first, since it may still write into the folder. Deleting is retried
      // because its processes can take a moment to end.
      await driver.close();
      await server.close();
      rmSync(folder, { recursive: true, force: true, maxRetries: 10 });
    }
  });

async function mainJourney(driver: Driver, downloads: string, goOffline: () => Promise<void>) {
  const person = personAt(driver, downloads);

  async function shoot() {
    // The condition runs again and again in the page, so it also presses the permission button
    // whenever that appears. The camera counts as ready once the video has a width and the splash
    // is gone.
    await person.waitFor(() => {
      const allow = [...document.querySelectorAll('button')].find(
        (button) => button.textContent === 'Allow Camera Access',
      );
      allow?.click();
      return !!document.querySelector('video')?.videoWidth && !document.getElementById('splash');
    });
    await person.press('Take photo');
  }

  await test.step('shoot and find the photo in the gallery', async () => {
    await shoot();
    await person.waitFor(() => !!document.querySelector('[data-filled]'));
    await person.press('Open photo gallery');
    await person.seesPhotos(TILES, 1);
  });

  await test.step('import two photos', async () => {
    await person.picks('Import', ['e2e/photos/cat.jpg', 'e2e/photos/coffee.jpg']);
    await person.seesPhotos(TILES, 3);
  });

  await test.step('preview two series themes', async () => {
    await person.press('Photo from.*');
    await person.press('Share', 'Theme', 'Use Theme');
    await person.waitFor(() => !!document.querySelector('dialog [role=group] > button'));
    // Places count from 1 and the list from 0: place 6 clicks the group at index 5, and the
    // preview must then read "6 / 13".
    for (const place of [6, 9]) {
      await driver.evaluate((index) => {
        const tile = document.querySelectorAll('dialog [role=group]')[index];
        tile?.querySelector<HTMLElement>('button:last-child')?.click();
      }, place - 1);
      // Once the card is shown, the browser has done any scrolling of its own.
      await person.seesPhotos('[aria-label="Theme Series"] > :not([aria-hidden]) [role=img]', 1);
      await person.reads(`Theme preview${place} / 13`);
      await person.press('Close');
      await person.waitFor(() => !document.querySelector('[aria-label="Theme preview"]'));
      // Within 400 ms, WebKit takes the next press at this place for the second one of a double click.
      await new Promise((resolve) => setTimeout(resolve, 500));
    }
  });

  await test.step('share a card on a series theme', async () => {
    await person.press('Choose.*', 'Share Now', 'System Share');
    await person.receives('.jpg', isPhotoOfWidth(1080));
  });

  await test.step('export the card for print', async () => {
    await person.press('Print', 'Export', '.*Print-ready PDF');
    // Deleted at once, because `receives` takes the first file with a matching ending and would
    // otherwise find this one when the photo book is due.
    rmSync(await person.receives('.pdf', hasPages(1)));
    await person.opens('gallery');
  });

  await test.step('export a photo book', async () => {
    await person.press('Select');
    // `TILES` is handed over as an argument, because a script that runs in the page cannot reach
    // the constants of this module.
    await driver.evaluate((tiles) => {
      for (const tile of document.querySelectorAll<HTMLElement>(`${tiles} > button`)) tile.click();
    }, TILES);
    await person.press('Create photo book', 'Export Photo Book', '.*Share or Save to Files.*');
    await person.receives('.pdf', hasPages(3));
  });

  await test.step('back up, delete everything and restore', async () => {
    await person.opens('settings');
    await person.press('Export Vesklume Backup.*');
    // A complete ZIP without a comment ends in a 22-byte record that starts with this signature.
    // Looking for it there makes the check fail, and so repeat, while the file is still being
    // written.
    const backup = await person.receives('.vesklumebackup', async (zip) =>
      expect(zip.includes('PK\x05\x06', -22)).toBe(true),
    );
    await person.press('Delete Local App Data.*', 'Delete Everything');
    await person.reads('Local app data deleted');
    await person.picks('Restore Vesklume Backup.*', [backup]);
    await person.press('Restore Backup');
    await person.reads('Backup restored · 3 photos');
    await person.opens('gallery');
    await person.seesPhotos(TILES, 3);
  });

  await test.step('reload without a network, and shoot again', async () => {
    // The service worker must control the page before the server stops, or the reload would have
    // nothing to load from.
    await person.waitFor(() => !!navigator.serviceWorker.controller);
    await goOffline();
    await person.opens('gallery');
    await person.seesPhotos(TILES, 3);
    await person.press('Camera');
    await shoot();
    // With the server closed, this answer has to come from within the browser. The changing query
    // keeps an older cached reply from being taken for the current list, which must hold the 3
    // restored photos and the new one.
    await person.waitFor(
      async () =>
        (await (await fetch(`/documents/polaroid-session-photos.json?v=${Date.now()}`)).json())
          .length === 4,
    );
    await person.press('Open photo gallery');
    await person.seesPhotos(TILES, 4);
  });

  await test.step('look at a card, page on and download the next one', async () => {
    await person.press('Photo from .*');
    await person.seesPhotos(CARD, 1);
    await driver.evaluate(() =>
      document.querySelector<HTMLElement>('nav [aria-current] + button')?.click(),
    );
    // Holds once the current entry has a button before it, which the first entry never has.
    await person.waitFor(() => !!document.querySelector('nav button + [aria-current]'));
    await person.seesPhotos(CARD, 1);
    await person.press('Download');
    await person.receives('.png', isPhotoOfWidth(2160));
    await person.press('Back');
  });

  await test.step('put a text on a card and save it as a work', async () => {
    await person.press('Photo from .*');
    await person.press('Edit');
    await person.press('Text');
    // The driver types into whatever has the focus, so the text would be lost before the text
    // field has it.
    await person.waitFor(() => document.activeElement?.tagName === 'TEXTAREA');
    await driver.type('Hello');
    await person.press('Done');
    await person.seesPhotos('[aria-label="Card being edited"]', 1);
    await person.press('More');
    await person.press('Save to Works');
    // The work counts as saved only when the first entry in the index has both the typed text and
    // the path of its rendered card.
    await person.waitFor(async () => {
      const index = await fetch(`/documents/polaroid-session-photos.json?v=${Date.now()}`);
      const [work] = await index.json();
      return work.overlays?.[0].text === 'Hello' && !!work.cardRenderedPath;
    });
    await person.press('Back');
    // Without this wait, the second press could hit the same Back button again.
    await person.waitFor(() => !document.querySelector('[data-name=Edit]'));
    await person.press('Back');
  });
}

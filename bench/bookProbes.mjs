// What the photo book's benchmarks share: a book of 24 photos, and probes that run in its page.

export const PHOTO_COUNT = 24;

/** Runs in the page before the app. The save picker resolves at once, and its file only counts the bytes. */
export function installProbes() {
  const nextFrame = () => new Promise(requestAnimationFrame);
  const named = (name) =>
    [...document.querySelectorAll('button')].findLast(
      (button) => (button.ariaLabel ?? button.textContent) === name,
    );

  delete Navigator.prototype.share;
  globalThis.showSaveFilePicker = async () => ({
    async createWritable() {
      let bytes = 0;
      return new WritableStream({
        write(chunk) {
          bytes += chunk.byteLength ?? chunk.size;
        },
        close() {
          probes.savedBytes = bytes;
        },
      });
    },
  });

  globalThis.probes = {
    press: (name) => named(name).click(),
    /** The current page, which is never the last one in the benchmarks. */
    page: () => document.querySelector('dialog [data-pages-after]:not([inert]) > :first-child'),
    /** Its finished picture: a canvas on an artwork cover, a painted image elsewhere. */
    picture: () => probes.page()?.querySelector('canvas[width], img[src^="blob:"]'),
    /** Runs `action`, and returns the ms until the frame in which `condition` holds has been drawn. */
    async time(action, condition) {
      const start = performance.now();
      action();
      do await nextFrame();
      while (!condition());
      await new Promise((resolve) => setTimeout(resolve));
      return performance.now() - start;
    },
    /** Records the length of each frame until `stop` is set. */
    async watchFrames() {
      const lengths = [];
      probes.stop = false;
      for (let last = await nextFrame(); !probes.stop; ) {
        const now = await nextFrame();
        lengths.push(now - last);
        last = now;
      }
      return lengths;
    },
  };
}

/** Goes from the gallery to the moment before "Create photo book" is pressed. */
export async function selectPhotos(page, count = PHOTO_COUNT) {
  await page.getByRole('button', { name: 'Select', exact: true }).click();
  for (let place = 1; place <= count; place++) {
    const tile = page.locator(`[aria-posinset="${place}"] > button`);
    await tile.evaluate((button) => {
      button.scrollIntoView({ block: 'center' });
      button.click();
    });
  }
}

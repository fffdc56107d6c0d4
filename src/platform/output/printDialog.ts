import type { PrintJob } from './delivery.ts';

const CONTAINER_ID = 'print-pages';

/** Removes the pages of the last job, if they are still in the document. */
let removePages: (() => void) | undefined;

/**
 * Opens the browser's print dialog with one picture on each page, at true size. A page cannot know
 * whether the person then prints or cancels.
 *
 * The pictures go into the app's own document, because Android prints the whole app in place of an iframe.
 */
export async function openPrintDialog(
  pages: readonly Blob[],
  { title, size }: Omit<PrintJob, 'pages'>,
) {
  removePages?.();
  const urls = pages.map((page) => URL.createObjectURL(page));
  const container = document.createElement('div');
  const listening = new AbortController();
  const appTitle = document.title;
  const remove = () => {
    listening.abort();
    container.remove();
    for (const url of urls) URL.revokeObjectURL(url);
    if (document.title === title) document.title = appTitle;
    removePages = undefined;
  };
  removePages = remove;

  try {
    const style = document.createElement('style');
    style.textContent = printStyles(size);
    container.id = CONTAINER_ID;
    container.append(style, ...(await Promise.all(urls.map(loadPage))));
    document.body.append(container);
    document.title = title;
    window.print();
  } catch (error) {
    remove();
    throw error;
  }
  // Android lays the pages out again when the paper changes, which can be long after `afterprint`.
  for (const type of ['pointerdown', 'keydown'])
    addEventListener(type, remove, { capture: true, signal: listening.signal });
}

const loadPage = (url: string) =>
  new Promise<HTMLImageElement>((resolve, reject) => {
    const image = new Image();
    image.alt = '';
    image.onload = () => resolve(image);
    image.onerror = () => reject(new Error('A print page could not be loaded.'));
    image.src = url;
  });

/** A fixed or clipped `body` would print only the first page, so the app's own layout is undone. */
const printStyles = ({ width, height }: PrintJob['size']) => `
  #${CONTAINER_ID} { display: none; }
  @page { size: ${width}pt ${height}pt; margin: 0; }
  @media print {
    html, body { all: revert !important; margin: 0 !important; }
    body > *, body::before, body::after { display: none !important; }
    body > #${CONTAINER_ID} { display: block !important; }
    #${CONTAINER_ID} img { display: block; width: ${width}pt; height: ${height}pt; max-width: none; break-inside: avoid; }
    #${CONTAINER_ID} img + img { break-before: page; }
  }`;

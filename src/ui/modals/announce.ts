const RETRY_MS = 100;

let region: HTMLElement | undefined;

/**
 * Announces a text to screen readers, from inside the topmost modal, since the rest of the page is
 * inert.
 */
export function announce(text: string) {
  if (!region) {
    region = document.createElement('div');
    region.role = 'status';
    region.style.cssText = 'position: absolute; width: 1px; height: 1px; clip-path: inset(50%)';
  }
  region.textContent = '';
  const host = [...document.querySelectorAll('dialog:modal')].at(-1) ?? document.body;
  // A dialog that is fading out would take the message with it.
  if (host.hasAttribute('data-closing')) return void setTimeout(announce, RETRY_MS, text);
  host.append(region);
  // The live region must be in the document before its text is set.
  setTimeout(() => {
    if (host.hasAttribute('data-closing')) announce(text);
    else if (region) region.textContent = text;
  }, 50);
}

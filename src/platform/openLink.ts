/** A mail app that takes the link also takes the focus within this time. */
const MAIL_APP_MS = 2500;

/** Opens a web page in a new window. Returns false when the browser blocks it. */
export function openWebPage(url: string): boolean {
  // With "noopener", a blocked window could not be told from an opened one.
  const opened = window.open(url);
  if (opened) opened.opener = null;
  return !!opened;
}

/** Starts a new mail. Browsers do not report a missing mail app, so this resolves with whether the page lost the focus. */
export function openMail(address: string, subject: string): Promise<boolean> {
  return new Promise((resolve) => {
    const signal = AbortSignal.timeout(MAIL_APP_MS);
    addEventListener('blur', () => resolve(true), { signal });
    signal.addEventListener('abort', () => resolve(document.hidden));
    const link = document.createElement('a');
    link.href = `mailto:${address}?subject=${encodeURIComponent(subject)}`;
    link.click();
  });
}

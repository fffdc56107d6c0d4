import { type RefObject, useEffect } from 'react';

/** The title from index.html, which is the app's name. */
const appName = typeof document === 'undefined' ? '' : document.title;

/**
 * Names the focused screen after its `h1`: in the document title, and in the description that is read out
 * when the screen gets the focus. The heading may load late, and changes with the mode and language.
 */
export function useScreenTitle(ref: RefObject<HTMLElement | null>, focused: boolean) {
  useEffect(() => {
    const screen = ref.current;
    if (!screen || !focused) return;
    let shown: string | undefined;
    const update = () => {
      const heading = screen.querySelector('h1')?.textContent ?? '';
      if (heading === shown) return;
      shown = heading;
      // Not a label, which would count as content outside the page's landmarks.
      screen.ariaDescription = heading || null;
      document.title = heading ? `${heading} · ${appName}` : appName;
    };
    update();
    const observer = new MutationObserver(update);
    observer.observe(screen, { subtree: true, childList: true, characterData: true });
    return () => observer.disconnect();
  }, [ref, focused]);
}

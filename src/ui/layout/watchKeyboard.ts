/**
 * On-screen keyboards lie over the page without making it smaller. Keeps `--keyboard`, the height that
 * they cover, for what must stay above them. Answers the function that ends it.
 * `--viewport-top` is how far iOS has scrolled the page up to make room for the keyboard.
 */
export function watchKeyboard() {
  const root = document.documentElement;
  const { visualViewport: seen } = window;
  if (!seen) return () => {};
  const update = () => {
    // Zoomed in by the user, less of the page is seen for another reason.
    const zoomed = seen.scale > 1.01;
    const covered = zoomed ? 0 : root.clientHeight - seen.height - seen.offsetTop;
    root.style.setProperty('--keyboard', `${Math.max(0, Math.round(covered))}px`);
    root.style.setProperty('--viewport-top', `${zoomed ? 0 : Math.round(seen.offsetTop)}px`);
  };
  seen.addEventListener('resize', update);
  seen.addEventListener('scroll', update);
  return () => {
    seen.removeEventListener('resize', update);
    seen.removeEventListener('scroll', update);
  };
}

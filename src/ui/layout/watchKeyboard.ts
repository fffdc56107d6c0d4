/**
 * On-screen keyboards cover the page without resizing it. This keeps `--keyboard` set to the
 * covered height, and `--viewport-top` to how far iOS has scrolled the page up for the keyboard.
 * Returns the unsubscribe function.
 */
export function watchKeyboard() {
  const root = document.documentElement;
  const { visualViewport: seen } = window;
  if (!seen) return () => {};
  const update = () => {
    // Pinch zoom also shrinks the visual viewport, and must not be taken for a keyboard.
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

import { useState } from 'react';

/**
 * Keeps a modal mounted from the moment it becomes visible until its exit has played. Returns whether to
 * render it, and the function to call in `onClosed`.
 */
export function useMountedUntilClosed(visible: boolean) {
  const [isMounted, setMounted] = useState(visible);
  if (visible && !isMounted) setMounted(true);
  return [isMounted, () => setMounted(false)] as const;
}

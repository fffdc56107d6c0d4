// The series cards on screen that have failed to load. A Retry button anywhere can watch and restart them.

interface FailedSurface {
  /** The key of the card's series. */
  layout: string;
  retry(): void;
}

const failed = new Set<FailedSurface>();
const listeners = new Set<() => void>();

function notify() {
  for (const listener of listeners) listener();
}

/** Lists a card as failed until the returned function is called. */
export function registerFailedThemeSurface(layout: string, retry: () => void): () => void {
  const surface = { layout, retry };
  failed.add(surface);
  notify();
  return () => {
    failed.delete(surface);
    notify();
  };
}

/** Returns the function that unsubscribes. */
export function subscribeThemeSurfaces(listener: () => void): () => void {
  listeners.add(listener);
  return () => listeners.delete(listener);
}

const failedOf = (layout: string) => [...failed].filter((surface) => surface.layout === layout);

export const themeSurfaceFailed = (layout: string) => failedOf(layout).length > 0;

export function retryThemeSurfaces(layout: string) {
  for (const { retry } of failedOf(layout)) retry();
}

/** Whether the user has the app before them. */
export type AppActivity = 'active' | 'background';

export const getAppActivity = (): AppActivity =>
  document.visibilityState === 'visible' ? 'active' : 'background';

/** Calls the listener on every change. Answers the function that ends it. */
export function watchAppActivity(listener: (activity: AppActivity) => void): () => void {
  const changed = () => listener(getAppActivity());
  document.addEventListener('visibilitychange', changed);
  return () => document.removeEventListener('visibilitychange', changed);
}

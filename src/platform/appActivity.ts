/** Whether the app is in the foreground. */
export type AppActivity = 'active' | 'background';

export const getAppActivity = (): AppActivity =>
  document.visibilityState === 'visible' ? 'active' : 'background';

/** Calls the listener on every change. Returns the unsubscribe function. */
export function watchAppActivity(listener: (activity: AppActivity) => void): () => void {
  const changed = () => listener(getAppActivity());
  document.addEventListener('visibilitychange', changed);
  return () => document.removeEventListener('visibilitychange', changed);
}

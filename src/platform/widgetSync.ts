import { device } from './device.ts';

/** Stores a snapshot for the home-screen widget and refreshes it. */
export interface WidgetSyncModule {
  sync(snapshot: unknown): Promise<void>;
}

/** No browser has this module. A native iOS shell, or a test, provides it as a global. */
export function getWidgetSyncModule(): WidgetSyncModule | undefined {
  const { VesklumeWidgetSync: module } = globalThis as { VesklumeWidgetSync?: WidgetSyncModule };
  return device.os === 'ios' && module?.sync ? module : undefined;
}

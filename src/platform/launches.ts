/** The system opened the installed app, by a shortcut of its icon or with files. */
interface Launch {
  targetURL?: string;
  files?: readonly FileSystemFileHandle[];
}

type Listener = (launch: Launch) => void;

const listeners = new Set<Listener>();

/**
 * Calls the listener for every launch. Subscribe while the app's first modules load: the browser's queue
 * takes a single consumer, and delivers the launch that started the app only once.
 */
export function watchLaunches(listener: Listener) {
  listeners.add(listener);
  if (listeners.size > 1) return;
  const { launchQueue } = globalThis as { launchQueue?: { setConsumer(consumer: Listener): void } };
  queueMicrotask(() =>
    launchQueue?.setConsumer((launch) => {
      for (const notify of listeners) notify(launch);
    }),
  );
}

/** A picture on the page that waits for a thumbnail. */
export interface Viewer {
  onDone(made: boolean): void;
  /** Higher values are served first. It is read at each turn, because it changes while the user scrolls. */
  priority(): number;
}

interface Job {
  make(): Promise<void>;
  viewers: Set<Viewer>;
  /** The thumbnail is made even without a viewer. */
  isAhead: boolean;
}

/** The render worker works on two thumbnails while the file of a third one is written. */
const AT_ONCE = 3;

/**
 * Makes few thumbnails at a time, so that an urgent one never waits long. Those with viewers come first,
 * by priority. Among equals the latest request wins, because after scrolling it is the one still in view.
 */
export function createThumbnailQueue(atOnce = AT_ONCE) {
  /** By path, in the order in which they were last requested. */
  const jobs = new Map<string, Job>();
  const running = new Map<string, Promise<boolean>>();

  function add(path: string, make: Job['make']): Job {
    const job = jobs.get(path) ?? { make, viewers: new Set(), isAhead: false };
    jobs.delete(path);
    jobs.set(path, job);
    return job;
  }

  function nextPath(): string | undefined {
    let next: string | undefined;
    let highest = Number.NEGATIVE_INFINITY;
    for (const [path, { viewers }] of jobs) {
      if (running.has(path)) continue;
      next ??= path;
      for (const viewer of viewers) {
        if (viewer.priority() < highest) continue;
        highest = viewer.priority();
        next = path;
      }
    }
    return next;
  }

  async function work() {
    while (running.size < atOnce) {
      const path = nextPath();
      const job = path && jobs.get(path);
      // A thumbnail without a viewer is made only when nothing else runs, which leaves slots for viewers.
      if (!job || (running.size > 0 && job.viewers.size === 0)) return;
      const making = job.make().then(
        () => true,
        (error) => {
          console.warn('Failed to make a thumbnail:', path, error);
          return false;
        },
      );
      running.set(path, making);
      const made = await making;
      running.delete(path);
      jobs.delete(path);
      for (const viewer of job.viewers) viewer.onDone(made);
    }
  }

  return {
    /** Queues a thumbnail for a viewer. Returns the function that cancels the request. */
    show(path: string, make: Job['make'], viewer: Viewer): () => void {
      const job = add(path, make);
      job.viewers.add(viewer);
      void work();
      return () => {
        job.viewers.delete(viewer);
        const isUnwanted = job.viewers.size === 0 && !job.isAhead;
        if (isUnwanted && jobs.get(path) === job && !running.has(path)) jobs.delete(path);
      };
    },
    /** Queues a thumbnail of a photo that has just arrived. */
    prepare(path: string, make: Job['make']) {
      add(path, make).isAhead = true;
      if (running.size === 0) void work();
    },
    /** Drops the thumbnail of a photo that is gone. */
    forget(path: string) {
      if (!running.has(path)) jobs.delete(path);
    },
    /** Drops the waiting jobs, and resolves when the running ones have ended. */
    async clear() {
      jobs.clear();
      await Promise.all(running.values());
    },
  };
}

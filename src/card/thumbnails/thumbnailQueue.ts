interface Job {
  make(): Promise<void>;
  /** Pictures on the screen that wait for it. */
  viewers: Set<(made: boolean) => void>;
  /** Made even when nobody looks at it. */
  isAhead: boolean;
}

/**
 * Makes thumbnails one at a time, so that a file that somebody waits for is never far behind. Those on
 * the screen come first, starting with the latest request: during a scroll, that one is still in view.
 */
export function createThumbnailQueue() {
  /** By path, in the order in which they were last asked for. */
  const jobs = new Map<string, Job>();
  let running: string | undefined;
  let lastJob: Promise<boolean> | undefined;

  function add(path: string, make: Job['make']): Job {
    const job = jobs.get(path) ?? { make, viewers: new Set(), isAhead: false };
    jobs.delete(path);
    jobs.set(path, job);
    return job;
  }

  async function work() {
    if (running) return;
    while (jobs.size > 0) {
      const waiting = [...jobs];
      const [path, job] = (waiting.findLast(([, { viewers }]) => viewers.size > 0) ??
        waiting[0]) as [string, Job];
      running = path;
      lastJob = job.make().then(
        () => true,
        (error) => {
          console.warn('Failed to make a thumbnail:', path, error);
          return false;
        },
      );
      const made = await lastJob;
      running = undefined;
      jobs.delete(path);
      for (const tell of job.viewers) tell(made);
    }
  }

  return {
    /** For a picture on the screen. Call the result when it is no longer wanted. */
    show(path: string, make: Job['make'], onDone: (made: boolean) => void): () => void {
      const job = add(path, make);
      job.viewers.add(onDone);
      void work();
      return () => {
        job.viewers.delete(onDone);
        if (job.viewers.size === 0 && !job.isAhead && running !== path) jobs.delete(path);
      };
    },
    /** For a photo that has just arrived. */
    prepare(path: string, make: Job['make']) {
      add(path, make).isAhead = true;
      void work();
    },
    /** For a photo that is gone. */
    forget(path: string) {
      if (running !== path) jobs.delete(path);
    },
    /** Drops the waiting jobs, and resolves when the running one has ended. */
    async clear() {
      jobs.clear();
      await lastJob;
    },
  };
}

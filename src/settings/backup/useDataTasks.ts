import { useEffect, useState } from 'react';
import { keepScreenAwake } from '../../platform/keepScreenAwake.ts';

type DataTaskKind = 'export' | 'restore' | 'delete';

/** What a running task gets. */
export interface DataTask {
  signal: AbortSignal;
  /** Changes what the progress card says. */
  report(title: string, done?: number, total?: number): void;
}

export interface DataTaskProgress {
  kind: DataTaskKind;
  title: string;
  done?: number;
  total?: number;
}

export type DataTasks = ReturnType<typeof useDataTasks>;

/** Runs backup, restore and deletion, never two at once. Leaving the screen cancels the running one. */
export function useDataTasks() {
  const [progress, setProgress] = useState<DataTaskProgress>();
  const [actions] = useState(() => {
    let running: AbortController | undefined;
    return {
      /** Resolves with undefined, without starting `work`, while another task runs. */
      async run<Result>(
        kind: DataTaskKind,
        title: string,
        work: (task: DataTask) => Promise<Result>,
      ) {
        if (running) return undefined;
        running = new AbortController();
        const allowSleep = keepScreenAwake();
        const report: DataTask['report'] = (title, done, total) =>
          setProgress({ kind, title, done, total });
        report(title);
        try {
          return await work({ signal: running.signal, report });
        } finally {
          running = undefined;
          allowSleep();
          setProgress(undefined);
        }
      },
      cancel: () => running?.abort(),
    };
  });
  useEffect(() => actions.cancel, [actions]);
  return { ...actions, progress };
}

import { useEffect, useState } from 'react';
import { keepScreenAwake } from '../../platform/keepScreenAwake.ts';
import { appNavigationRef } from '../../state/navigation.ts';
import { useScreen } from '../../ui/navigation/Screens.tsx';

type DataTaskKind = 'export' | 'restore' | 'delete';

/** What a running task gets. */
export interface DataTask {
  signal: AbortSignal;
  /** Changes what the progress card says. */
  report(title: string, done?: number, total?: number): void;
  /** Says that the work is done and only waits to be ended. The card's button then reads "Done". */
  reportDone(title: string): void;
}

export interface DataTaskProgress {
  kind: DataTaskKind;
  title: string;
  done?: number;
  total?: number;
  isDone?: boolean;
}

export type DataTasks = ReturnType<typeof useDataTasks>;

/** Shared by all instances of the hook, because the stack may hold the settings screen more than once. */
let isAnyRunning = false;

/** Runs backup, restore and deletion, never two at once. The screen cannot be left while one runs. */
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
        if (isAnyRunning) return undefined;
        isAnyRunning = true;
        running = new AbortController();
        const allowSleep = keepScreenAwake();
        const report: DataTask['report'] = (title, done, total) =>
          setProgress({ kind, title, done, total });
        const reportDone: DataTask['reportDone'] = (title) =>
          setProgress({ kind, title, isDone: true });
        report(title);
        try {
          return await work({ signal: running.signal, report, reportDone });
        } finally {
          isAnyRunning = false;
          running = undefined;
          allowSleep();
          setProgress(undefined);
        }
      },
      cancel: () => running?.abort(),
    };
  });
  useEffect(() => actions.cancel, [actions]);
  // Showing pictures that were dropped meanwhile would close the screen, and cancel the task unnoticed.
  const { key } = useScreen();
  useEffect(
    () => (progress ? appNavigationRef.beforeLeave(key, () => false) : undefined),
    [key, progress],
  );
  return { ...actions, progress };
}

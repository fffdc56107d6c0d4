import { useCallback, useState } from 'react';
import { useWhenOnline } from '../../ui/useWhenOnline.ts';

export type DrawingLoad = ReturnType<typeof useDrawingLoad>;

/**
 * The load state of one `DrawingView`. Use `attempt` as the view's key, so that `retry` loads it again. A failed
 * one is retried when the network is back.
 */
export function useDrawingLoad() {
  const [attempt, setAttempt] = useState(0);
  const [state, setState] = useState<'loading' | 'shown' | 'failed'>('loading');
  const retry = useCallback(() => {
    setState('loading');
    setAttempt((count) => count + 1);
  }, []);
  useWhenOnline(state === 'failed', retry);
  return { attempt, state, setState, retry };
}

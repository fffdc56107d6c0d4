/*
 * Turns a pending flag into two lateness flags, using a pair of timers that the effect clears and
 * sets again whenever `pending` or `request` changes.
 */
import { useEffect, useState } from 'react';

const SLOW_MS = 8_000;
const TIME_OUT_MS = 45_000;

export interface ThemeLoadStatus {
  slow: boolean;
  timedOut: boolean;
}

const ON_TIME: ThemeLoadStatus = { slow: false, timedOut: false };

/** Tells how long a load has been pending. Another `request`, compared by identity, restarts the clock. */
export function useThemeLoadStatus(pending: boolean, request: unknown): ThemeLoadStatus {
  const [late, setLate] = useState<ThemeLoadStatus & { request: unknown }>();
  useEffect(() => {
    if (!pending) return;
    const slow = setTimeout(() => setLate({ request, slow: true, timedOut: false }), SLOW_MS);
    const timeOut = setTimeout(() => setLate({ request, slow: true, timedOut: true }), TIME_OUT_MS);
    return () => {
      clearTimeout(slow);
      clearTimeout(timeOut);
      setLate(undefined);
    };
  }, [pending, request]);
  // A new request renders once before the effect's cleanup runs, so a status that still belongs to
  // the previous request is ignored here.
  return pending && late && late.request === request ? late : ON_TIME;
}

import { useEffect, useEffectEvent } from 'react';

/** While something that had to be fetched is missing, calls `retry` each time the network comes back. */
export function useWhenOnline(isMissing: boolean, retry: () => void) {
  const onOnline = useEffectEvent(retry);
  useEffect(() => {
    if (!isMissing) return;
    addEventListener('online', onOnline);
    return () => removeEventListener('online', onOnline);
  }, [isMissing]);
}

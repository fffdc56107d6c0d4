import { useEffect, useState } from 'react';
import { ensureThemeAsset, getCachedThemeAsset } from './ensureThemeAsset.ts';
import type { ThemeAsset } from './themeAsset.ts';

interface Attempt {
  asset?: ThemeAsset;
  /**
   * The path of the verified picture. While there is neither a path nor an error, it is loading.
   */
  uri?: string;
  error?: unknown;
}

/** Downloads a picture for a component. Does nothing without an asset. */
export function useThemeAsset(asset: ThemeAsset | undefined) {
  const [attempt, setAttempt] = useState<Attempt>({});
  const [retries, setRetries] = useState(0);

  // biome-ignore lint/correctness/useExhaustiveDependencies: each retry is another attempt.
  useEffect(() => {
    if (!asset) return;
    let isCurrent = true;
    const settle = (result: Attempt) => isCurrent && setAttempt({ asset, ...result });
    ensureThemeAsset(asset).then(
      (uri) => settle({ uri }),
      (error) => settle({ error }),
    );
    return () => {
      isCurrent = false;
    };
  }, [asset, retries]);

  const known = attempt.asset === asset ? attempt : { uri: asset && getCachedThemeAsset(asset) };
  return {
    uri: known.uri,
    error: known.error,
    retry() {
      setAttempt({});
      setRetries((count) => count + 1);
    },
  };
}

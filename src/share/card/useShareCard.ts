import { useMemo, useRef } from 'react';
import { useAppearanceContext } from '../../state/contexts/appearance.tsx';
import { type ShareCard, shareCard } from './shareCardDrawing.ts';
import type { ShareCardContent } from './shareCardOptions.ts';

/**
 * Lays out a share card with the app's current appearance. The result stays the same object until one of
 * the values changes, so `content` and its lists may be written inline. Returns nothing without photos.
 */
export function useShareCard(content: ShareCardContent): ShareCard | undefined {
  // The context's value also changes with the language, which dates and series artwork depend on.
  const appearance = useAppearanceContext();
  const last = useRef(content);
  if (!isSameContent(last.current, content)) last.current = content;
  const stable = last.current;
  return useMemo(
    () => (stable.photos.length > 0 ? shareCard({ ...stable, appearance }) : undefined),
    [stable, appearance],
  );
}

function isSameContent(a: ShareCardContent, b: ShareCardContent): boolean {
  const keys = Object.keys({ ...a, ...b }) as (keyof ShareCardContent)[];
  return keys.every((key) => isSameValue(a[key], b[key]));
}

const isSameValue = (a: unknown, b: unknown) =>
  Array.isArray(a) && Array.isArray(b)
    ? a.length === b.length && a.every((item, index) => item === b[index])
    : a === b;

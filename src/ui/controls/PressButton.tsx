import type { ComponentProps } from 'react';

/**
 * What every button of the app is made of. While its work runs it keeps its place, its size and the
 * focus, and takes no further press.
 */
export function PressButton({
  busy = false,
  onClick,
  ...rest
}: ComponentProps<'button'> & { busy?: boolean }) {
  return (
    <button
      type="button"
      aria-busy={busy || undefined}
      aria-disabled={busy || undefined}
      onClick={busy ? undefined : onClick}
      {...rest}
    />
  );
}

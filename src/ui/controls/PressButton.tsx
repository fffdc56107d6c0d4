import type { ComponentProps } from 'react';

/**
 * The base of every button. While it is busy it keeps its size and the focus, and ignores presses.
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

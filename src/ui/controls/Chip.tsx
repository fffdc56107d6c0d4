import { type ComponentProps, type ReactNode, useEffect, useRef } from 'react';
import { useWheelScroll } from '../gestures/useWheelScroll.ts';
import css from './Chip.module.css';

/** One choice of a `ChipRow`. */
export function Chip({
  selected,
  ...rest
}: Omit<ComponentProps<'button'>, 'className'> & { selected: boolean }) {
  const ref = useRef<HTMLButtonElement>(null);
  useEffect(() => {
    if (selected) showInRow(ref.current as HTMLElement);
  }, [selected]);
  const state = rest.role === 'tab' ? { 'aria-selected': selected } : { 'aria-pressed': selected };
  return (
    <button
      ref={ref}
      type="button"
      className={css.chip}
      data-selected={selected || undefined}
      {...state}
      {...rest}
    />
  );
}

function showInRow(chip: HTMLElement) {
  const row = chip.parentElement as HTMLElement;
  const middle = chip.offsetLeft + chip.offsetWidth / 2;
  row.scrollTo({ left: middle - row.clientWidth / 2 });
}

/**
 * A row of chips that scrolls sideways when it overflows. Use `flat` on a white sheet, for unfilled
 * chips.
 */
export function ChipRow({
  label,
  role = 'group',
  flat = false,
  vertical = false,
  children,
}: {
  label: string;
  /** In a `tablist`, give each chip the role `tab`. */
  role?: 'group' | 'tablist';
  flat?: boolean;
  /** Stacks the chips vertically, as a sidebar. */
  vertical?: boolean;
  children: ReactNode;
}) {
  const ref = useRef<HTMLDivElement>(null);
  useWheelScroll(ref);
  return (
    // biome-ignore lint/a11y/useAriaPropsSupportedByRole: both roles take a label.
    <div
      ref={ref}
      className={css.row}
      data-flat={flat || undefined}
      data-vertical={vertical || undefined}
      role={role}
      aria-label={label}
    >
      {children}
    </div>
  );
}

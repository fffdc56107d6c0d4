import { type ComponentProps, type ReactNode, useLayoutEffect, useRef } from 'react';
import { useWheelScroll } from '../gestures/useWheelScroll.ts';
import css from './SwatchRow.module.css';

/**
 * One line of swatches or tiles that scrolls sideways and fades out at a cut edge. It opens with its
 * chosen item in view. With `bleed` it reaches through the padding of a `SheetContent` or `Popover`.
 */
export function SwatchRow({
  label,
  bleed = false,
  children,
}: {
  label: string;
  bleed?: boolean;
  children: ReactNode;
}) {
  const ref = useRef<HTMLDivElement>(null);
  useWheelScroll(ref);

  useLayoutEffect(() => {
    const row = ref.current as HTMLElement;
    // The first callback comes once the row is laid out, which in a sheet is after this effect.
    const observer = new ResizeObserver(() => {
      const chosen = row.querySelector<HTMLElement>('[aria-pressed="true"]');
      if (chosen) row.scrollLeft = chosen.offsetLeft + (chosen.offsetWidth - row.clientWidth) / 2;
    });
    observer.observe(row);
    return () => observer.disconnect();
  }, []);

  return (
    // biome-ignore lint/a11y/useSemanticElements: a fieldset is for forms.
    <div
      ref={ref}
      className={css.row}
      data-bleed={bleed || undefined}
      role="group"
      aria-label={label}
    >
      {children}
    </div>
  );
}

/** A sample of a paper or a backdrop with its name below. `children` fill the sample's box. */
export function Swatch({
  name,
  selected,
  children,
  ...rest
}: Omit<ComponentProps<'button'>, 'className'> & { name: string; selected: boolean }) {
  return (
    <button type="button" className={css.swatch} aria-pressed={selected} {...rest}>
      <span className={css.sample} aria-hidden="true">
        {children}
      </span>
      {name}
    </button>
  );
}

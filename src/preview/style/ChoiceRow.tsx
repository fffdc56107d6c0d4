import { type ReactNode, useEffect, useRef } from 'react';
import { useWheelScroll } from '../../ui/gestures/useWheelScroll.ts';
import css from './StylePanel.module.css';

/** Samples side by side; in a panel at the side of the card they fill rows. Begins at the chosen one. */
export function ChoiceRow({ children }: { children: ReactNode }) {
  const ref = useRef<HTMLDivElement>(null);
  useWheelScroll(ref);
  useEffect(() => {
    ref.current
      ?.querySelector('[aria-pressed="true"]')
      ?.scrollIntoView({ block: 'nearest', inline: 'center', behavior: 'instant' });
  }, []);
  return (
    <div ref={ref} className={css.choices}>
      {children}
    </div>
  );
}

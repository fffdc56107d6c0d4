import { type CSSProperties, useId } from 'react';
import css from './Slider.module.css';

/**
 * A slider with its name and value above the track. `onChange` is called at every step of a drag.
 */
export function Slider({
  label,
  value,
  valueText = String(value),
  min = 0,
  max = 100,
  step = 1,
  inline,
  onChange,
}: {
  label: string;
  value: number;
  /** Such as "62 %". */
  valueText?: string;
  min?: number;
  max?: number;
  step?: number;
  /** Puts name, track and value on one line. */
  inline?: boolean;
  onChange: (value: number) => void;
}) {
  const id = useId();
  return (
    <div className={css.slider} data-inline={inline || undefined}>
      <label htmlFor={id}>{label}</label>
      <output htmlFor={id} className={css.value}>
        {valueText}
      </output>
      <input
        id={id}
        type="range"
        aria-valuetext={valueText}
        style={{ '--part': (value - min) / (max - min) } as CSSProperties}
        {...{ value, min, max, step }}
        onChange={(event) => onChange(event.target.valueAsNumber)}
      />
    </div>
  );
}

import css from './ColorSwatches.module.css';
import { SwatchRow } from './SwatchRow.tsx';

export interface ColorOption {
  /** The accessible name. */
  label: string;
  color: string;
}

/** Round patches of colour, one of which may be chosen. */
export const ColorSwatches = ({
  label,
  options,
  selected,
  onSelect,
}: {
  label: string;
  options: readonly ColorOption[];
  selected?: string;
  onSelect: (color: string) => void;
}) => (
  <SwatchRow label={label}>
    {options.map(({ label, color }) => (
      <button
        key={color}
        type="button"
        className={css.swatch}
        style={{ backgroundColor: color }}
        aria-label={label}
        aria-pressed={color === selected}
        title={label}
        onClick={() => onSelect(color)}
      />
    ))}
  </SwatchRow>
);

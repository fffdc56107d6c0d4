import { type CSSProperties, type ReactNode, useId } from 'react';
import css from './PictureTile.module.css';
import { PressButton } from './PressButton.tsx';
import { SelectionMark } from './SelectionMark.tsx';
import { Spinner } from './Spinner.tsx';

/** Lays `PictureTile`s out in rows of `columns`. */
export const PictureTileGrid = ({
  columns = 2,
  sidewaysWhenLow,
  children,
}: {
  columns?: number;
  /** In a low window, shows one tile a row with the picture at its side, so that a whole tile fits. */
  sidewaysWhenLow?: boolean;
  children: ReactNode;
}) => (
  <div
    className={css.grid}
    data-sideways={sidewaysWhenLow || undefined}
    style={{ '--columns': columns } as CSSProperties}
  >
    {children}
  </div>
);

interface PictureTileProps {
  name: string;
  /** Fills the tile's width and sets its own height. */
  picture: ReactNode;
  selected: boolean;
  /** A word that marks the chosen tile in place of the check, such as "Selected". */
  selectedBadge?: string;
  /** The choice is being applied, so a spinner replaces `chooseLabel`. */
  busy?: boolean;
  chooseLabel: string;
  previewLabel: string;
  onChoose: () => void;
  onPreview: () => void;
  /** What a tap on the picture does; by default the same as the preview button. */
  onPicturePress?: () => void;
}

/** A picture to choose from, with its name and two actions. */
export function PictureTile(props: PictureTileProps) {
  const { name, selected, selectedBadge, busy, chooseLabel, onPreview } = props;
  const nameId = useId();
  return (
    // biome-ignore lint/a11y/useSemanticElements: a fieldset is for forms.
    <div
      className={css.tile}
      role="group"
      aria-labelledby={nameId}
      data-selected={selected || undefined}
    >
      {/* No tab stop, because one of the two buttons does the same. */}
      <button
        type="button"
        className={css.picture}
        tabIndex={-1}
        aria-hidden="true"
        onClick={props.onPicturePress ?? onPreview}
      >
        {props.picture}
        {selected &&
          (selectedBadge ? (
            <span className={css.badge}>{selectedBadge}</span>
          ) : (
            <SelectionMark selected />
          ))}
      </button>
      <span id={nameId} className={css.name}>
        {name}
      </span>
      <PressButton
        className={css.choose}
        aria-label={chooseLabel}
        aria-pressed={selected}
        busy={busy}
        onClick={props.onChoose}
      >
        {busy ? <Spinner /> : chooseLabel}
      </PressButton>
      <button type="button" className={css.preview} onClick={onPreview}>
        {props.previewLabel}
      </button>
    </div>
  );
}

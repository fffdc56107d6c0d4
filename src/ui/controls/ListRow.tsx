import type { ComponentProps, ReactNode } from 'react';
import { Icon } from '../icons/Icon.tsx';
import type { IconShape } from '../icons/iconShape.ts';
import { checkIcon } from '../icons/icons.ts';
import css from './ListRow.module.css';
import { PressButton } from './PressButton.tsx';
import { Spinner } from './Spinner.tsx';
import { Switch } from './Switch.tsx';

interface Words {
  title: string;
  detail?: string;
}

function Words({ title, detail }: Words) {
  return (
    <span className={css.words}>
      <span className={css.title}>{title}</span>
      {detail && <span className={css.detail}>{detail}</span>}
    </span>
  );
}

/** A row that acts as a button. It ends with a value or a small round icon. */
export function ListRow({
  title,
  detail,
  value,
  mark,
  busy,
  destructive,
  onClick,
}: Words & {
  destructive?: boolean;
  value?: ReactNode;
  mark?: IconShape;
  busy?: boolean;
  onClick: () => void;
}) {
  return (
    <PressButton
      className={css.row}
      data-destructive={destructive || undefined}
      busy={busy}
      onClick={onClick}
    >
      <Words title={title} detail={detail} />
      {value && <span className={css.value}>{value}</span>}
      {(mark || busy) && (
        <span className={css.mark}>
          {busy ? <Spinner size={16} /> : mark && <Icon icon={mark} size={15} />}
        </span>
      )}
    </PressButton>
  );
}

/** A row that only informs. */
export const InfoRow = (words: Words) => (
  <div className={css.row} data-static>
    <Words {...words} />
  </div>
);

/** One value of a list from which one is chosen. The chosen row has a check. */
export function ChoiceRow({
  title,
  detail,
  start,
  selected,
  ...rest
}: Words &
  Omit<ComponentProps<typeof PressButton>, 'className' | 'children' | 'title'> & {
    /** A small picture before the label. */
    start?: ReactNode;
    selected: boolean;
  }) {
  return (
    <PressButton className={css.row} aria-pressed={selected} {...rest}>
      {start}
      <Words title={title} detail={detail} />
      <span className={css.check}>
        {rest.busy ? <Spinner size={16} /> : selected && <Icon icon={checkIcon} size={20} />}
      </span>
    </PressButton>
  );
}

/** A row with a switch. A tap anywhere on the row toggles it. */
export function SwitchRow({
  title,
  detail,
  checked,
  onChange,
}: Words & { checked: boolean; onChange: (checked: boolean) => void }) {
  return (
    // biome-ignore lint/a11y/noLabelWithoutControl: the switch is the control.
    <label className={css.row}>
      <Words title={title} detail={detail} />
      <Switch checked={checked} onChange={onChange} />
    </label>
  );
}

import type { ComponentProps, ReactNode } from 'react';
import { PressButton } from '../../ui/controls/PressButton.tsx';
import { Icon } from '../../ui/icons/Icon.tsx';
import { nextIcon } from '../../ui/icons/icons.ts';
import css from './ExportRow.module.css';

/** A row of the export sheets that leads somewhere: a badge, a title with a note, and a chevron. */
export function ExportRow({
  badge,
  label,
  note,
  isPrimary = false,
  ...rest
}: Omit<ComponentProps<typeof PressButton>, 'className' | 'children'> & {
  badge: ReactNode;
  label: string;
  note?: string;
  isPrimary?: boolean;
}) {
  return (
    <PressButton className={css.row} data-primary={isPrimary || undefined} {...rest}>
      <span className={css.badge} aria-hidden="true">
        {badge}
      </span>
      <span className={css.words}>
        <span className={css.label}>{label}</span>
        {note && <span className={css.note}>{note}</span>}
      </span>
      <Icon icon={nextIcon} size={16} />
    </PressButton>
  );
}

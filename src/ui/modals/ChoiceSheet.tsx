import type { ComponentProps, ReactNode } from 'react';
import { ChoiceRow } from '../controls/ListRow.tsx';
import { AnimatedBottomSheetModal } from './AnimatedBottomSheetModal.tsx';
import css from './ChoiceSheet.module.css';
import { SheetContent, SheetHeader } from './SheetHeader.tsx';

export interface Choice<Value> {
  value: Value;
  label: string;
  detail?: string;
  /** A small picture before the label. */
  picture?: ReactNode;
  /** The language of the label, where it is not the app's. */
  lang?: string;
  disabled?: boolean;
}

/** A sheet for picking one value of a setting. Picking a row calls `onSelect` and then `onClose`. */
export function ChoiceSheet<Value extends string | number>({
  title,
  detail,
  choices,
  selected,
  onSelect,
  ...sheet
}: Omit<ComponentProps<typeof AnimatedBottomSheetModal>, 'children'> & {
  title: string;
  detail?: string;
  choices: readonly Choice<Value>[];
  selected?: Value;
  onSelect: (value: Value) => void;
}) {
  return (
    <AnimatedBottomSheetModal {...sheet}>
      <SheetHeader title={title} detail={detail} onDone={sheet.onClose} />
      <SheetContent>
        <div className={css.rows}>
          {choices.map(({ value, label, picture, ...row }) => (
            <ChoiceRow
              key={value}
              title={label}
              start={picture}
              selected={value === selected}
              data-autofocus={value === selected || undefined}
              onClick={() => {
                onSelect(value);
                sheet.onClose();
              }}
              {...row}
            />
          ))}
        </div>
      </SheetContent>
    </AnimatedBottomSheetModal>
  );
}

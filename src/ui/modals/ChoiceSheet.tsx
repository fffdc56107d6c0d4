import type { ComponentProps } from 'react';
import { ChoiceRow } from '../controls/ListRow.tsx';
import { AnimatedBottomSheetModal } from './AnimatedBottomSheetModal.tsx';
import css from './ChoiceSheet.module.css';
import { SheetContent, SheetHeader } from './SheetHeader.tsx';

export interface Choice<Value> {
  value: Value;
  label: string;
  detail?: string;
  /** The language of the label, where it is not the app's. */
  lang?: string;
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
          {choices.map(({ value, label, ...row }) => (
            <ChoiceRow
              key={value}
              title={label}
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

// The rows that the preset panels are made of.
import type { ReactNode } from 'react';
import { t } from '../../localization/translate.ts';
import { Chip, ChipRow } from '../../ui/controls/Chip.tsx';
import { GroupLabel } from '../../ui/controls/OptionTile.tsx';

/** An English label, and what choosing it hands to the callback. */
export type Choice<Value> = readonly [label: string, value: Value];

export const TitledRow = ({ title, children }: { title: string; children: ReactNode }) => (
  <div>
    <GroupLabel>{title}</GroupLabel>
    {children}
  </div>
);

/** A heading over one chip for each choice. */
export const ChoiceChips = <Value,>({
  title,
  choices,
  isChosen,
  onChoose,
}: {
  title: string;
  choices: readonly Choice<Value>[];
  /** Without it the chips are plain actions. */
  isChosen?: (value: Value) => boolean;
  onChoose: (value: Value) => void;
}) => (
  <TitledRow title={title}>
    <ChipRow label={title}>
      {choices.map(([label, value]) => (
        <Chip key={label} selected={!!isChosen?.(value)} onClick={() => onChoose(value)}>
          {t(label)}
        </Chip>
      ))}
    </ChipRow>
  </TitledRow>
);

/** Returns a test of whether a layer has every value of a preset. */
export const matchesLayer =
  <Layer extends object>(layer: Layer) =>
  (preset: Partial<Layer>) =>
    Object.entries(preset).every(([key, value]) => layer[key as keyof Layer] === value);

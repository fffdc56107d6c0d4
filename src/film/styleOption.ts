import { translateOnRead } from '../localization/translateOnRead.ts';

/** One entry of a picker's list. Its texts are translated each time they are read. */
export interface StyleOption<Key extends string = string> {
  readonly key: Key;
  readonly label: string;
  readonly description: string;
}

/** Builds an entry from English texts. Mark them with `textKey`, so that the dictionaries know them. */
export const styleOption = <Key extends string>(
  key: Key,
  label: string,
  description: string,
): StyleOption<Key> => translateOnRead({ key, label, description }, 'label', 'description');

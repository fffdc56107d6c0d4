// Building blocks for reading JSON that may be damaged or come from a backup. They are small and fast,
// because they run before the first screen, on thousands of records.
import { clamp } from '../../platform/clamp.ts';

/** Returns the value when it is usable, possibly repaired, and `undefined` when it is not. */
export type Reader<T> = (value: unknown) => T | undefined;

/** One reader for each field of `T`, so that a new field does not compile until it is checked. */
export type FieldReaders<T> = { [Key in keyof T]-?: Reader<T[Key]> };

export const isObject = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

export const text: Reader<string> = (value) => (typeof value === 'string' ? value : undefined);

export const flag: Reader<boolean> = (value) => (typeof value === 'boolean' ? value : undefined);

export const finite: Reader<number> = (value) =>
  Number.isFinite(value) ? (value as number) : undefined;

/** A finite number, moved into the range when it lies outside. */
export const clamped =
  (min: number, max: number): Reader<number> =>
  (value) =>
    Number.isFinite(value) ? clamp(value as number, min, max) : undefined;

/** A number in the range. Any other is unusable. */
export const within =
  (min: number, max: number): Reader<number> =>
  (value) =>
    typeof value === 'number' && value >= min && value <= max ? value : undefined;

/** Milliseconds since 1970, up to the last time that a `Date` can hold. */
export const time = within(0, 8.64e15);

const matching =
  (pattern: RegExp): Reader<string> =>
  (value) =>
    typeof value === 'string' && pattern.test(value) ? value : undefined;

/** The colour forms that drawings understand: hexadecimal, `rgb()` and `rgba()`. */
export const color = matching(/^(#([\da-f]{3,4}|[\da-f]{6}|[\da-f]{8})|rgba?\([\d\s,./]+\))$/i);

/** An id ends up in addresses and file names, so it is short, has no broken characters and is not "..". */
export const identifier = matching(/^(?!\.+$)[^\p{Surrogate}\p{Control}]{1,160}$/u);

/** A text that is looked up in a table. Names such as "constructor" would be found in any object. */
export const tableKey: Reader<string> = (value) =>
  typeof value === 'string' && value !== '' && !(value in Object.prototype) ? value : undefined;

export const oneOf =
  <const T>(...choices: T[]): Reader<T> =>
  (value) =>
    choices.includes(value as T) ? (value as T) : undefined;

// What is sound is returned as it is stored. Copying each layer and point of a decorated card takes far longer.

/** A list without its unusable entries. */
export const listOf =
  <T>(read: Reader<T>): Reader<T[]> =>
  (value) => {
    if (!Array.isArray(value)) return undefined;
    const entries = value.map((entry) => read(entry)).filter((entry) => entry !== undefined);
    const isSound = value.length === entries.length && value.every((it, i) => it === entries[i]);
    return isSound ? value : entries;
  };

/**
 * Returns the usable fields of `source`; unknown fields are left out. The fields keep their stored
 * order, because records are compared by their JSON text.
 */
export function readFields<T>(source: unknown, readers: FieldReaders<T>): Partial<T> {
  if (!isObject(source)) return {};
  let fields = source;
  for (const name in source) {
    const stored = source[name];
    const value = Object.hasOwn(readers, name) ? readers[name as keyof T](stored) : undefined;
    if (value === stored && value !== undefined) continue;
    if (fields === source) fields = { ...source };
    if (value === undefined) delete fields[name];
    else fields[name] = value;
  }
  return fields as Partial<T>;
}

/** Completes the fields of a record. Whatever has no default must be among them. */
export function withDefaults<T extends object>(defaults: Partial<T>, fields: Partial<T>): T {
  for (const name in defaults) if (!(name in fields)) return { ...defaults, ...fields } as T;
  return fields as T;
}

/** Gives each record that repeats an earlier id a numbered one, so that both can be selected. */
export function withUniqueIds<T extends { id: string }>(records: readonly T[]): T[] {
  const taken = new Set<string>();
  return records.map((record) => {
    let { id } = record;
    for (let copy = taken.size; taken.has(id); copy++) id = `${record.id}-${copy}`;
    taken.add(id);
    return id === record.id ? record : { ...record, id };
  });
}

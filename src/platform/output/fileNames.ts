/**
 * Turns any text into a file name without an extension: no folders, no dots, no reserved
 * characters.
 */
export const fileStem = (text: string) =>
  [...text.replace(/[\p{Cc}\\/:*?"<>|.]+/gu, '-').trim()].slice(0, 80).join('') || 'file';

/** Returns `name`, or else the first of "photo (2).jpg", "photo (3).jpg", … that is not taken. */
export async function freeName(
  name: string,
  isTaken: (name: string) => boolean | Promise<boolean>,
) {
  let candidate = name;
  for (let number = 2; await isTaken(candidate); number++)
    candidate = name.replace(/(\.[^.]*)?$/, ` (${number})$1`);
  return candidate;
}

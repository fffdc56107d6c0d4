/** Returns random digits and lower-case letters, for ids and file names. Not for secrets. */
export const randomText = (length: number) =>
  Array.from({ length }, () => Math.floor(Math.random() * 36).toString(36)).join('');

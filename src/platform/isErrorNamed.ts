/**
 * Whether a browser feature failed with one of these errors, such as "AbortError". Go by the name: the
 * message differs between browsers.
 */
export const isErrorNamed = (error: unknown, ...names: string[]) =>
  error instanceof DOMException && names.includes(error.name);

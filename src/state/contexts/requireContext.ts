import { type Context, use } from 'react';

/** Reads a context, and throws a descriptive error when its provider is missing. */
export function requireContext<T>(context: Context<T | undefined>, message: string): T {
  const value = use(context);
  if (value === undefined) throw new Error(message);
  return value;
}

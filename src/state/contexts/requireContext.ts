import { type Context, use } from 'react';

/** Reads a context that must have a provider above: without one, the message names the mistake. */
export function requireContext<T>(context: Context<T | undefined>, message: string): T {
  const value = use(context);
  if (value === undefined) throw new Error(message);
  return value;
}

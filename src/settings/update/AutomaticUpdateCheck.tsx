import { useFreeUpdate } from './useFreeUpdate.ts';

/** Runs the free build's automatic update check while it is mounted. Renders nothing. */
export function AutomaticUpdateCheck() {
  useFreeUpdate(true);
  return null;
}

import { useScreen } from '../ui/navigation/Screens.tsx';
import type { AppRouteParams } from './navigation.ts';

/** Returns the route parameters of the enclosing screen. */
export const useRouteParams = <Name extends keyof AppRouteParams>() =>
  useScreen().params as AppRouteParams[Name];

import { useScreen } from '../ui/navigation/Screens.tsx';
import type { AppRouteParams } from './navigation.ts';

/** The parameters that the screen around the caller was opened with. */
export const useRouteParams = <Name extends keyof AppRouteParams>() =>
  useScreen().params as AppRouteParams[Name];

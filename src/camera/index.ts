export { CameraShellScreen } from './CameraShellScreen.tsx';
export { addMissingComposites } from './dualComposites.ts';

export { CameraShellScreen } from './CameraShellScreen.tsx';

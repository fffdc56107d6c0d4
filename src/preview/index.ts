export { PreviewShellScreen } from './PreviewShellScreen.tsx';

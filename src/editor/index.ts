export { EditPhotoShellScreen } from './EditPhotoShellScreen.tsx';

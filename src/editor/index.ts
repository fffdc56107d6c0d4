export { EditPhotoShellScreen } from './EditPhotoShellScreen.tsx';
export { QuickEditor } from './QuickEditor.tsx';

export { PhotoPage } from './PhotoPage.tsx';
export { PreviewShellScreen } from './PreviewShellScreen.tsx';

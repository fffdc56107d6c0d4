export { DraftsShellScreen } from './DraftsShellScreen.tsx';
export { GalleryShellScreen } from './GalleryShellScreen.tsx';

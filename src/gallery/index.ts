export { DraftsShellScreen } from './DraftsShellScreen.tsx';
export { GalleryShellScreen } from './GalleryShellScreen.tsx';
export { storePicture, UnreadablePicture } from './import/importPicture.ts';
export type { ImportResult } from './import/photoImport.ts';
export { describeImportTrouble } from './import/useImportFromPhotos.ts';

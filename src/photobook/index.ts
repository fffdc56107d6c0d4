export { PhotoBookComposer } from './composer/PhotoBookComposer.tsx';
export { openPhotoBook } from './openPhotoBook.ts';

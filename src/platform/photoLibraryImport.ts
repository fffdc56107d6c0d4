import { pickFiles } from './pickFiles.ts';

/** Lets the user pick pictures from the device. Resolves with none when they cancel. Needs a fresh tap. */
export const pickPhotos = () => pickFiles({ accept: 'image/*', multiple: true });

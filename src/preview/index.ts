import { warmUpCards } from './card/warmUpCards.ts';

export { PreviewShellScreen } from './PreviewShellScreen.tsx';

// This module is preloaded while the gallery is shown, usually seconds before a photo is opened.
void warmUpCards();

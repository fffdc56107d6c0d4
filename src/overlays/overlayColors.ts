import { textKey } from '../localization/translate.ts';
import { translateOnRead } from '../localization/translateOnRead.ts';

/** The colours that people give to texts, signs and handwriting. Labels are in the current language. */
export const EDITOR_OVERLAY_COLOR_OPTIONS = [
  { label: textKey('Ivory'), color: '#fffaf4' },
  { label: textKey('Ink'), color: '#1f2937' },
  { label: textKey('Coral'), color: '#e65d77' },
  { label: textKey('Amber'), color: '#f2a93b' },
  { label: textKey('Sky'), color: '#4b8bff' },
  { label: textKey('Forest'), color: '#2f7d57' },
  { label: textKey('Plum'), color: '#7c5cc4' },
  { label: textKey('Pink'), color: '#e979b7' },
].map((option) => translateOnRead(option, 'label'));

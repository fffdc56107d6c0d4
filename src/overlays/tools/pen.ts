import { textKey } from '../../localization/translate.ts';
import { translateOnRead } from '../../localization/translateOnRead.ts';

/** The ink of the next stroke. */
export interface Pen {
  color: string;
  /** A fraction of the shorter side of the surface that is drawn on. */
  width: number;
}

/** The widths that every pen offers. Labels are in the current language. */
export const HANDWRITE_STROKE_WIDTHS = [
  { label: textKey('Fine'), width: 0.008 },
  { label: textKey('Medium', 'pen'), width: 0.012 },
  { label: textKey('Bold', 'pen'), width: 0.018 },
].map((option) => translateOnRead(option, 'label'));

export const hasWidth = (pen: Pen, width: number) => Math.abs(pen.width - width) < 0.001;

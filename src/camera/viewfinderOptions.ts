import type { DualLayout, ViewfinderMode } from '../state/storedPhoto.ts';

export interface ViewfinderSizeOption {
  id: ViewfinderMode;
  /** Shown untranslated. */
  label: string;
  /** The largest share of a narrow window's width that the viewfinder takes. */
  scale: number;
  /** Height over width. */
  ratio: number;
}

/** The ratio button steps through them in this order. */
export const VIEWFINDER_SIZE_OPTIONS: ViewfinderSizeOption[] = [
  { id: 'square', label: '1:1', scale: 0.97, ratio: 1 },
  { id: 'wide', label: '4:5', scale: 0.97, ratio: 1.25 },
  { id: 'mini', label: '3:4', scale: 0.97, ratio: 1.333 },
];

/** The layout button steps through them in this order. */
export const DUAL_LAYOUTS: DualLayout[] = [
  'picture-in-picture',
  'split-vertical',
  'split-horizontal',
];

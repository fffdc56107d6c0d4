import type { DualLayout, ViewfinderMode } from '../state/storedPhoto.ts';

export interface ViewfinderSizeOption {
  id: ViewfinderMode;
  /** The same in every language. */
  label: string;
  /** The largest part of a narrow window's width. */
  scale: number;
  /** Height over width. */
  ratio: number;
}

/** In the order of the ratio button. */
export const VIEWFINDER_SIZE_OPTIONS: ViewfinderSizeOption[] = [
  { id: 'square', label: '1:1', scale: 0.97, ratio: 1 },
  { id: 'wide', label: '4:5', scale: 0.97, ratio: 1.25 },
  { id: 'mini', label: '3:4', scale: 0.97, ratio: 1.333 },
];

/** In the order of the layout button. */
export const DUAL_LAYOUTS: DualLayout[] = [
  'picture-in-picture',
  'split-vertical',
  'split-horizontal',
];

import type { PipCorner } from '../../state/storedPhoto.ts';

/** The corner for an inset that is dropped at this point, given in fractions of the viewfinder. */
export function pipCornerAt(x: number, y: number): PipCorner {
  const inMiddle = (part: number) => part > 0.3 && part < 0.7;
  if (inMiddle(x) && inMiddle(y)) return 'center';
  return `${y < 0.5 ? 'top' : 'bottom'}-${x < 0.5 ? 'left' : 'right'}`;
}

/** The size steps that a pinch of this scale asks for. A slight pinch changes nothing. */
export const pipSizeStep = (scale: number): 1 | -1 | 0 => (scale > 1.2 ? 1 : scale < 0.8 ? -1 : 0);

/** The corner after pressing an arrow key. Other keys change nothing. */
export function pipCornerAfter(corner: PipCorner, key: string): PipCorner {
  const [vertical = 'top', horizontal = 'right'] = corner === 'center' ? [] : corner.split('-');
  if (key === 'ArrowUp' || key === 'ArrowDown')
    return `${key === 'ArrowUp' ? 'top' : 'bottom'}-${horizontal}` as PipCorner;
  if (key === 'ArrowLeft' || key === 'ArrowRight')
    return `${vertical}-${key === 'ArrowLeft' ? 'left' : 'right'}` as PipCorner;
  return corner;
}

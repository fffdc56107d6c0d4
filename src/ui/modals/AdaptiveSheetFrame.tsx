import type { CSSProperties, ReactNode } from 'react';
import { useAppWindowDimensions } from '../layout/AdaptiveSurface.tsx';
import css from './AdaptiveSheetFrame.module.css';
import { sheetFrameGeometry } from './sheetFrameGeometry.ts';

/** In a wide window a sheet floats in the middle or rests on the lower edge; else it always rests. */
export type SheetPlacement = 'center' | 'bottom';

export interface AdaptiveSheetLayout {
  expanded: boolean;
  /** A card in the middle of a wide window. */
  floating: boolean;
  maxHeight: number;
  /** What the panel keeps free at its foot, for the home indicator. */
  bottomInset: number;
  /** For the panel itself. */
  sheetStyle: CSSProperties;
}

/** Lays out a sheet's panel in the window. Beside the panel, touches go through. */
export function AdaptiveSheetFrame({
  children,
  maxWidth,
  placement = 'center',
  centerOnScreen,
}: {
  children: (layout: AdaptiveSheetLayout) => ReactNode;
  maxWidth?: number;
  placement?: SheetPlacement;
  centerOnScreen?: boolean;
}) {
  const { width, height, insets } = useAppWindowDimensions();
  const { expanded, left, right, maxHeight } = sheetFrameGeometry(
    width,
    height,
    insets,
    maxWidth,
    centerOnScreen,
  );
  const floating = expanded && placement === 'center';
  return (
    <div
      className={css.frame}
      style={{
        paddingTop: insets.top + (expanded ? 24 : 0),
        paddingBottom: floating ? insets.bottom + 24 : 0,
        justifyContent: floating ? 'center' : 'end',
      }}
    >
      {children({
        expanded,
        floating,
        maxHeight,
        bottomInset: floating ? 0 : insets.bottom,
        sheetStyle: {
          marginLeft: left,
          marginRight: right,
          maxHeight,
          borderRadius: floating ? 'var(--r-sheet)' : 'var(--r-sheet) var(--r-sheet) 0 0',
        },
      })}
    </div>
  );
}

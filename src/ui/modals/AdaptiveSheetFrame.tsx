import type { CSSProperties, ReactNode } from 'react';
import { useAppWindowDimensions } from '../layout/AdaptiveSurface.tsx';
import { isLowWindow } from '../layout/layoutMetrics.ts';
import css from './AdaptiveSheetFrame.module.css';
import { sheetFrameGeometry } from './sheetFrameGeometry.ts';

/**
 * In a tall window every sheet rests on the lower edge. In a wide one, `center` floats in the middle
 * and `bottom` still rests. `side` floats at the right edge of wide and low windows, which leaves
 * room for the card that the sheet changes.
 */
export type SheetPlacement = 'center' | 'bottom' | 'side';

const SIDE_WIDTH = 390;

export interface AdaptiveSheetLayout {
  expanded: boolean;
  /** The sheet touches no edge of the window. */
  floating: boolean;
  maxHeight: number;
  /** The panel's bottom padding, for the home indicator. */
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
  if (placement === 'side' && (expanded || isLowWindow(width, height))) {
    const margin = expanded ? 16 : 8;
    const top = insets.top + margin;
    const bottom = insets.bottom + margin;
    const maxHeight = height - top - bottom;
    return (
      <div
        className={css.frame}
        style={{ paddingTop: top, paddingBottom: bottom, justifyContent: 'center' }}
      >
        {children({
          expanded,
          floating: true,
          maxHeight,
          bottomInset: 0,
          sheetStyle: {
            width: Math.min(SIDE_WIDTH, maxWidth ?? SIDE_WIDTH),
            marginLeft: 'auto',
            marginRight: insets.right + margin,
            maxHeight,
            borderRadius: 'var(--r-sheet)',
          },
        })}
      </div>
    );
  }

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

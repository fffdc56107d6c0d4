import type { ReactNode } from 'react';
import { OptionGroup } from '../../../ui/controls/OptionTile.tsx';
import { SwatchRow } from '../../../ui/controls/SwatchRow.tsx';
import { useAppWindowDimensions } from '../../../ui/layout/AdaptiveSurface.tsx';
import { isExpandedWorkspace } from '../../../ui/layout/layoutMetrics.ts';
import css from './SampleTiles.module.css';

/** Tiles or swatches: a grid in a wide window, which has the height for it, else one scrolling row. */
export function SampleTiles({
  label,
  columns = 4,
  children,
}: {
  label: string;
  /** Of the grid. */
  columns?: number;
  children: ReactNode;
}) {
  const { width, height } = useAppWindowDimensions();
  return isExpandedWorkspace(width, height) ? (
    <div className={css.grid}>
      <OptionGroup label={label} columns={columns}>
        {children}
      </OptionGroup>
    </div>
  ) : (
    <div className={css.row}>
      <SwatchRow label={label} bleed>
        {children}
      </SwatchRow>
    </div>
  );
}

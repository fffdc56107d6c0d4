import type { ReactNode } from 'react';
import { OptionGroup } from '../../../ui/controls/OptionTile.tsx';
import { SwatchRow } from '../../../ui/controls/SwatchRow.tsx';
import { useAppWindowDimensions } from '../../../ui/layout/AdaptiveSurface.tsx';
import { isExpandedWorkspace } from '../../../ui/layout/layoutMetrics.ts';
import type { ShareCardContent } from '../../card/shareCardOptions.ts';
import { useShareCard } from '../../card/useShareCard.ts';
import { DrawingSample } from './DrawingSample.tsx';
import css from './SampleTiles.module.css';

/** Tiles or swatches: a grid in a wide window, which has the height for it, else one scrolling row. */
export function SampleTiles({ label, children }: { label: string; children: ReactNode }) {
  const { width, height } = useAppWindowDimensions();
  return isExpandedWorkspace(width, height) ? (
    <div className={css.grid}>
      <OptionGroup label={label} columns={4}>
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

/** The share card that a choice would give, with the person's own photos. */
export const ShareCardSample = ({ content }: { content: ShareCardContent }) => (
  <DrawingSample drawing={useShareCard(content)?.drawing} />
);

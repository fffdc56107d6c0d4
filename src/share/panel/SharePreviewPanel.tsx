import { type ReactNode, useRef, useState } from 'react';
import { t } from '../../localization/translate.ts';
import { ThemeRetryAction } from '../../themes/card/ThemeRetryAction.tsx';
import { IconButton } from '../../ui/controls/IconButton.tsx';
import { Spinner } from '../../ui/controls/Spinner.tsx';
import { trashIcon } from '../../ui/icons/workspaceIcons.ts';
import { useClearOfSheets } from '../../ui/layout/useClearOfSheets.ts';
import { useElementSize } from '../../ui/layout/useElementSize.ts';
import { useIsBelowSheet } from '../../ui/modals/coveredAreas.ts';
import { SharePolaroidCard } from '../card/SharePolaroidCard.tsx';
import { useShareCard } from '../card/useShareCard.ts';
import css from './SharePreviewPanel.module.css';
import { ShareStickerLayer } from './stickers/ShareStickerLayer.tsx';
import type { SharePanel } from './useSharePanel.ts';

/** The live card with its stickers, as large as the stage allows. `children` are buttons for its corner. */
export function SharePreviewPanel({
  panel,
  top,
  children,
}: {
  panel: SharePanel;
  /** The height that the card keeps free at the top of the window when it moves clear of a sheet. */
  top?: number;
  children?: ReactNode;
}) {
  const { hasStyleTools, isSorting } = panel;
  const room = useRef<HTMLDivElement>(null);
  const holder = useRef<HTMLDivElement>(null);
  const handles = useRef<HTMLDivElement>(null);
  const [hasAppeared, setAppeared] = useState(false);
  const size = useElementSize(room);
  const card = useShareCard(panel.content);
  useClearOfSheets(holder, { top });
  // The sheets are for judging the picture, so only the sticker sheet leaves the selection's frame on it.
  const hidesSelection = useIsBelowSheet(holder) && panel.sheet !== 'sticker';
  const shareStickers = {
    ...panel.shareStickers,
    selected: hidesSelection ? undefined : panel.shareStickers.selected,
  };

  const width =
    card && size ? Math.floor(Math.min(size.width, (size.height * card.width) / card.height)) : 0;
  return (
    <>
      <div ref={room} className={css.room}>
        <div ref={holder} className={css.holder} data-bare={!hasStyleTools || undefined}>
          <div ref={handles} className={css.handles} />
          {card && width > 0 && (
            <>
              {!hasAppeared && <Spinner />}
              <SharePolaroidCard
                card={card}
                width={width}
                label={t('Live preview')}
                isSortModeEnabled={isSorting}
                onOrderChange={panel.onOrderChange}
                onShown={() => setAppeared(true)}
              />
              {hasStyleTools && (
                // While sorting, drags belong to the cells of the collage.
                <ShareStickerLayer
                  stickers={shareStickers}
                  canvas={card}
                  shownWidth={width}
                  editable={!isSorting}
                  handlesRoot={handles}
                />
              )}
            </>
          )}
        </div>
      </div>
      {panel.canPickSeries && panel.hasSeries && (
        <div className={css.retry}>
          <ThemeRetryAction themeKey={panel.style.shareCardLayoutKey} />
        </div>
      )}
      <div className={css.corner}>
        {children}
        {shareStickers.selected && (
          <IconButton
            icon={trashIcon}
            label={t('Remove')}
            tone="danger"
            data-testid="share-sticker-delete-button"
            onClick={() => shareStickers.remove()}
          />
        )}
      </div>
    </>
  );
}

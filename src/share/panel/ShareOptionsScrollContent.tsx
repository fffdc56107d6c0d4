import { useEffect, useRef, useState } from 'react';
import { t } from '../../localization/translate.ts';
import { TextCapsule } from '../../ui/controls/Capsule.tsx';
import { IconButton } from '../../ui/controls/IconButton.tsx';
import { closeIcon } from '../../ui/icons/icons.ts';
import { enlargeIcon, reduceIcon } from '../../ui/icons/shareIcons.ts';
import { useAppWindowDimensions } from '../../ui/layout/AdaptiveSurface.tsx';
import { isLowWindow } from '../../ui/layout/layoutMetrics.ts';
import { addModal } from '../../ui/modals/modalStack.ts';
import { useLatest } from '../../ui/useLatest.ts';
import { arrangementOf } from './arrangements/arrangement.ts';
import { OptionsList } from './arrangements/OptionsList.tsx';
import { QuickTools, SideTools } from './arrangements/Tools.tsx';
import { DownloadButton, ShareFooter } from './ShareFooter.tsx';
import css from './ShareOptionsScrollContent.module.css';
import { SharePreviewPanel } from './SharePreviewPanel.tsx';
import type { SharePanelProps } from './sharePanelProps.ts';
import { PanelSheets } from './sheets/PanelSheets.tsx';
import { useSharePanel } from './useSharePanel.ts';

/** The title bar of a tall window, and a gap below it. */
const TITLE_BAR_ROOM = 56;

/**
 * The share panel: a live card, the controls that style it, and the footer. The elements are the same
 * in every window and only CSS moves them, so turning the device keeps open sheets and the painted card.
 */
export function ShareOptionsScrollContent(props: SharePanelProps) {
  const panel = useSharePanel(props);
  const [isEnlarged, setEnlarged] = useState(false);
  const { width, height, insets } = useAppWindowDimensions();
  const usable = { width: width - insets.left - insets.right, height };
  const arrangement = arrangementOf(usable, panel.action, panel.photos.length);
  const isSide = arrangement === 'side';
  const shape = isSide ? 'wide' : isLowWindow(width, height) ? 'low' : 'tall';
  const hasTitleBar = arrangement === 'quick' && shape === 'tall';
  const canEnlarge = arrangement === 'options' && shape === 'tall';
  const title = useRef<HTMLHeadingElement>(null);

  function endSorting() {
    // The button is about to go, so the title beside it takes the focus.
    title.current?.focus();
    panel.toggleSorting();
  }
  const latestEnd = useLatest(endSorting);
  // Escape and "back" end the sorting first, and only then close the panel.
  useEffect(
    () => (panel.isSorting ? addModal({ close: () => latestEnd.current() }) : undefined),
    [panel.isSorting],
  );

  return (
    <div
      className={css.panel}
      data-shape={shape}
      data-arrangement={arrangement}
      data-sheet-beside={(shape !== 'tall' && panel.sheet !== undefined) || undefined}
      data-enlarged={isEnlarged || undefined}
    >
      <div className={css.header}>
        <h2 ref={title} tabIndex={-1} className={css.title}>
          {panel.title}
        </h2>
        {panel.isSorting && (
          <TextCapsule selected onClick={endSorting}>
            {t('Done')}
          </TextCapsule>
        )}
        {isSide && (
          <>
            {/* The row is too narrow for "Done" and this button. */}
            {!panel.isSorting && <DownloadButton panel={panel} />}
            <IconButton icon={closeIcon} label={t('Close')} tone="close" onClick={panel.onClose} />
          </>
        )}
      </div>
      <div className={css.stage}>
        <SharePreviewPanel panel={panel} top={hasTitleBar ? TITLE_BAR_ROOM : undefined}>
          {canEnlarge && (
            <IconButton
              icon={isEnlarged ? reduceIcon : enlargeIcon}
              label={isEnlarged ? t('Reduce preview') : t('Enlarge preview')}
              aria-expanded={isEnlarged}
              data-testid="share-preview-size-toggle"
              onClick={() => setEnlarged(!isEnlarged)}
            />
          )}
        </SharePreviewPanel>
      </div>
      <div className={css.tools}>
        {arrangement === 'side' && <SideTools panel={panel} />}
        {arrangement === 'quick' && <QuickTools panel={panel} />}
        {arrangement === 'options' && panel.hasStyleTools && <OptionsList panel={panel} />}
      </div>
      <div className={css.footer}>
        <ShareFooter panel={panel} stacked={isSide} />
      </div>
      <PanelSheets panel={panel} />
    </div>
  );
}

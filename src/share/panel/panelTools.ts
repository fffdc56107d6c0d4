import { getShareCanvasRatioOptions } from '../../card/canvasRatios.ts';
import { t } from '../../localization/translate.ts';
import { customIcon, watermarkIcon } from '../../ui/icons/editorIcons.ts';
import type { IconShape } from '../../ui/icons/iconShape.ts';
import * as icons from '../../ui/icons/shareIcons.ts';
import { collageIcon } from '../../ui/icons/workspaceIcons.ts';
import type { SharePanel } from './useSharePanel.ts';

export interface PanelTool {
  label: string;
  /** Read out in place of the label. */
  spokenLabel?: string;
  icon: IconShape;
  onPress: () => void;
  /** For a tool that can be on. */
  selected?: boolean;
  count?: number;
}

/** Every tool of the panel. One that the panel does not offer at the moment is false. */
export function panelTools(panel: SharePanel) {
  const { hasStyleTools, importedPhoto, onShuffleLayout, openSheet, openStyleSheet } = panel;
  const ratio = getShareCanvasRatioOptions(true).find(
    ({ key }) => key === panel.style.shareCanvasRatioKey,
  );
  const tool = (
    isOffered: unknown,
    label: string,
    icon: IconShape,
    onPress: () => void,
    rest?: Partial<PanelTool>,
  ): PanelTool | false => !!isOffered && { label, icon, onPress, ...rest };

  return {
    theme: tool(
      panel.canPickSeries,
      t('Theme'),
      icons.seriesThemeIcon,
      () => panel.withThemeMode(() => openSheet('theme')),
      { selected: panel.hasSeries },
    ),
    style: tool(hasStyleTools, t('Style'), icons.styleIcon, () => openStyleSheet('preset')),
    ratio: tool(
      hasStyleTools,
      t('Ratio'),
      icons.ratioIcon(ratio ? ratio.width / ratio.height : 1),
      () => openSheet('ratio'),
    ),
    collage: tool(panel.isCollage, t('Layout Style'), collageIcon, () => openSheet('collage')),
    sticker: tool(hasStyleTools, t('Sticker'), icons.sparkIcon, () => openSheet('sticker'), {
      count: panel.stickers.length,
    }),
    // The photo tools in the details sheet also work with a series theme, so they need no question.
    details: tool(hasStyleTools, t('Details'), customIcon, () =>
      (importedPhoto ? openSheet : openStyleSheet)('details'),
    ),
    background: tool(hasStyleTools, t('Background'), icons.backgroundIcon, () =>
      openStyleSheet('background'),
    ),
    frame: tool(hasStyleTools, t('Frame Texture'), icons.frameTextureIcon, () =>
      openStyleSheet('frame'),
    ),
    crop: tool(importedPhoto, t('Crop & Ratio'), icons.cropToolIcon, () => openSheet('crop')),
    film: tool(importedPhoto, t('Film Lab'), icons.filmLabIcon, () => openSheet('film')),
    reset: tool(hasStyleTools, t('Reset Style'), icons.resetStyleIcon, () =>
      panel.selectPreset('VESK_LIGHT'),
    ),
    watermark: tool(true, t('Watermark'), watermarkIcon, () => openSheet('watermark'), {
      spokenLabel: t('Watermark Settings'),
    }),
    // With the style tools, these two are in the collage sheet.
    shuffle: tool(!hasStyleTools && onShuffleLayout, t('Shuffle'), icons.shuffleIcon, () =>
      onShuffleLayout?.(),
    ),
    sort: tool(!hasStyleTools && panel.canSort, t('Sort'), icons.sortIcon, panel.toggleSorting, {
      selected: panel.isSorting,
    }),
  };
}

export const offered = (...tools: (PanelTool | false)[]) => tools.filter((tool) => tool !== false);

import { useState } from 'react';
import { getAvailableSeriesThemes } from '../../themes/catalog/seriesCatalog.ts';
import type { ShareCardContent } from '../card/shareCardOptions.ts';
import { DEFAULT_SHARE_STYLE } from '../style/shareStyleSelection.ts';
import type { SharePanelProps } from './sharePanelProps.ts';
import { useShareStickers } from './stickers/useShareStickers.ts';
import { useStyleActions } from './useStyleActions.ts';

/** One sheet is open at a time. "details", "background" and "frame" are views of the details sheet. */
export type PanelSheet =
  | 'theme'
  | 'preset'
  | 'ratio'
  | 'details'
  | 'background'
  | 'frame'
  | 'collage'
  | 'sticker'
  | 'watermark'
  | 'crop'
  | 'film';

/** The owner's props together with the panel's own state and operations. Every part of the panel reads it. */
export type SharePanel = ReturnType<typeof useSharePanel>;

export function useSharePanel(props: SharePanelProps) {
  const { action = 'share', photos, style, onUpdatePhoto, onOrderChange } = props;
  const [sheet, setSheet] = useState<PanelSheet>();
  const [wantsSorting, setWantsSorting] = useState(false);
  const styleActions = useStyleActions(props);
  const shareStickers = useShareStickers(props);

  const hasStyleTools = action === 'share' || action === 'save';
  const isCollage = photos.length > 1;
  const canSort = photos.length > 2 && !!onOrderChange;
  const isSorting = canSort && wantsSorting;
  const canChangePhoto = hasStyleTools && !isCollage && !!onUpdatePhoto;
  const importedPhoto = canChangePhoto && photos[0]?.source === 'imported' ? photos[0] : undefined;

  /** The card without its stickers, which are a layer of their own while they can be moved. */
  const content: ShareCardContent = {
    photos,
    ...(hasStyleTools ? style : { ...PLAIN_CARD, collageStyleKey: style.collageStyleKey }),
    layout: isCollage ? (props.shareLayout ?? photos.length) : undefined,
  };

  return {
    ...props,
    ...styleActions,
    action,
    content,
    shareStickers,
    hasStyleTools,
    isCollage,
    /** Set when the photo can be cropped and given another film look. */
    importedPhoto,
    canPickSeries: hasStyleTools && photos.length === 1 && getAvailableSeriesThemes().length > 0,
    canSort,
    isSorting,
    toggleSorting() {
      shareStickers.select(undefined);
      setWantsSorting(!wantsSorting);
    },
    addSticker(stickerId: string) {
      setWantsSorting(false);
      shareStickers.add(stickerId);
    },
    sheet,
    openSheet: (name: PanelSheet) => setSheet(name),
    closeSheet: () => setSheet(undefined),
    /** Opens a sheet of style choices, which cannot be combined with a series theme. */
    openStyleSheet: (name: PanelSheet) => styleActions.withStyleMode(() => setSheet(name)),
  };
}

/**
 * Printing and editing take over the arrangement of the photos, but no other choice that was made for
 * sharing. So their preview is a plain card, which stands alone in its own shape.
 */
const PLAIN_CARD: Omit<ShareCardContent, 'photos'> = {
  ...DEFAULT_SHARE_STYLE,
  shareCanvasRatioKey: undefined,
  transparentBackground: true,
  paddingHorizontal: 0,
  paddingVertical: 0,
};

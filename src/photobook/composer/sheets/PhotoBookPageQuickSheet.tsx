/*
 * Offers the settings of the current page's layout and of the book's paper in a card sheet. The
 * sheet keeps no state: the photo count is derived from the current layout, and the count decides
 * which layout styles are listed. Choosing another count therefore means choosing a layout for it,
 * which is reported through the same callback as a choice of style.
 */
import { count, t, textKey, tp } from '../../../localization/translate.ts';
import { getPhotoBookPaper, PHOTO_BOOK_PAPERS } from '../../../state/book/bookPapers.ts';
import {
  PHOTO_BOOK_PAGE_LAYOUTS,
  type PhotoBookOrientation,
  type PhotoBookPageLayout,
  type PhotoBookPaperKey,
} from '../../../state/book/bookSettings.ts';
import { GroupLabel, OptionGroup, OptionTile } from '../../../ui/controls/OptionTile.tsx';
import { CardSheet } from '../../../ui/modals/CardSheet.tsx';
import {
  adaptPageLayoutForOrientation,
  getPhotoBookPageLayoutPhotoCount,
  resolvePhotoBookPageLayoutForCount,
} from '../../model/pageLayouts.ts';
import { LayoutPreview } from './LayoutPreview.tsx';

interface PhotoBookPageQuickSheetProps {
  visible: boolean;
  paperKey: PhotoBookPaperKey;
  orientation: PhotoBookOrientation;
  /**
   * Used for the sheet's detail line alone; the callbacks do not pass it back, so the parent has
   * to know which page is meant.
   */
  currentPageNumber: number;
  currentPageLayout: PhotoBookPageLayout;
  /**
   * Called by the count tiles as well as the style tiles. The layouts it gets from the sheet have
   * been matched to the orientation.
   */
  onCurrentPageLayoutChange: (layout: PhotoBookPageLayout) => void;
  onPaperKeyChange: (paperKey: PhotoBookPaperKey) => void;
  onClose: () => void;
}

/**
 * The `Record` type makes the compiler demand a name for each layout, so a new layout cannot be
 * added without one.
 */
const LAYOUT_NAMES: Record<PhotoBookPageLayout, string> = {
  SINGLE: textKey('Centered'),
  DUO_STACK: textKey('Stacked'),
  DUO_ROW: textKey('Side by side'),
  TRIO_TOP: textKey('Two above'),
  TRIO_BOTTOM: textKey('Two below'),
  FOUR_GRID: textKey('Grid'),
};

/** The number and arrangement of the photos on the current page, and the paper of the whole book. */
export function PhotoBookPageQuickSheet(props: PhotoBookPageQuickSheetProps) {
  const { paperKey, orientation, currentPageLayout, onCurrentPageLayoutChange } = props;
  // Taken from the layout and not from the photos, so it tells how many places the page has.
  const photoCount = getPhotoBookPageLayoutPhotoCount(currentPageLayout);
  // Maps a layout to the one used for it in the current orientation, which may be the same.
  const adapted = (layout: PhotoBookPageLayout) =>
    adaptPageLayoutForOrientation(layout, orientation);
  // Keeps the layouts with the current number of photos that the orientation leaves unchanged; one
  // that would be turned into another is not offered. If the current layout is itself such a one,
  // no style tile is marked. Tapping 3 reports an adapted layout for three photos, and once that
  // comes back as `currentPageLayout`, this list holds the styles for three.
  const layouts = PHOTO_BOOK_PAGE_LAYOUTS.filter(
    (layout) =>
      getPhotoBookPageLayoutPhotoCount(layout) === photoCount && adapted(layout) === layout,
  );
  const pageName = tp('Page {number}', { number: props.currentPageNumber });
  return (
    <CardSheet
      visible={props.visible}
      onClose={props.onClose}
      title={t('Page settings')}
      detail={`${pageName} · ${getPhotoBookPaper(paperKey).label}`}
    >
      <GroupLabel>{t('Photos on this page')}</GroupLabel>
      <OptionGroup label={t('Photos on this page')}>
        {[1, 2, 3, 4].map((choice) => (
          <OptionTile
            key={choice}
            aria-label={count('{count} photo', choice, { other: '{count} photos' })}
            selected={choice === photoCount}
            onClick={() =>
              onCurrentPageLayoutChange(adapted(resolvePhotoBookPageLayoutForCount(choice)))
            }
          >
            {choice}
          </OptionTile>
        ))}
      </OptionGroup>
      <GroupLabel>{t('Layout style')}</GroupLabel>
      <OptionGroup label={t('Layout style')}>
        {layouts.map((layout) => (
          <OptionTile
            key={layout}
            picture={<LayoutPreview layout={layout} orientation={orientation} />}
            selected={layout === currentPageLayout}
            onClick={() => onCurrentPageLayoutChange(layout)}
          >
            {t(LAYOUT_NAMES[layout])}
          </OptionTile>
        ))}
      </OptionGroup>
      <GroupLabel>{t('Paper size')}</GroupLabel>
      <OptionGroup label={t('Paper size')}>
        {PHOTO_BOOK_PAPERS.map(({ key, label }) => (
          <OptionTile
            key={key}
            selected={key === paperKey}
            onClick={() => props.onPaperKeyChange(key)}
          >
            {label}
          </OptionTile>
        ))}
      </OptionGroup>
    </CardSheet>
  );
}

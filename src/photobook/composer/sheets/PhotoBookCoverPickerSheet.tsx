/*
 * Shows a bottom sheet in which the book's orientation and an artwork cover are picked. The sheet
 * itself holds just the category filter and the index of the cover being previewed; the choices go
 * out through the callbacks and come back in `design`, which decides the tiles marked as selected.
 * The chosen category narrows the cover catalog to one list, and both the grid and the fullscreen
 * preview work on that same list.
 */
import { useState } from 'react';
import { t, textKey } from '../../../localization/translate.ts';
import type { PhotoBookOrientation } from '../../../state/book/bookSettings.ts';
import type { PhotoBookArtworkCoverKey } from '../../../state/book/coverKeys.ts';
import { Chip, ChipRow } from '../../../ui/controls/Chip.tsx';
import { GroupLabel, OptionGroup, OptionTile } from '../../../ui/controls/OptionTile.tsx';
import { PictureTile, PictureTileGrid } from '../../../ui/controls/PictureTile.tsx';
import { useAppWindowDimensions } from '../../../ui/layout/AdaptiveSurface.tsx';
import { AnimatedBottomSheetModal } from '../../../ui/modals/AnimatedBottomSheetModal.tsx';
import { SheetContent, SheetHeader } from '../../../ui/modals/SheetHeader.tsx';
import { PHOTO_BOOK_COVER_ARTWORKS } from '../../covers/coverCatalog.ts';
import { getPhotoBookCoverCategories } from '../../covers/coverCategories.ts';
import { PhotoBookArtworkCoverView } from '../../covers/PhotoBookArtworkCoverView.tsx';
import type { BookDesign } from '../../pages/bookDesign.ts';
import { PhotoBookCoverFullscreenPreview } from './PhotoBookCoverFullscreenPreview.tsx';
import css from './sheets.module.css';

interface PhotoBookCoverPickerSheetProps {
  /**
   * Passed on to the modal; the content gets it too through the spread props but does not read it.
   */
  visible: boolean;
  /** Gives every cover the book's own texts and page shape. */
  design: BookDesign;
  /**
   * Called with a cover's key from a tile in the grid as well as from the fullscreen preview.
   */
  onCoverLayoutChange: (key: PhotoBookArtworkCoverKey) => void;
  /**
   * The owner has to answer with a changed `design`, because the selected tile follows
   * `design.isLandscape` and not a state of the sheet.
   */
  onOrientationChange: (orientation: PhotoBookOrientation) => void;
  onClose: () => void;
}

/**
 * Labels are kept as text keys and go through `t` at render time. The keys are also written to
 * `data-orientation` for the paper glyph.
 */
const ORIENTATIONS = [
  { key: 'PORTRAIT', label: textKey('Portrait') },
  { key: 'LANDSCAPE', label: textKey('Landscape') },
] as const;

/**
 * `ALL` stands for no filter and is handled in `Covers` itself; each other key is compared with
 * what `getPhotoBookCoverCategories` returns, so a key spelled differently there would give an
 * empty grid. `as const` keeps the literal keys from which the type of the category state is
 * derived.
 */
const CATEGORIES = [
  { key: 'ALL', label: textKey('All') },
  { key: 'SERIES', label: textKey('Theme Series') },
  { key: 'BRAND', label: textKey('Vesklume') },
  { key: 'JOURNAL', label: textKey('Journal book') },
  { key: 'MODERN', label: textKey('Modern') },
  { key: 'FAMILY', label: textKey('Family') },
  { key: 'CHINESE', label: textKey('Chinese') },
] as const;

/** A landscape cover is made lower than this where its tile is too narrow. */
const THUMBNAIL = { height: 118, maxWidth: 136 };

/** Chooses the book's orientation and one of the artwork covers. Choosing leaves the sheet open. */
export function PhotoBookCoverPickerSheet(props: PhotoBookCoverPickerSheetProps) {
  // Closing by the header's Done and closing by the modal both end in the same `onClose`; nothing
  // has to be confirmed, since choices were already reported when they were made.
  return (
    <AnimatedBottomSheetModal visible={props.visible} onClose={props.onClose} maxContentWidth={760}>
      <div className={css.coverPicker}>
        <SheetHeader title={t('Choose cover')} onDone={props.onClose} />
        <Covers {...props} />
      </div>
    </AnimatedBottomSheetModal>
  );
}

/** Remounted each time it opens, so that the category starts from "All". */
function Covers({
  design,
  onCoverLayoutChange,
  onOrientationChange,
}: PhotoBookCoverPickerSheetProps) {
  // The window's width, not the sheet's, sets the number of columns: 620 gives four, 619 gives
  // two.
  const { width: windowWidth } = useAppWindowDimensions();
  const [category, setCategory] = useState<(typeof CATEGORIES)[number]['key']>('ALL');
  // An index into the filtered `artworks`, not into the whole catalog. It is undefined while no
  // preview is open; 0 is a valid index, so it must be compared with undefined and not tested for
  // truth.
  const [previewIndex, setPreviewIndex] = useState<number>();
  // A cover may belong to several categories and then appears under each of them. The order of the
  // catalog is kept.
  const artworks = PHOTO_BOOK_COVER_ARTWORKS.filter(
    ({ key }) => category === 'ALL' || getPhotoBookCoverCategories(key).includes(category),
  );
  // Width over height, so above 1 for a landscape page. It is also used to get the thumbnail's
  // height back from its width.
  const aspect = design.size.width / design.size.height;
  // Fits the page shape into the thumbnail limits. With an aspect of 0.75 the width is 118 × 0.75
  // = 88.5, rounded to 89; with 1.5 it would be 177 and is capped at 136, which makes the height
  // about 91 instead of 118.
  const width = Math.round(Math.min(THUMBNAIL.maxWidth, THUMBNAIL.height * aspect));

  return (
    <SheetContent>
      <GroupLabel>{t('Orientation')}</GroupLabel>
      <OptionGroup label={t('Orientation')}>
        {ORIENTATIONS.map(({ key, label }) => (
          <OptionTile
            key={key}
            inline
            picture={<i className={css.paperGlyph} data-orientation={key} />}
            selected={design.isLandscape === (key === 'LANDSCAPE')}
            onClick={() => onOrientationChange(key)}
          >
            {t(label)}
          </OptionTile>
        ))}
      </OptionGroup>
      <GroupLabel>{t('Cover category')}</GroupLabel>
      <div className={css.bleed}>
        <ChipRow flat label={t('Cover category')}>
          {CATEGORIES.map(({ key, label }) => (
            <Chip key={key} selected={key === category} onClick={() => setCategory(key)}>
              {t(label)}
            </Chip>
          ))}
        </ChipRow>
      </div>
      <GroupLabel>{t('Cover')}</GroupLabel>
      <PictureTileGrid columns={windowWidth >= 620 ? 4 : 2}>
        {artworks.map((artwork, index) => {
          // Compared by key with the book's cover, so no tile is marked while the chosen cover is
          // filtered out by the category.
          const selected = artwork.key === design.coverLayout;
          return (
            <PictureTile
              key={artwork.key}
              name={t(artwork.labelKey)}
              selected={selected}
              selectedBadge={t('Selected')}
              chooseLabel={selected ? t('Selected') : t('Choose')}
              previewLabel={t('Preview')}
              onChoose={() => onCoverLayoutChange(artwork.key)}
              onPreview={() => setPreviewIndex(index)}
              picture={
                <span className={css.coverThumbnail}>
                  <PhotoBookArtworkCoverView
                    {...design}
                    useThumbnail
                    artwork={artwork}
                    width={width}
                    height={width / aspect}
                  />
                </span>
              }
            />
          );
        })}
      </PictureTileGrid>
      <p className={css.hint}>
        {t(
          'Selecting a finished cover also applies its matching page layout and journal style. Photo cards stay as fixed photo slots.',
        )}
      </p>
      {previewIndex !== undefined && (
        <PhotoBookCoverFullscreenPreview
          artworks={artworks}
          initialIndex={previewIndex}
          design={design}
          onSelect={onCoverLayoutChange}
          onClosed={() => setPreviewIndex(undefined)}
        />
      )}
    </SheetContent>
  );
}

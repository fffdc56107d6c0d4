import { type ReactNode, useCallback, useEffect, useRef } from 'react';
import { t } from '../localization/translate.ts';
import type { PhotoList, StoredPhoto } from '../state/storedPhoto.ts';
import { PageScroll } from '../ui/controls/Page.tsx';
import { Grid } from '../ui/Grid.tsx';
import type { GridLayout } from '../ui/gridLayout.ts';
import { PhotoRow } from './rows/PhotoRow.tsx';

/** Width over height of the tiles that show whole cards. */
const CARD_ASPECT = 0.82;

export function GalleryGrid({
  photos,
  columnCount,
  showsCards,
  selectionMode,
  revealPhotoId,
  renderPhotoCard,
}: {
  photos: PhotoList;
  columnCount: number;
  showsCards: boolean;
  selectionMode: boolean;
  /** A photo that has just arrived, to be brought into view once. New photos stand at the top. */
  revealPhotoId: string | undefined;
  renderPhotoCard: (photo: StoredPhoto, tabIndex: number) => ReactNode;
}) {
  const scroller = useRef<HTMLElement>(null);
  const revealed = useRef<string>(undefined);

  useEffect(() => {
    if (!revealPhotoId || revealed.current === revealPhotoId) return;
    if (!photos.some(({ id }) => id === revealPhotoId)) return;
    revealed.current = revealPhotoId;
    scroller.current?.scrollTo({ top: 0, behavior: 'smooth' });
  }, [revealPhotoId, photos]);

  const renderRow = useCallback(
    (rowOfPhotos: PhotoList, layout: GridLayout, row: number) => (
      <PhotoRow row={row} photos={rowOfPhotos} layout={layout} showsCards={showsCards} />
    ),
    [showsCards],
  );

  return (
    // Without this, screens of normal density draw the whole list again for each step of scrolling.
    <PageScroll ref={scroller} underDock={selectionMode} style={{ willChange: 'scroll-position' }}>
      {/* With another number of columns everything stands elsewhere: it begins at the top again. */}
      <Grid
        key={columnCount}
        items={photos}
        columns={columnCount}
        aspectRatio={showsCards ? CARD_ASPECT : 1}
        label={t('Photos')}
        renderGround={renderRow}
      >
        {renderPhotoCard}
      </Grid>
    </PageScroll>
  );
}

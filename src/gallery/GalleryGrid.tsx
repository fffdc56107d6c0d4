import { type ReactNode, useCallback, useEffect, useRef } from 'react';
import { t } from '../localization/translate.ts';
import type { PhotoList, StoredPhoto } from '../state/storedPhoto.ts';
import { Grid, type GridRow } from '../ui/Grid.tsx';
import css from './GalleryGrid.module.css';
import { PhotoRow } from './rows/PhotoRow.tsx';

/** Width over height of the tiles that show whole cards. */
const CARD_ASPECT = 0.82;

export function GalleryGrid({
  photos,
  columnCount,
  showsCards,
  selectionMode,
  selectedPhotoIdSet,
  revealPhotoId,
  renderPhotoCard,
}: {
  photos: PhotoList;
  columnCount: number;
  showsCards: boolean;
  selectionMode: boolean;
  selectedPhotoIdSet: ReadonlySet<string>;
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
    (row: GridRow<StoredPhoto>) => <PhotoRow {...row} showsCards={showsCards} />,
    [showsCards],
  );

  return (
    <div className={css.list} data-under-dock={selectionMode || undefined}>
      <main ref={scroller} className={css.scroller}>
        {/* Another number of columns moves every tile, so the grid mounts again and starts at the top. */}
        <Grid
          key={columnCount}
          items={photos}
          columns={columnCount}
          aspectRatio={showsCards ? CARD_ASPECT : 1}
          label={t('Photos')}
          markedIds={selectedPhotoIdSet}
          renderBackground={renderRow}
        >
          {renderPhotoCard}
        </Grid>
      </main>
    </div>
  );
}

import { type KeyboardEvent, type MouseEvent, memo } from 'react';
import { formatPhotoDateTime } from '../localization/photoDate.ts';
import { t, tp } from '../localization/translate.ts';
import { useAppearanceContext } from '../state/contexts/appearance.tsx';
import { getFilmPresetDisplayName } from '../state/filmPresets.ts';
import { formatRelativeDateLabel, getPhotoRatioLabel } from '../state/photoDisplay.ts';
import type { GalleryCollection, StoredPhoto } from '../state/storedPhoto.ts';
import { SelectionMark } from '../ui/controls/SelectionMark.tsx';
import css from './GalleryPhotoCard.module.css';

/** One tile of the gallery, over the photo's picture. In selection mode it shows the film, day and ratio. */
export const GalleryPhotoCard = memo(function GalleryPhotoCard({
  photo,
  collection,
  isSelected,
  isSelectionMode,
  tabIndex,
  onPress,
  onKeyDown,
}: {
  photo: StoredPhoto;
  collection: GalleryCollection;
  isSelected: boolean;
  isSelectionMode: boolean;
  tabIndex: number;
  onPress: (photo: StoredPhoto, event: MouseEvent) => void;
  onKeyDown: (photo: StoredPhoto, event: KeyboardEvent) => void;
}) {
  // Renders the tile again when the language changes, which none of its props reflects.
  useAppearanceContext();
  const film = getFilmPresetDisplayName(photo.preset);
  const day = isSelectionMode ? formatRelativeDateLabel(photo.createdAt) : undefined;
  const ratio = isSelectionMode ? getPhotoRatioLabel(photo) : undefined;
  const status = !isSelectionMode && collection === 'drafts' ? t('Unfinished') : undefined;
  const name = tp('Photo from {date}, {film}', {
    date: formatPhotoDateTime(photo.createdAt),
    film,
  });
  return (
    <button
      type="button"
      className={css.card}
      // The preview's card grows out of this tile.
      data-photo-id={photo.id}
      data-collection={collection}
      aria-pressed={isSelectionMode ? isSelected : undefined}
      // Voice control finds a button by its visible words, so the name ends with them.
      aria-label={[name, day, ratio, status].filter(Boolean).join(', ')}
      tabIndex={tabIndex}
      onClick={(event) => onPress(photo, event)}
      onKeyDown={(event) => onKeyDown(photo, event)}
    >
      {isSelectionMode && (
        <>
          <span className={css.film}>{film}</span> <SelectionMark selected={isSelected} />
          <span className={css.details}>
            <span>{day}</span> <span>{ratio}</span>
          </span>
        </>
      )}
      {status && <span className={css.unfinished}>{status}</span>}
    </button>
  );
});

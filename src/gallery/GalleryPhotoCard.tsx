import { type KeyboardEvent, type MouseEvent, memo } from 'react';
import { formatPhotoDateTime } from '../localization/photoDate.ts';
import { t, tp } from '../localization/translate.ts';
import { getFilmPresetDisplayName } from '../state/filmPresets.ts';
import { formatRelativeDateLabel, getPhotoRatioLabel } from '../state/photoDisplay.ts';
import type { GalleryCollection, StoredPhoto } from '../state/storedPhoto.ts';
import { SelectionMark } from '../ui/controls/SelectionMark.tsx';
import css from './GalleryPhotoCard.module.css';

/** One tile of the gallery, over the photo's picture. While photos are being selected it says what it is. */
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
  const film = getFilmPresetDisplayName(photo.preset);
  return (
    <button
      type="button"
      className={css.card}
      aria-pressed={isSelectionMode ? isSelected : undefined}
      aria-label={tp('Photo from {date}, {film}', {
        date: formatPhotoDateTime(photo.createdAt),
        film,
      })}
      tabIndex={tabIndex}
      onClick={(event) => onPress(photo, event)}
      onKeyDown={(event) => onKeyDown(photo, event)}
    >
      {isSelectionMode && (
        <>
          <span className={css.film}>{film}</span>
          <SelectionMark selected={isSelected} />
          <span className={css.details}>
            {formatRelativeDateLabel(photo.createdAt)}
            <b>{getPhotoRatioLabel(photo)}</b>
          </span>
        </>
      )}
      {!isSelectionMode && collection === 'drafts' && (
        <span className={css.unfinished}>{t('Unfinished')}</span>
      )}
    </button>
  );
});

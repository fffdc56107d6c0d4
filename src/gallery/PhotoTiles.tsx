/*
 * Renders photos as a list of buttons, each with a lazily loaded thumbnail whose alternative text
 * is the date of the photo.
 */
import { formatPhotoDateTime } from '../localization/photoDate.ts';
import { PhotoThumbnail } from '../overlays/thumbnails/PhotoThumbnail.tsx';
import type { StoredPhoto } from '../state/storedPhoto.ts';
import { SelectionMark } from '../ui/controls/SelectionMark.tsx';
import css from './PhotoTiles.module.css';

/**
 * Without `selected` the tiles are plain buttons: no mark, and no `aria-pressed` attribute. An
 * empty set already means choosing, so each tile then gets an unselected mark.
 */
export function PhotoTiles({
  photos,
  selected,
  onPress,
}: {
  photos: readonly StoredPhoto[];
  /** Ids of the chosen photos, while photos are being chosen. */
  selected?: ReadonlySet<string>;
  onPress: (photo: StoredPhoto) => void;
}) {
  return (
    <ul className={css.tiles}>
      {photos.map((photo) => (
        <li key={photo.id}>
          <button
            type="button"
            className={css.tile}
            aria-pressed={selected?.has(photo.id)}
            onClick={() => onPress(photo)}
          >
            <PhotoThumbnail
              photo={photo}
              size="large"
              alt={formatPhotoDateTime(photo.createdAt)}
              loading="lazy"
            />
            {selected && <SelectionMark selected={selected.has(photo.id)} />}
          </button>
        </li>
      ))}
    </ul>
  );
}

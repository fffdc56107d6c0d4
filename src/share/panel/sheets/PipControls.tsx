/*
 * Draws one row of option tiles for each picture-in-picture field of a photo. A constant table
 * gives every field its title, fallback and labels; the component turns that table into tiles and
 * reports a tap as a patch of one field through `onUpdatePhoto`. It holds no state, so a new
 * choice shows as selected only once the owner passes the changed photo back.
 */
import { Fragment } from 'react';
import { t, textKey } from '../../../localization/translate.ts';
import type { StoredPhoto } from '../../../state/storedPhoto.ts';
import { GroupLabel, OptionGroup, OptionTile } from '../../../ui/controls/OptionTile.tsx';
import css from './sheets.module.css';

type PipField = 'pipShape' | 'pipCorner' | 'pipOrientation' | 'pipSize';

/** `fallback` is shown as chosen while the photo lacks the field. */
const row = <Field extends PipField>(
  field: Field,
  title: string,
  fallback: StoredPhoto[Field],
  labels: Record<NonNullable<StoredPhoto[Field]>, string>,
) => ({ field, title, fallback, options: Object.entries<string>(labels) });

/**
 * Built once, when the module loads, so it holds text keys and leaves the call of `t` to each
 * render. The order of entries is the order on screen, and the `Record` type in `row` makes a
 * missing label a type error.
 */
const ROWS = [
  row('pipShape', textKey('PIP Float Shape'), 'circle', {
    circle: textKey('Circle'),
    square: textKey('Square'),
    rectangle: textKey('Rectangle'),
  }),
  row('pipCorner', textKey('PIP Position'), 'top-right', {
    'top-left': textKey('Top-Left'),
    'top-right': textKey('Top-Right'),
    'bottom-left': textKey('Bottom-Left'),
    'bottom-right': textKey('Bottom-Right'),
    center: textKey('Center'),
  }),
  row('pipOrientation', textKey('PIP Orientation'), 'portrait', {
    portrait: textKey('Portrait'),
    landscape: textKey('Landscape'),
  }),
  row('pipSize', textKey('PIP Size'), 'medium', {
    small: textKey('Small'),
    medium: textKey('Medium'),
    large: textKey('Large'),
  }),
];

/** Shape, place and size of the inset of a picture-in-picture collage. The first photo stores them. */
export function PipControls({
  photo,
  onUpdatePhoto,
}: {
  photo: StoredPhoto;
  onUpdatePhoto: (photoId: string, patch: Partial<StoredPhoto>) => void;
}) {
  // The orientation row appears only for a rectangle. The test reads the stored `pipShape` without
  // its fallback, which gives the same result, since the fallback is 'circle'. Hiding the row does
  // not clear an orientation that is already stored.
  return ROWS.filter(
    ({ field }) => field !== 'pipOrientation' || photo.pipShape === 'rectangle',
  ).map(({ field, title, fallback, options }) => (
    <Fragment key={field}>
      <GroupLabel>{t(title)}</GroupLabel>
      <div className={css.wrapping}>
        <OptionGroup label={t(title)}>
          {options.map(([value, label]) => (
            <OptionTile
              key={value}
              selected={value === (photo[field] ?? fallback)}
              onClick={() => onUpdatePhoto(photo.id, { [field]: value })}
            >
              {t(label)}
            </OptionTile>
          ))}
        </OptionGroup>
      </div>
    </Fragment>
  ));
}

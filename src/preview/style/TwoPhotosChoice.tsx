/*
 * Lets a card have one picture or two, and chooses their layout. A second picture is either
 * another stored photo, which can be exchanged in the strip, or the shot's own, which can only be
 * arranged. Both handlers follow this distinction.
 */
import { isDual } from '../../film/photoComposite.ts';
import { t, textKey } from '../../localization/translate.ts';
import type { DualLayout } from '../../state/storedPhoto.ts';
import { Chip, ChipRow } from '../../ui/controls/Chip.tsx';
import { PhotoStrip } from '../../workspace/PhotoStrip.tsx';
import type { StyleChoiceProps } from './StylePanel.tsx';
import { secondPhoto, WITHOUT_SECOND_PHOTO, withSecondPhoto } from './secondPhoto.ts';

const LAYOUTS: Record<DualLayout, string> = {
  'picture-in-picture': textKey('Inset'),
  'split-vertical': textKey('Side by Side'),
  'split-horizontal': textKey('Stacked'),
};

/** Lays another photo onto the card, or arranges the two pictures of a dual shot. */
export function TwoPhotosChoice({ photo, photos, onChange }: StyleChoiceProps) {
  const others = photos.filter(({ id }) => id !== photo.id);
  const second = secondPhoto(photo, photos);
  // A second path that matches no other photo in `photos` counts as the shot's own picture.
  const isShotWithTwo = !!photo.secondaryPath && !second;
  const layout = isDual(photo) ? photo.dualLayout : undefined;

  function arrange(dualLayout: DualLayout) {
    // Without a second photo yet, a layout chip takes the first of the others. If there are none,
    // the tap does nothing.
    const other = second ?? others[0];
    if (isShotWithTwo) onChange({ dualLayout });
    else if (other) onChange(withSecondPhoto(other, dualLayout));
  }

  // For a shot with two pictures, 'One Photo' clears only the layout and keeps the second path, so
  // that a layout can be chosen again.
  return (
    <div>
      <ChipRow label={t('Two Photos')} flat>
        <Chip
          selected={!layout}
          onClick={() => onChange(isShotWithTwo ? { dualLayout: undefined } : WITHOUT_SECOND_PHOTO)}
        >
          {t('One Photo')}
        </Chip>
        {(Object.entries(LAYOUTS) as [DualLayout, string][]).map(([key, name]) => (
          <Chip key={key} selected={key === layout} onClick={() => arrange(key)}>
            {t(name)}
          </Chip>
        ))}
      </ChipRow>
      {!isShotWithTwo && (
        <PhotoStrip
          photos={others}
          index={second && layout ? others.indexOf(second) : -1}
          onMove={(index) => {
            const other = others[index];
            if (other) onChange(withSecondPhoto(other, layout ?? 'picture-in-picture'));
          }}
        />
      )}
    </div>
  );
}

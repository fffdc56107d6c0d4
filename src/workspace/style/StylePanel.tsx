import { useEffect, useRef, useState } from 'react';
import { t, textKey } from '../../localization/translate.ts';
import type { PhotoList, StoredPhoto } from '../../state/storedPhoto.ts';
import { Chip, ChipRow } from '../../ui/controls/Chip.tsx';
import { addLayer } from '../../ui/layers/layers.ts';
import { SheetDoneButton } from '../../ui/layers/SheetDoneButton.tsx';
import type { WorkspaceShape } from '../workspaceLayout.ts';
import { FilmChoice } from './FilmChoice.tsx';
import { PaperChoice } from './PaperChoice.tsx';
import css from './StylePanel.module.css';
import { TwoPhotosChoice } from './TwoPhotosChoice.tsx';

/** What every part of the panel gets. */
export interface StyleChoiceProps {
  photo: StoredPhoto;
  photos: PhotoList;
  onChange: (changes: Partial<StoredPhoto>) => void;
}

const PARTS = [
  { label: textKey('Film'), Choice: FilmChoice },
  { label: textKey('Paper'), Choice: PaperChoice },
  { label: textKey('Two Photos'), Choice: TwoPhotosChoice },
] as const;

/** Film look, paper and second picture of a card that stays in view. Every tap is saved at once. */
export function StylePanel({
  shape,
  onClose,
  ...choice
}: StyleChoiceProps & { shape: WorkspaceShape; onClose: () => void }) {
  const [part, setPart] = useState<(typeof PARTS)[number]>(PARTS[0]);
  const close = useRef(onClose);
  close.current = onClose;
  useEffect(() => addLayer({ close: () => close.current() }), []);
  const hasSecond = choice.photos.length > 1 || choice.photo.secondaryPath;
  const parts = hasSecond ? PARTS : PARTS.slice(0, 2);
  return (
    <section className={css.panel} data-shape={shape} aria-label={t('Film & Paper')}>
      <header className={css.header}>
        <ChipRow label={t('Film & Paper')} flat>
          {parts.map((other) => (
            <Chip key={other.label} selected={other === part} onClick={() => setPart(other)}>
              {t(other.label)}
            </Chip>
          ))}
        </ChipRow>
        {/* Elsewhere the button that opened the panel stands beside it. */}
        {shape === 'tall' && <SheetDoneButton onPress={onClose} />}
      </header>
      <part.Choice {...choice} />
    </section>
  );
}

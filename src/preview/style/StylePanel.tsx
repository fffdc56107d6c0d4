/*
 * Switches between the parts of the style panel with a row of chips. The open part is local state,
 * while the photo, the list and `onChange` pass straight through to it, so each part works on the
 * same props.
 */
import { useState } from 'react';
import { t, textKey } from '../../localization/translate.ts';
import type { PhotoList, StoredPhoto } from '../../state/storedPhoto.ts';
import { Chip, ChipRow } from '../../ui/controls/Chip.tsx';
import { WorkspacePanel } from '../../workspace/WorkspacePanel.tsx';
import type { WorkspaceShape } from '../../workspace/workspaceLayout.ts';
import { FilmChoice } from './FilmChoice.tsx';
import { PaperChoice } from './PaperChoice.tsx';
import { TwoPhotosChoice } from './TwoPhotosChoice.tsx';

/** What every part of the panel gets. */
export interface StyleChoiceProps {
  photo: StoredPhoto;
  photos: PhotoList;
  /**
   * Takes only the fields that change; one tap may set several that belong together.
   */
  onChange: (changes: Partial<StoredPhoto>) => void;
}

/**
 * 'Two Photos' must stay last, because `StylePanel` leaves it out by taking the first two.
 */
const PARTS = [
  { label: textKey('Film'), Choice: FilmChoice },
  { label: textKey('Paper'), Choice: PaperChoice },
  { label: textKey('Two Photos'), Choice: TwoPhotosChoice },
] as const;

/** Film look, paper and second picture of a card. Every tap is saved at once. */
export function StylePanel({
  shape,
  onClose,
  ...choice
}: StyleChoiceProps & { shape: WorkspaceShape; onClose: () => void }) {
  // Holds the entry itself, so the chips find the selected one by identity.
  const [part, setPart] = useState<(typeof PARTS)[number]>(PARTS[0]);
  // A lone photo without a second picture gets just Film and Paper.
  const hasSecond = choice.photos.length > 1 || choice.photo.secondaryPath;
  const parts = hasSecond ? PARTS : PARTS.slice(0, 2);
  return (
    <WorkspacePanel
      shape={shape}
      label={t('Film & Paper')}
      onClose={onClose}
      header={
        <ChipRow label={t('Film & Paper')} flat>
          {parts.map((other) => (
            <Chip key={other.label} selected={other === part} onClick={() => setPart(other)}>
              {t(other.label)}
            </Chip>
          ))}
        </ChipRow>
      }
    >
      <part.Choice {...choice} />
    </WorkspacePanel>
  );
}

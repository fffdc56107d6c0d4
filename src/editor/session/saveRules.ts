import { textKey } from '../../localization/translate.ts';
import { isKept, type StoredPhoto } from '../../state/storedPhoto.ts';
import { hasEdits } from './editedFields.ts';

/** "full" makes a work or a draft and leaves an original alone; "quick" changes the photo in place. */
export type EditIntent = 'full' | 'quick';

/** Whether an edit is stored as a finished work or as a draft. */
export type EditSaveMode = 'finish' | 'draft';

/** Whether the save moves the photo into another collection of the gallery. */
const changesEditCollection = ({ assetRole }: StoredPhoto, mode: EditSaveMode) =>
  assetRole !== (mode === 'draft' ? 'draft' : 'work');

/** Compares the card on screen with the stored record. It may have a frame that was chosen for sharing. */
export function hasSomethingToSave(
  shown: StoredPhoto,
  baseline: StoredPhoto,
  mode: EditSaveMode,
): boolean {
  const lacksCardImage = !baseline.cardRenderedPath || baseline.savedCardRevision === undefined;
  return (
    hasEdits(shown, baseline) ||
    !isKept(baseline) ||
    changesEditCollection(baseline, mode) ||
    (mode === 'finish' && lacksCardImage)
  );
}

export function getEditSavedToastKey(intent: EditIntent, mode: EditSaveMode): string {
  if (intent === 'quick') return textKey('Saved');
  return mode === 'draft' ? textKey('Draft Saved') : textKey('Saved to Works');
}

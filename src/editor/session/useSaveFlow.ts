import type { Drawing } from '../../drawing/drawing.ts';
import { largestWidth } from '../../drawing/pixelSize.ts';
import { renderDrawing } from '../../drawing/renderDrawing.ts';
import { textKey } from '../../localization/translate.ts';
import { useAppearanceContext } from '../../state/contexts/appearance.tsx';
import { useToastActionsContext } from '../../state/contexts/toast.tsx';
import { dropKeptEdit } from '../../state/keptEdit.ts';
import { isKept, type StoredPhoto } from '../../state/storedPhoto.ts';
import { useDialog } from '../../ui/modals/DialogProvider.tsx';
import { useChoice } from '../../ui/modals/useConfirm.ts';
import { useLatest } from '../../ui/useLatest.ts';
import { hasEdits } from './editedFields.ts';
import type { EditSession } from './editSession.ts';
import { saveEdit } from './saveEdit.ts';
import { saveFailureMessage } from './saveFailureMessage.ts';
import { type EditIntent, type EditSaveMode, hasSomethingToSave } from './saveRules.ts';

/** The width of a stored card image, in pixels. A card too tall for a canvas is stored narrower. */
const CARD_IMAGE_WIDTH = 2160;

interface SaveFlowOptions {
  session: EditSession;
  /** The working copy as it is on screen. */
  shownPhoto: StoredPhoto;
  intent: EditIntent;
  onSaved: (stored: StoredPhoto, mode: EditSaveMode) => void;
}

/** Saving, and asking about unsaved edits, with their dialogs. None of the functions rejects. */
export function useSaveFlow(options: SaveFlowOptions) {
  const { session, intent } = options;
  const { themePalette, watermarkPreferences } = useAppearanceContext();
  const latest = useLatest({ ...options, themePalette, watermarkPreferences });
  const { setToastMessage } = useToastActionsContext();
  const { showDialog } = useDialog();
  const choose = useChoice();

  function reportFailure(error: unknown) {
    console.warn('Failed to save edits:', error);
    showDialog('Save Failed', saveFailureMessage(error, latest.current.shownPhoto));
  }

  /** Resolves to whether the edit was stored. */
  async function handleSaveEdits(mode: EditSaveMode): Promise<boolean> {
    const { isSavingEdits, baseline } = session.get();
    const { shownPhoto: edited, themePalette, watermarkPreferences } = latest.current;
    if (isSavingEdits) return false;
    if (!hasSomethingToSave(edited, baseline, mode)) {
      setToastMessage('No edits to save');
      return false;
    }
    const cardImage = { themePalette, watermarkPreferences, render: renderCardImage };
    try {
      const stored = await session.save(() => saveEdit({ edited, intent, mode, cardImage }));
      dropKeptEdit(edited.id);
      latest.current.onSaved(stored, mode);
      return true;
    } catch (error) {
      reportFailure(error);
      return false;
    }
  }

  /** Stores the working copy as a draft for another screen to show. The edit goes on as it is. */
  async function storeAsDraft(): Promise<StoredPhoto | undefined> {
    const edited = latest.current.shownPhoto;
    const { baseline } = session.get();
    // Storing an unchanged draft again would only cost it its card image.
    if (baseline.assetRole === 'draft' && isKept(baseline) && !hasEdits(edited, baseline))
      return baseline;
    return session
      .saveKeepingHistory(() => saveEdit({ edited, intent: 'full', mode: 'draft' }))
      .catch((error) => void reportFailure(error));
  }

  async function askAboutEdits(): Promise<boolean> {
    const answer = await choose(
      textKey('Save changes?'),
      textKey('You have unsaved edits on this card.'),
      [
        { value: 'discard', text: textKey('Discard'), style: 'destructive' },
        { value: 'save', text: textKey('Save') },
      ],
    );
    if (answer !== 'save') return answer === 'discard';
    if (intent === 'quick') return handleSaveEdits('finish');
    const mode = await choose(
      textKey('Save edits'),
      textKey('Choose how to keep this edited photo.'),
      [
        { value: 'draft', text: textKey('Save Draft') },
        { value: 'finish', text: textKey('Finish to Gallery') },
      ],
    );
    return !!mode && handleSaveEdits(mode);
  }

  /** Resolves to whether the editor may close, after asking about unsaved edits. */
  async function confirmLeave(): Promise<boolean> {
    const { isSavingEdits, hasUnsavedEdits, baseline } = session.get();
    if (isSavingEdits || (hasUnsavedEdits && !(await askAboutEdits()))) return false;
    dropKeptEdit(baseline.id);
    return true;
  }

  return { handleSaveEdits, storeAsDraft, confirmLeave };
}

const renderCardImage = (card: Drawing) =>
  renderDrawing(card, { width: Math.min(CARD_IMAGE_WIDTH, largestWidth(card)), format: 'png' });

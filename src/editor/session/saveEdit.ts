import { photoCardDrawing } from '../../card/photoCard.ts';
import type { Drawing } from '../../drawing/drawing.ts';
import { photoSignature } from '../../film/frameStyle.ts';
import { replacePhotoInDraft } from '../../state/book/draftFile.ts';
import { getPreviewCardRenderVersion } from '../../state/cardRenderIdentity.ts';
import { getContentRevision } from '../../state/contentRevision.ts';
import { photoLibrary } from '../../state/photoLibrary.ts';
import { storeCardImage } from '../../state/storeCardImage.ts';
import type { PhotoList, StoredPhoto } from '../../state/storedPhoto.ts';
import type { AppThemePalette } from '../../state/themePalettes.ts';
import {
  resolvePhotoWatermarkPreferences,
  type WatermarkPreferences,
} from '../../state/watermarkPreferences.ts';
import { recordToSave, withEdits } from './editRecords.ts';
import type { EditIntent, EditSaveMode } from './saveRules.ts';

export interface EditToSave {
  /** The working copy. Its id and role say which stored record it was made of. */
  edited: StoredPhoto;
  intent: EditIntent;
  mode: EditSaveMode;
  /** Without it, the record is stored without a card image. */
  cardImage?: {
    themePalette: AppThemePalette;
    watermarkPreferences: WatermarkPreferences;
    render: (card: Drawing) => Promise<Blob>;
  };
}

/**
 * Stores an edit with an image of its card, and resolves with the stored record once the index is
 * written. If it rejects, the library is as it was.
 */
export async function saveEdit(edit: EditToSave, library = photoLibrary): Promise<StoredPhoto> {
  const { edited, intent, mode, cardImage } = edit;
  const image = await renderCardImage(edit);
  const { sessionPhotos, draftPhotos } = library.get();
  const isDraft = edited.assetRole === 'draft';
  // The record may have changed since the editor opened, and a temporary one is gone after a reload.
  const source = (isDraft ? draftPhotos : sessionPhotos).find(({ id }) => id === edited.id);
  const record = recordToSave(withEdits(source ?? edited, edited), intent, mode);

  function changeRecords(cardRenderedPath: string | undefined) {
    const stored =
      cardRenderedPath && cardImage ? withCardImage(record, cardRenderedPath, cardImage) : record;
    const { setSessionPhotos, setDraftPhotos } = library.operations;
    if (stored.assetRole === 'draft') setDraftPhotos((drafts) => put(drafts, stored));
    else {
      // A finished draft leaves its list. Both lists change before either is written.
      if (isDraft) setDraftPhotos((drafts) => drafts.filter(({ id }) => id !== edited.id));
      setSessionPhotos((photos) => put(photos, stored));
    }
    return stored;
  }

  try {
    const stored = await storeCardImage(record.id, image, changeRecords, library);
    // A finished draft stays in the photo book.
    if (isDraft && stored.id !== edited.id) await replacePhotoInDraft(edited.id, stored.id);
    return stored;
  } catch (error) {
    if (mode === 'finish' || !image) throw error;
    // A device that has no room for the image may still have room for the draft's record.
    console.warn('Failed to capture draft thumbnail:', error);
    return storeCardImage(record.id, undefined, changeRecords, library);
  }
}

/** A work needs its image. A draft is worth keeping without one, for example while offline. */
async function renderCardImage({ edited, mode, cardImage }: EditToSave) {
  if (!cardImage) return undefined;
  const signature = photoSignature(edited, cardImage.themePalette, cardImage.watermarkPreferences);
  try {
    return await cardImage.render(photoCardDrawing(edited, { signature }));
  } catch (error) {
    if (mode === 'finish') throw error;
    console.warn('Failed to capture draft thumbnail:', error);
    return undefined;
  }
}

function withCardImage(
  record: StoredPhoto,
  cardRenderedPath: string,
  { themePalette, watermarkPreferences }: NonNullable<EditToSave['cardImage']>,
): StoredPhoto {
  const revision = getContentRevision(record);
  const watermark = resolvePhotoWatermarkPreferences(record, watermarkPreferences);
  return {
    ...record,
    cardRenderedPath,
    savedCardRevision: revision,
    previewCardRenderVersion: getPreviewCardRenderVersion(themePalette.id, watermark, revision),
  };
}

/** Replaces the record with the same id, or else adds this one at the front. */
function put(list: PhotoList, record: StoredPhoto): PhotoList {
  const index = list.findIndex(({ id }) => id === record.id);
  return index < 0 ? [record, ...list] : list.with(index, record);
}

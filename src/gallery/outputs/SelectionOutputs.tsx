/*
 * Leads a selection from the composer to shared files, saved files, the print screen or the
 * editor. Photos, style, stickers and appearance are merged into one composition on each render,
 * and every output is made from it. The mode decides which buttons the composer offers; these open
 * a further sheet or start a batch action directly. Shares and saves report whether something was
 * delivered, and only then does the composer close.
 */
import { useEffect, useRef, useState } from 'react';
import { prepareFile } from '../../export/imageFile.ts';
import { SocialShareTargetSheet } from '../../export/sheets/SocialShareTargetSheet.tsx';
import {
  type ExportContentMode,
  type ExportImageFormat,
  UnifiedExportSheet,
} from '../../export/sheets/UnifiedExportSheet.tsx';
import { t, tp } from '../../localization/translate.ts';
import { ShareSheet } from '../../share/panel/ShareSheet.tsx';
import { suitableCollageStyle } from '../../share/style/collageStyles.ts';
import { useShareStyle } from '../../share/style/useShareStyle.ts';
import { useAppearanceContext } from '../../state/contexts/appearance.tsx';
import { useToastActionsContext } from '../../state/contexts/toast.tsx';
import type { PhotoOverlay } from '../../state/photoOverlay.ts';
import type { GalleryCollection, PhotoList, StoredPhoto } from '../../state/storedPhoto.ts';
import { ProcessingOverlay } from './ProcessingOverlay.tsx';
import { type Composition, getAutoShareLayout, sharedFile } from './selectionFiles.ts';
import { type GallerySaveDestination, useGalleryBatchActions } from './useGalleryBatchActions.ts';
import type { ComposerMode } from './useGalleryComposer.ts';

interface SelectionOutputsProps {
  /** The selected photos, in the order of picking. */
  photos: PhotoList;
  collection: GalleryCollection;
  mode: ComposerMode;
  isComposerVisible: boolean;
  onCloseComposer: () => void;
  onOrderChange: (ids: readonly string[]) => void;
  onShuffleLayout: () => void;
  onUpdatePhoto?: (id: string, updates: Partial<StoredPhoto>) => void;
  onOpenEdit?: (photo: StoredPhoto) => void;
  onOpenPrintSetup?: (photo: StoredPhoto, queuePhotoIds?: string[]) => void;
  /** Reports what is running, so that the dock can be disabled. */
  onActivityChange: (activity: 'sharing' | 'saving' | undefined) => void;
}

/** The selection composer, with the sheets and the overlay that lead from it to files. */
export function SelectionOutputs(props: SelectionOutputsProps) {
  const { photos, mode, onCloseComposer, onOpenEdit, onOpenPrintSetup, onActivityChange } = props;
  const appearance = useAppearanceContext();
  const { setToastMessage } = useToastActionsContext();
  // The collection matters for collages: one made from drafts becomes a draft itself.
  const actions = useGalleryBatchActions(props.collection);
  const [chosenStyle, setStyle] = useShareStyle();
  // Kept here rather than in the composer sheet, because the stickers must also reach the files.
  const [stickers, setStickers] = useState<PhotoOverlay[]>([]);
  const [areTargetsVisible, setTargetsVisible] = useState(false);
  // A ref, since replacing the prepared file needs no new render.
  const preparedShare = useRef<ReturnType<typeof prepareFile>>(undefined);
  /** What the export sheet was opened for. It outlasts the sheet, which keeps its content while it slides away. */
  const [savesSeparately, setSavesSeparately] = useState(false);
  const [isExportVisible, setExportVisible] = useState(false);

  // Sharing must be tested first: `isBusy` is true during a share as well, which would then be
  // reported as saving.
  const activity = actions.isSharing ? 'sharing' : actions.isBusy ? 'saving' : undefined;
  // Runs again when the callback changes, so the parent should pass a stable function.
  useEffect(() => onActivityChange(activity), [activity, onActivityChange]);

  // The style is fitted to the number of photos for this render only. The user's own choice is not
  // overwritten, so it can apply again when the selection changes.
  const collageStyleKey = suitableCollageStyle(chosenStyle.collageStyleKey, photos.length);
  const style = { ...chosenStyle, collageStyleKey };
  const composition: Composition = { ...style, photos, shareOverlays: stickers, appearance };

  /** The file is made while a target is chosen, so that the tap can open the system's sheet at once. */
  function openTargets() {
    preparedShare.current = prepareFile(sharedFile(composition));
    setTargetsVisible(true);
  }

  function dismissTargets() {
    // No target will take the prepared file any more, so it is given up here.
    preparedShare.current?.discard();
    setTargetsVisible(false);
  }

  function openExportSheet(isSeparate: boolean) {
    setSavesSeparately(isSeparate);
    setExportVisible(true);
  }

  /** After a cancel or a failure the composer stays open, with everything that was arranged in it. */
  async function closeAfter(delivery: Promise<boolean>) {
    // `delivery` resolves to false when nothing was delivered, or when another operation was still
    // running.
    if (await delivery) onCloseComposer();
  }

  // Format and destination are fixed when the sheet is rendered, the content mode arrives with the
  // tap. It counts only for separate files; a combined layout always consists of cards.
  const save =
    (format: ExportImageFormat, destination: GallerySaveDestination) =>
    (content: ExportContentMode) =>
      closeAfter(
        savesSeparately
          ? actions.handleSaveSelectionIndividually(composition, format, destination, content)
          : actions.handleSaveSelectionAsLayout(composition, format, destination),
      );

  // Opens print setup with the first photo and queues the ids of all in the order of picking. With
  // three photos the message names 1 of 3. The cast relies on a selection that is not empty.
  function printEach() {
    onCloseComposer();
    onOpenPrintSetup?.(
      photos[0] as StoredPhoto,
      photos.map(({ id }) => id),
    );
    setToastMessage(
      tp('Opened print setup for {current} of {count}', { current: 1, count: photos.length }),
    );
  }

  // The callback runs only once the collage photo exists. After a failure or a cancel it is never
  // called, and the composer stays open. Closing comes before navigating, so the composer does not
  // remain over the next screen.
  const continueWithCollage = (purpose: 'print' | 'edit') => () =>
    actions.handleCollage(purpose, composition, (collage) => {
      onCloseComposer();
      (purpose === 'print' ? onOpenPrintSetup : onOpenEdit)?.(collage);
    });

  // One entry for each mode; the primary output is the main button. Only saving and printing offer
  // the choice between single photos and one layout.
  const { title, outputs } = {
    share: {
      title: t('Share Preview'),
      outputs: [{ label: t('Share Now'), onPress: openTargets, primary: true }],
    },
    save: {
      title: t('Save Preview'),
      outputs: [
        { label: t('Download Separately'), onPress: () => openExportSheet(true) },
        { label: t('Download Combined'), onPress: () => openExportSheet(false), primary: true },
      ],
    },
    print: {
      title: t('Print Preview'),
      outputs: [
        { label: t('Each Photo'), onPress: printEach },
        { label: t('One Layout'), onPress: continueWithCollage('print'), primary: true },
      ],
    },
    edit: {
      title: t('Edit Preview'),
      outputs: [
        { label: t('Continue Editing'), onPress: continueWithCollage('edit'), primary: true },
      ],
    },
  }[mode];

  // In share mode the download button leads to the export sheet for a combined file. The overlay
  // is left out while sharing, when the target sheet gets `isSharing` instead.
  return (
    <>
      <ShareSheet
        visible={props.isComposerVisible}
        onClose={onCloseComposer}
        title={title}
        action={mode}
        photos={photos}
        style={style}
        onStyleChange={setStyle}
        stickers={stickers}
        onStickersChange={setStickers}
        shareLayout={getAutoShareLayout(photos.length)}
        onUpdatePhoto={props.onUpdatePhoto}
        onOrderChange={props.onOrderChange}
        onShuffleLayout={photos.length > 1 ? props.onShuffleLayout : undefined}
        onDownload={mode === 'share' ? () => openExportSheet(false) : undefined}
        outputs={outputs}
        busy={actions.isBusy}
      />
      <SocialShareTargetSheet
        visible={areTargetsVisible}
        isSharing={actions.isSharing}
        onClose={dismissTargets}
        onSelectTarget={(target) => {
          // Taking the file out of the ref hands it to the share. A later dismissal then can't
          // discard a file that is being sent, and a second tap finds nothing to share.
          const file = preparedShare.current?.file;
          preparedShare.current = undefined;
          if (file) void closeAfter(actions.handleConfirmSelectionShare(file, target));
          setTargetsVisible(false);
        }}
        onExportOriginal={() => {
          // Exporting replaces sharing: the prepared file is discarded before the export sheet
          // opens.
          dismissTargets();
          openExportSheet(false);
        }}
      />
      <UnifiedExportSheet
        visible={isExportVisible}
        isSaving={actions.isBusy}
        showContentModePicker={savesSeparately}
        onClose={() => setExportVisible(false)}
        onSavePngToAlbum={save('png', 'photos')}
        onSavePngToFiles={save('png', 'files')}
        onSaveJpgToAlbum={save('jpg', 'photos')}
        onSaveJpgToFiles={save('jpg', 'files')}
      />
      <ProcessingOverlay
        visible={actions.isProcessing && !actions.isSharing}
        message={actions.processingMessage}
        progress={actions.batchProgress}
        onCancel={actions.cancel}
      />
    </>
  );
}

/*
 * Keeps the editor's modals in one place and opens each from the state in `editor.tools`. Closing
 * a sheet calls back into `tools`, so no sheet has an open flag here. Results go to the session:
 * the crop as a photo update, and the ink of the handwriting board through `putSignature`. The
 * content of the Custom sheet is built from the controls that the wide panels share.
 */
import { ImportedPhotoCropSheet } from '../../card/crop/ImportedPhotoCropSheet.tsx';
import { WatermarkSettingsSheet } from '../../card/watermark/WatermarkSettingsSheet.tsx';
import { t } from '../../localization/translate.ts';
import { useToastActionsContext } from '../../state/contexts/toast.tsx';
import { ListRow } from '../../ui/controls/ListRow.tsx';
import { GroupLabel } from '../../ui/controls/OptionTile.tsx';
import { nextIcon } from '../../ui/icons/icons.ts';
import { AnimatedBottomSheetModal } from '../../ui/modals/AnimatedBottomSheetModal.tsx';
import { CardSheet } from '../../ui/modals/CardSheet.tsx';
import { HandwriteBoardModal } from '../handwriting/HandwriteBoardModal.tsx';
import { putSignature } from '../handwriting/handwritingOperations.ts';
import { EditFrameTextureControls, FilmLabControls } from './CustomChoices.tsx';
import css from './EditSheets.module.css';
import type { Editor } from './editor.ts';
import { StickerPicker } from './StickerPicker.tsx';
import { TextEntry } from './TextEntry.tsx';

/** The modal sheets of the editor's tools. The wide layout has panels for stickers and Custom. */
export function EditSheets({ editor }: { editor: Editor }) {
  const { session, tools, photo, layout } = editor;
  const { setToastMessage } = useToastActionsContext();
  // Undefined in the wide layout, which keeps the sticker and Custom sheets shut there even while
  // their tool is open. The watermark sheet reads `tools.tool` directly instead, because it opens
  // in every layout.
  const compactTool = layout.shape === 'wide' ? undefined : tools.tool;

  // The handwriting board serves both new and existing ink. `tools.board.redrawn` is handed to the
  // board as its starting point and again to `putSignature` on confirming, and it is undefined
  // when no layer is being redrawn.
  return (
    <>
      <TextEntry editor={editor} />
      <AnimatedBottomSheetModal
        visible={compactTool === 'sticker'}
        onClose={tools.closeTool}
        placement="side"
        // The stage draws the scrim itself, behind the card.
        backdropColor="transparent"
        sheetStyle={{ height: layout.shape === 'tall' ? 'max(50%, 340px)' : '100%' }}
      >
        <StickerPicker editor={editor} />
      </AnimatedBottomSheetModal>
      <CardSheet visible={compactTool === 'custom'} onClose={tools.closeTool} title={t('Custom')}>
        <CustomSheetContent editor={editor} />
      </CardSheet>
      <WatermarkSettingsSheet visible={tools.tool === 'watermark'} onClose={tools.closeTool} />
      <ImportedPhotoCropSheet
        visible={tools.isCropOpen}
        photo={photo}
        onClose={tools.closeCrop}
        onApply={(crop) => {
          // Only this path writes the crop. Dismissing the sheet calls `closeCrop` alone, so the
          // photo gets no update.
          session.applyPhotoUpdate(crop);
          setToastMessage('Crop updated');
          tools.closeCrop();
        }}
      />
      <HandwriteBoardModal
        visible={!!tools.board}
        initialOverlay={tools.board?.redrawn}
        card={editor.cardSize}
        onClose={tools.closeBoard}
        onConfirm={(ink) => putSignature(session, ink, tools.board?.redrawn)}
      />
    </>
  );
}

/**
 * Offers the same sections as the Custom bar of the wide layout, under the same condition: crop
 * and film looks need an imported photo, and the texture does not. A change to that condition
 * belongs in both places.
 */
function CustomSheetContent({ editor }: { editor: Editor }) {
  const isImported = editor.photo.source === 'imported';
  return (
    <div className={css.custom}>
      {isImported && (
        <>
          <GroupLabel>{t('Crop & Ratio')}</GroupLabel>
          <ListRow
            title={t('Adjust Crop')}
            detail={t('Choose a ratio, then drag or pinch the photo inside the frame.')}
            mark={nextIcon}
            onClick={editor.tools.openCrop}
          />
        </>
      )}
      <GroupLabel>{t('Texture')}</GroupLabel>
      <EditFrameTextureControls editor={editor} />
      {isImported && (
        <>
          <GroupLabel>{t('Film Lab')}</GroupLabel>
          <FilmLabControls editor={editor} />
        </>
      )}
    </div>
  );
}

import { useEffect } from 'react';
import type { PhotoExport } from '../usePhotoExport.ts';
import { SocialShareTargetSheet } from './SocialShareTargetSheet.tsx';
import { UnifiedExportSheet } from './UnifiedExportSheet.tsx';

/** The sheet of share targets, or the sheet of formats and destinations. */
export type PhotoExportSheet = 'share' | 'save';

/**
 * Both export sheets, connected to the actions of `usePhotoExport`. The shared file is made while the
 * target sheet is open, so that the tap on a target can open the system's sheet at once.
 */
export function PhotoExportSheets({
  exporter: { isSaving, captureAndAct, prepareShare },
  open,
  onOpenChange,
  onShared,
}: {
  exporter: PhotoExport;
  open: PhotoExportSheet | undefined;
  onOpenChange: (sheet: PhotoExportSheet | undefined) => void;
  /** Called after a target has taken the card, and not after a cancel or a failure. */
  onShared?: () => void;
}) {
  useEffect(() => (open === 'share' ? prepareShare() : undefined), [open, prepareShare]);

  const close = () => onOpenChange(undefined);

  return (
    <>
      <SocialShareTargetSheet
        visible={open === 'share'}
        isSharing={isSaving}
        onClose={close}
        onSelectTarget={async (target) => {
          const sharing = captureAndAct('SHARE', target);
          close();
          if (await sharing) onShared?.();
        }}
        onExportOriginal={() => onOpenChange('save')}
      />
      <UnifiedExportSheet
        visible={open === 'save'}
        isSaving={isSaving}
        onClose={close}
        onSavePngToAlbum={() => captureAndAct('SAVE_PNG_TO_ALBUM')}
        onSavePngToFiles={() => captureAndAct('SAVE_PNG_TO_FILES')}
        onSaveJpgToAlbum={() => captureAndAct('SAVE_JPG_TO_ALBUM')}
        onSaveJpgToFiles={() => captureAndAct('SAVE_JPG_TO_FILES')}
      />
    </>
  );
}

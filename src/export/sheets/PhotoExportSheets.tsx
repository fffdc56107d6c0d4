import { useEffect } from 'react';
import type { PhotoExportAction } from '../photoExportActions.ts';
import type { PhotoExport } from '../usePhotoExport.ts';
import { SocialShareTargetSheet } from './SocialShareTargetSheet.tsx';
import type { SocialShareTargetKey } from './socialTargets.ts';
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
  onFinish,
}: {
  exporter: PhotoExport;
  open: PhotoExportSheet | undefined;
  onOpenChange: (sheet: PhotoExportSheet | undefined) => void;
  /** An action has ended. It was not delivered after a cancel or a failure. */
  onFinish?: (action: PhotoExportAction, wasDelivered: boolean) => void;
}) {
  useEffect(() => (open === 'share' ? prepareShare() : undefined), [open, prepareShare]);

  const close = () => onOpenChange(undefined);
  async function run(action: PhotoExportAction, target?: SocialShareTargetKey) {
    const wasDelivered = await captureAndAct(action, target);
    onFinish?.(action, wasDelivered);
  }

  return (
    <>
      <SocialShareTargetSheet
        visible={open === 'share'}
        isSharing={isSaving}
        onClose={close}
        onSelectTarget={(target) => {
          run('SHARE', target);
          close();
        }}
        onExportOriginal={() => onOpenChange('save')}
      />
      <UnifiedExportSheet
        visible={open === 'save'}
        isSaving={isSaving}
        onClose={close}
        onSavePngToAlbum={() => run('SAVE_PNG_TO_ALBUM')}
        onSavePngToFiles={() => run('SAVE_PNG_TO_FILES')}
        onSaveJpgToAlbum={() => run('SAVE_JPG_TO_ALBUM')}
        onSaveJpgToFiles={() => run('SAVE_JPG_TO_FILES')}
      />
    </>
  );
}

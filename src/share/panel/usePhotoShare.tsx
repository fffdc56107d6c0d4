/*
 * Joins the share panel, the exports and the state they share for a screen with one photo. The
 * hook returns a node to render and the functions that steer it. Stickers added in the panel are
 * held here, so the preview and the exported card use the same list. The panel itself is not
 * mounted until it is first opened.
 */
import { useState } from 'react';
import {
  type PhotoExportSheet,
  PhotoExportSheets,
} from '../../export/sheets/PhotoExportSheets.tsx';
import { usePhotoExport } from '../../export/usePhotoExport.ts';
import { t } from '../../localization/translate.ts';
import { useAppearanceContext } from '../../state/contexts/appearance.tsx';
import type { PhotoOverlay } from '../../state/photoOverlay.ts';
import type { StoredPhoto } from '../../state/storedPhoto.ts';
import { lazyComponent } from '../../ui/lazyComponent.tsx';
import { LazySheet } from '../../ui/modals/LazySheet.tsx';
import type { SharePanelProps } from './sharePanelProps.ts';

// The panel and the share card load on first use, so that a photo opens quickly.
const ShareSheet = lazyComponent(async () => (await import('./ShareSheet.tsx')).ShareSheet);

interface PhotoShareOptions
  extends Pick<SharePanelProps, 'style' | 'onStyleChange' | 'onUpdatePhoto'> {
  photo: StoredPhoto;
  /**
   * Read only as the first value of the phase, so a later change has no effect.
   */
  startsOpen?: boolean;
}

/** The share panel and the exports of a screen that shows one photo. Render `panel`. */
export function usePhotoShare({ photo, startsOpen, ...panelProps }: PhotoShareOptions) {
  const { style } = panelProps;
  const appearance = useAppearanceContext();
  const [stickers, setStickers] = useState<PhotoOverlay[]>([]);
  // No step leads back to 'unused', so once opened the sheet stays mounted, also when closed.
  // `onClosed` moves on only from 'closing': a panel opened again during its closing animation is
  // not marked as closed.
  const [phase, setPhase] = useState<'unused' | 'open' | 'closing' | 'closed'>(
    startsOpen ? 'open' : 'unused',
  );
  const [exportSheet, setExportSheet] = useState<PhotoExportSheet>();
  // Acts only on an open panel. `PhotoExportSheets` also calls this after sharing, when the panel
  // may never have been opened; setting 'closing' regardless would then mount it.
  const closePanel = () => setPhase((now) => (now === 'open' ? 'closing' : now));

  const exporter = usePhotoExport({
    photo,
    // Builds the card from the style, photo and stickers of the current render, not from the
    // panel, so an export works even if the panel was never opened.
    async shareDrawing() {
      const { shareCardDrawing } = await import('../card/shareCardDrawing.ts');
      return shareCardDrawing({ ...style, photos: [photo], shareOverlays: stickers, appearance });
    },
  });
  const { isSaving } = exporter;
  // Saves directly, without an export sheet. The panel's download button and the screen use the
  // same function.
  const saveToAlbum = () => void exporter.captureAndAct('SAVE_PNG_TO_ALBUM');

  const panel = (
    <>
      {phase !== 'unused' && (
        <LazySheet onClose={closePanel}>
          <ShareSheet
            {...panelProps}
            visible={phase === 'open'}
            onClose={closePanel}
            onClosed={() => setPhase((now) => (now === 'closing' ? 'closed' : now))}
            title={t('Share Preview')}
            photos={[photo]}
            stickers={stickers}
            onStickersChange={setStickers}
            onDownload={saveToAlbum}
            busy={isSaving}
            outputs={[
              { label: t('Share Now'), onPress: () => setExportSheet('share'), primary: true },
            ]}
          />
        </LazySheet>
      )}
      <PhotoExportSheets
        exporter={exporter}
        open={exportSheet}
        onOpenChange={setExportSheet}
        onShared={closePanel}
      />
    </>
  );

  return {
    panel,
    preloadPanel: ShareSheet.preload,
    isPanelOpen: phase === 'open',
    /** The panel has been open, and its closing animation has ended. */
    hasPanelClosed: phase === 'closed',
    openPanel: () => setPhase('open'),
    // Opens the export sheet in its 'save' form, while the panel's "Share Now" opens 'share'. Both
    // set the same state, so one replaces the other.
    openExportSheet: () => setExportSheet('save'),
    isSaving,
    saveToAlbum,
    /** Prints the card with the default choices, through the system's dialog. */
    print: () => void exporter.captureAndAct('PRINT'),
  };
}

import { Suspense, useEffect, useState } from 'react';
import { type PhotoExportSheet, PhotoExportSheets } from '../export/sheets/PhotoExportSheets.tsx';
import { usePhotoExport } from '../export/usePhotoExport.ts';
import { t } from '../localization/translate.ts';
import { useShareStyle } from '../share/style/useShareStyle.ts';
import { useAppearanceContext } from '../state/contexts/appearance.tsx';
import { appNavigationRef } from '../state/navigation.ts';
import { photoLibrary } from '../state/photoLibrary.ts';
import type { PhotoOverlay } from '../state/photoOverlay.ts';
import type { StoredPhoto } from '../state/storedPhoto.ts';
import { lazyComponent } from '../ui/lazyComponent.tsx';

// The panel and the share card load on first use, so that a photo opens quickly.
const ShareSheet = lazyComponent(
  async () => (await import('../share/panel/ShareSheet.tsx')).ShareSheet,
);

/**
 * The preview's share panel and its exports. Render `panel`. The chosen style lasts as long as the
 * screen. With `initialShare` the panel starts open, and closing it leaves the screen.
 */
export function usePreviewShare(photo: StoredPhoto, initialShare: boolean) {
  const appearance = useAppearanceContext();
  const [style, setStyle] = useShareStyle(photo);
  const [stickers, setStickers] = useState<PhotoOverlay[]>([]);
  const [phase, setPhase] = useState<'unused' | 'open' | 'closing' | 'closed'>(
    initialShare ? 'open' : 'unused',
  );
  const [exportSheet, setExportSheet] = useState<PhotoExportSheet>();
  const closePanel = () => setPhase((now) => (now === 'open' ? 'closing' : now));

  const exporter = usePhotoExport({
    photo,
    async shareDrawing() {
      const { shareCardDrawing } = await import('../share/card/shareCardDrawing.ts');
      return shareCardDrawing({ ...style, photos: [photo], shareOverlays: stickers, appearance });
    },
    beforePresentShare: closePanel,
  });
  const { isSaving } = exporter;
  const saveToAlbum = () => void exporter.captureAndAct('SAVE_PNG_TO_ALBUM');

  // Leaving the screen would cancel an export, so that has to end first.
  const isDone = initialShare && phase === 'closed' && !isSaving;
  useEffect(() => {
    if (isDone) void appNavigationRef.pop();
  }, [isDone]);

  const panel = phase !== 'unused' && (
    <Suspense>
      <ShareSheet
        visible={phase === 'open'}
        onClose={closePanel}
        onClosed={() => setPhase((now) => (now === 'closing' ? 'closed' : now))}
        title={t('Share Preview')}
        photos={[photo]}
        style={style}
        onStyleChange={setStyle}
        stickers={stickers}
        onStickersChange={setStickers}
        onUpdatePhoto={photoLibrary.operations.updatePhoto}
        onDownload={saveToAlbum}
        busy={isSaving}
        outputs={[{ label: t('Share Now'), onPress: () => setExportSheet('share'), primary: true }]}
      >
        <PhotoExportSheets exporter={exporter} open={exportSheet} onOpenChange={setExportSheet} />
      </ShareSheet>
    </Suspense>
  );

  return {
    panel,
    preloadPanel: ShareSheet.preload,
    isPanelOpen: phase === 'open',
    openPanel: () => setPhase('open'),
    isSaving,
    saveToAlbum,
  };
}

/*
 * Shows a modal with the page that is being built, for as long as there is progress to report. The
 * current progress decides whether the modal is visible, while a remembered copy supplies its
 * text.
 */
import { useState } from 'react';
import { t, tp } from '../../localization/translate.ts';
import { getBuiltinSticker } from '../../overlays/stickers/builtinStickers.ts';
import { useAppearanceContext } from '../../state/contexts/appearance.tsx';
import { ProgressModal } from '../../ui/modals/ProgressModal.tsx';
import type { PhotoBookExportProgress } from './bookOutput.ts';

/** Covers the composer while pages are rendered, and offers Cancel. */
export function PhotoBookExportOverlay({
  progress,
  onCancel,
}: {
  progress: PhotoBookExportProgress | undefined;
  onCancel: () => void;
}) {
  const { themePalette } = useAppearanceContext();
  // While the overlay fades out, it keeps its last line.
  const [shown, setShown] = useState(progress);
  // Setting state while rendering makes React render again at once, before the children, so an
  // outdated line is not drawn. The comparison ends that loop, and the first check keeps an
  // undefined progress from wiping the remembered one.
  if (progress && progress !== shown) setShown(progress);
  const mascot = getBuiltinSticker(`vesklume_${themePalette.mascot}_developing`)?.imageUri;
  return (
    <ProgressModal
      opaque
      visible={!!progress}
      title={t('Building photo book...')}
      detail={shown && tp('Building page {current} of {total}', { ...shown })}
      picture={
        <img src={mascot} alt="" width={160} height={160} style={{ objectFit: 'contain' }} />
      }
      onCancel={onCancel}
    />
  );
}

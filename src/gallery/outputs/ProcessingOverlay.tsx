import type { DeliveryProgress } from '../../export/useDelivery.ts';
import { tp } from '../../localization/translate.ts';
import { ProgressModal } from '../../ui/modals/ProgressModal.tsx';

interface ProcessingOverlayProps {
  visible: boolean;
  message: string;
  /** Given while one file is made for each photo. */
  progress?: DeliveryProgress;
  onCancel: () => void;
}

/** Covers the gallery while the files of a selection are made. */
export function ProcessingOverlay({
  visible,
  message,
  progress,
  onCancel,
}: ProcessingOverlayProps) {
  const total = progress?.total ?? 0;
  const current = progress ? Math.min(progress.made + 1, total) : 0;
  return (
    <ProgressModal
      visible={visible}
      title={message}
      detail={progress && tp('{current} of {total}', { current, total })}
      fraction={progress && current / total}
      onCancel={onCancel}
    />
  );
}

import type { ReactNode } from 'react';
import { ShareOptionsScrollContent } from './ShareOptionsScrollContent.tsx';
import { ShareSheetScaffold } from './ShareSheetScaffold.tsx';
import type { SharePanelProps } from './sharePanelProps.ts';

/**
 * The share panel over the whole window. Its own state starts afresh with each opening, and the
 * stickers are cleared once it has closed.
 */
export function ShareSheet({
  visible,
  onClosed,
  children,
  ...panel
}: SharePanelProps & {
  visible: boolean;
  /** Called when the closing animation has ended. */
  onClosed?: () => void;
  /** The screen's sheets that open above the panel, such as the export sheets. */
  children?: ReactNode;
}) {
  return (
    <ShareSheetScaffold
      visible={visible}
      title={panel.title}
      onClose={panel.onClose}
      onClosed={() => {
        if (panel.stickers.length > 0) panel.onStickersChange([]);
        onClosed?.();
      }}
    >
      <ShareOptionsScrollContent {...panel} />
      {children}
    </ShareSheetScaffold>
  );
}

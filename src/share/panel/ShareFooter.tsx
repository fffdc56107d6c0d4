/*
 * Draws the buttons that act on the finished card, all from props and without any state of its
 * own. The caller's `busy` reaches the outputs and Download together, while Close stays usable.
 * DownloadButton is a separate component because the panel's header shows it when the footer is
 * stacked.
 */
import { t } from '../../localization/translate.ts';
import { Button } from '../../ui/controls/Button.tsx';
import { IconButton } from '../../ui/controls/IconButton.tsx';
import { closeIcon } from '../../ui/icons/icons.ts';
import { downloadIcon } from '../../ui/icons/workspaceIcons.ts';
import css from './ShareFooter.module.css';
import type { SharePanelProps } from './sharePanelProps.ts';

/**
 * The output buttons: in a row between Close and Download, or `stacked` in a wide window, whose header
 * has those two.
 */
export function ShareFooter({ panel, stacked }: { panel: SharePanelProps; stacked: boolean }) {
  const { outputs, busy, onClose } = panel;
  const isPair = outputs.length > 1;
  return (
    <div className={stacked ? css.stack : isPair ? css.pairRow : css.row}>
      {!stacked && <IconButton size="bar" icon={closeIcon} label={t('Close')} onClick={onClose} />}
      {outputs.map(({ label, onPress, primary }) => {
        // Of two outputs, the one without `primary` is quiet: while busy it is disabled, and the
        // other gets `busy`. A single output is never quiet, even without `primary`.
        const quiet = isPair && !primary;
        return (
          <Button
            key={label}
            quiet={quiet}
            small={isPair && !stacked}
            busy={busy && !quiet}
            disabled={busy && quiet}
            onClick={() => onPress()}
          >
            {label}
          </Button>
        );
      })}
      {!stacked && <DownloadButton panel={panel} />}
    </div>
  );
}

/**
 * Without `onDownload` the expression is undefined, and React renders nothing.
 */
export const DownloadButton = ({ panel: { onDownload, busy } }: { panel: SharePanelProps }) =>
  onDownload && (
    <IconButton
      size="bar"
      icon={downloadIcon}
      label={t('Download')}
      disabled={busy}
      onClick={() => onDownload()}
    />
  );

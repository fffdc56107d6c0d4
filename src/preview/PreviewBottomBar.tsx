import { t } from '../localization/translate.ts';
import { ActionCapsule } from '../ui/controls/Capsule.tsx';
import { IconButton } from '../ui/controls/IconButton.tsx';
import {
  downloadIcon,
  editIcon,
  printerIcon,
  shareIcon,
  trashIcon,
} from '../ui/icons/workspaceIcons.ts';

interface PreviewBottomBarProps {
  /** The buttons stand in a column at the side, without the capsule around the middle ones. */
  expanded: boolean;
  /** An export is running. */
  isSaving: boolean;
  onShare: () => void;
  onEditPress: () => void;
  onSaveToAlbum: () => void;
  onPrintPress: () => void;
  onDeletePress: () => void;
}

/** The actions on the shown photo. `Workspace` lays them out as a row or a column. */
export function PreviewBottomBar({ expanded, isSaving, ...on }: PreviewBottomBarProps) {
  const button = { size: 'bar', disabled: isSaving } as const;
  const middle = (
    <>
      <IconButton {...button} icon={editIcon} label={t('Edit')} onClick={on.onEditPress} />
      <IconButton
        size="bar"
        icon={downloadIcon}
        label={t('Download')}
        busy={isSaving}
        onClick={on.onSaveToAlbum}
      />
      <IconButton {...button} icon={printerIcon} label={t('Print')} onClick={on.onPrintPress} />
    </>
  );
  return (
    <>
      <IconButton {...button} icon={shareIcon} label={t('Share')} onClick={on.onShare} />
      {expanded ? middle : <ActionCapsule>{middle}</ActionCapsule>}
      <IconButton
        {...button}
        icon={trashIcon}
        tone="danger"
        label={t('Delete Photo')}
        onClick={on.onDeletePress}
      />
    </>
  );
}

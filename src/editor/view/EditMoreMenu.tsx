import { useRef, useState } from 'react';
import { t } from '../../localization/translate.ts';
import { IconButton } from '../../ui/controls/IconButton.tsx';
import { Icon } from '../../ui/icons/Icon.tsx';
import type { IconShape } from '../../ui/icons/iconShape.ts';
import { checkIcon } from '../../ui/icons/icons.ts';
import {
  downloadIcon,
  exportIcon,
  moreIcon,
  printerIcon,
  trashIcon,
} from '../../ui/icons/workspaceIcons.ts';
import { Menu, MenuItem } from '../../ui/modals/Menu.tsx';

export interface MoreActions {
  onSaveWork: () => void;
  onSaveDraft: () => void;
  onPrint: () => void;
  onExport: () => void;
  /** Without it the menu has no "Delete". */
  onDelete?: () => void;
}

interface EditMoreMenuProps extends MoreActions {
  isBusy: boolean;
  /** Whether "Print" and "Export" are in the menu. The wide layout has buttons for them. */
  hasOutputs: boolean;
}

/** The More button with its menu. The button shows a spinner while a save or an export runs. */
export function EditMoreMenu({ isBusy, hasOutputs, ...actions }: EditMoreMenuProps) {
  const [isOpen, setOpen] = useState(false);
  const anchor = useRef<HTMLButtonElement>(null);

  const item = (icon: IconShape, label: string, action: () => void, isDanger?: boolean) => (
    <MenuItem
      data-danger={isDanger}
      onClick={() => {
        setOpen(false);
        action();
      }}
    >
      <Icon icon={icon} size={26} />
      {label}
    </MenuItem>
  );

  return (
    <>
      <IconButton
        ref={anchor}
        icon={moreIcon}
        label={t('More')}
        aria-haspopup="menu"
        aria-expanded={isOpen}
        busy={isBusy}
        onClick={() => setOpen(true)}
      />
      <Menu visible={isOpen} onClose={() => setOpen(false)} anchor={anchor} label={t('More')}>
        {item(checkIcon, t('Save to Works'), actions.onSaveWork)}
        {item(downloadIcon, t('Save Draft'), actions.onSaveDraft)}
        {hasOutputs && item(printerIcon, t('Print'), actions.onPrint)}
        {hasOutputs && item(exportIcon, t('Export'), actions.onExport)}
        {actions.onDelete && item(trashIcon, t('Delete'), actions.onDelete, true)}
      </Menu>
    </>
  );
}

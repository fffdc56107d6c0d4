/*
 * Draws the dock of actions for the selected photos. The selection size decides which actions are
 * considered and in what order, and the handlers passed in narrow them further. The first one left
 * stands alone, the rest share a capsule, and deletion is kept apart at the end. The caller's
 * handlers do the work, and the caller also reports when a share or save is running.
 */
import { count, t } from '../localization/translate.ts';
import { ActionCapsule } from '../ui/controls/Capsule.tsx';
import { Dock } from '../ui/controls/Dock.tsx';
import { IconButton } from '../ui/controls/IconButton.tsx';
import {
  downloadIcon,
  editIcon,
  photoBookIcon,
  printerIcon,
  shareIcon,
  trashIcon,
} from '../ui/icons/workspaceIcons.ts';
import css from './GallerySelectionFooter.module.css';
import { getGallerySelectionActions, type SelectionAction } from './selectionActions.ts';

/**
 * Indexed by action, so a new `SelectionAction` needs an icon here as well as a label in
 * `labelOf`.
 */
const icons = {
  share: shareIcon,
  edit: editIcon,
  book: photoBookIcon,
  save: downloadIcon,
  print: printerIcon,
  delete: trashIcon,
};

function labelOf(action: SelectionAction, selectedCount: number) {
  switch (action) {
    case 'share':
      return count('Share {count} selected photo', selectedCount, {
        other: 'Share {count} selected photos',
      });
    case 'delete':
      return count('Delete {count} selected photo', selectedCount, {
        other: 'Delete {count} selected photos',
      });
    case 'edit':
      return t('Edit');
    case 'book':
      return t('Create photo book');
    case 'save':
      return t('Save');
    case 'print':
      return t('Print');
  }
}

/** What can be done with the selected photos. An action without a handler is not offered. */
export function GallerySelectionFooter({
  selectedCount,
  isDisabled,
  isSharing,
  handlers,
}: {
  selectedCount: number;
  /** A share or a save is running. */
  isDisabled: boolean;
  isSharing: boolean;
  handlers: Partial<Record<SelectionAction, () => void>>;
}) {
  // Deletion is filtered out because it is drawn separately below, whatever the list contains. If
  // nothing remains, `lead` is undefined and only the delete button shows.
  const [lead, ...others] = getGallerySelectionActions(selectedCount).filter(
    (action) => handlers[action] && action !== 'delete',
  );
  // With nothing selected, every button is disabled. During a share the share button stays enabled
  // and shows as busy while the others are disabled; during a save all of them are.
  const button = (action: SelectionAction) => (
    <IconButton
      key={action}
      size="bar"
      icon={icons[action]}
      tone={action === 'delete' ? 'danger' : 'ink'}
      label={labelOf(action, selectedCount)}
      busy={action === 'share' && isSharing}
      disabled={selectedCount === 0 || (isDisabled && !(action === 'share' && isSharing))}
      onClick={handlers[action]}
    />
  );
  return (
    <Dock>
      {lead && button(lead)}
      {others.length > 0 && (
        <div className={css.middle}>
          <ActionCapsule>{others.map(button)}</ActionCapsule>
        </div>
      )}
      {button('delete')}
    </Dock>
  );
}

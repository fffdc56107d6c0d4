import { t } from '../localization/translate.ts';
import { TextCapsule } from '../ui/controls/Capsule.tsx';
import { IconButton } from '../ui/controls/IconButton.tsx';
import { plusIcon } from '../ui/icons/icons.ts';
import css from './GalleryFloatingActions.module.css';

/** The buttons over the lower right corner of the grid. */
export function GalleryFloatingActions({
  selectionInSideRail,
  selectionMode,
  isImporting,
  onToggleSelectionMode,
  onImportPress,
}: {
  /** Beside a wide notch there is more room for the switch than in the header. */
  selectionInSideRail: boolean;
  selectionMode: boolean;
  isImporting: boolean;
  onToggleSelectionMode: () => void;
  /** Without it nothing can be imported here. */
  onImportPress?: () => void;
}) {
  return (
    <>
      {selectionInSideRail && (
        <div className={css.selection}>
          <TextCapsule onClick={onToggleSelectionMode}>
            {selectionMode ? t('Cancel') : t('Select')}
          </TextCapsule>
        </div>
      )}
      {onImportPress && !selectionMode && (
        <div className={css.import}>
          <IconButton
            icon={plusIcon}
            size={selectionInSideRail ? 'wide' : 'main'}
            tone="filled"
            label={t('Import')}
            busy={isImporting}
            onClick={onImportPress}
          />
        </div>
      )}
    </>
  );
}

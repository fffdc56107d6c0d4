import { count, t, tp } from '../localization/translate.ts';
import type { GalleryCollection } from '../state/storedPhoto.ts';
import { TextCapsule } from '../ui/controls/Capsule.tsx';
import { Header } from '../ui/controls/Header.tsx';
import { IconButton } from '../ui/controls/IconButton.tsx';
import { cameraIcon } from '../ui/icons/icons.ts';
import { CollectionMenu } from './CollectionMenu.tsx';
import type { GalleryCollectionTab } from './collections.ts';

export function GalleryHeader({
  title = t('Gallery'),
  hasPhotos,
  photoCount,
  selectionMode,
  selectedCount,
  showSelectionAction,
  importProgress,
  collectionTabs = [],
  activeCollectionKey,
  onSelectCollection,
  onBackPress,
  onToggleSelectionMode,
}: {
  title?: string;
  hasPhotos: boolean;
  /** Photos in the grid, after the film filter. */
  photoCount: number;
  selectionMode: boolean;
  selectedCount: number;
  showSelectionAction: boolean;
  importProgress?: { done: number; total: number };
  /** Without any, the title is only a title. */
  collectionTabs?: readonly GalleryCollectionTab[];
  activeCollectionKey: GalleryCollection;
  onSelectCollection?: (key: GalleryCollection) => void;
  onBackPress: () => void;
  onToggleSelectionMode: () => void;
}) {
  function describe() {
    if (importProgress)
      return tp('Importing {current} of {count}', {
        current: importProgress.done + 1,
        count: importProgress.total,
      });
    if (selectionMode) return count('{count} selected', selectedCount);
    const collection = collectionTabs.find(({ key }) => key === activeCollectionKey);
    const photos = count('{count} photo', photoCount, { other: '{count} photos' });
    return [collection?.label, photos].filter(Boolean).join(' · ');
  }

  return (
    <Header
      main
      title={
        onSelectCollection && collectionTabs.length > 0 ? (
          <CollectionMenu
            title={title}
            tabs={collectionTabs}
            activeKey={activeCollectionKey}
            onSelect={onSelectCollection}
          />
        ) : (
          title
        )
      }
      detail={describe()}
      start={
        hasPhotos && <IconButton icon={cameraIcon} label={t('Camera')} onClick={onBackPress} />
      }
      end={
        hasPhotos &&
        showSelectionAction && (
          <TextCapsule selected={selectionMode} onClick={onToggleSelectionMode}>
            {selectionMode ? t('Done') : t('Select')}
          </TextCapsule>
        )
      }
    />
  );
}

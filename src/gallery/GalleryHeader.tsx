/*
 * Lays out the gallery's top bar: a title that may open the collection menu, a line of detail, and
 * a button at either end. What the bar shows follows entirely from its props, and presses go back
 * to the caller, except that the settings button navigates by itself. A gallery without photos
 * loses the camera and selection buttons and gets the settings button instead.
 */
import { count, t } from '../localization/translate.ts';
import { appNavigationRef } from '../state/navigation.ts';
import type { GalleryCollection } from '../state/storedPhoto.ts';
import { TextCapsule } from '../ui/controls/Capsule.tsx';
import { Header } from '../ui/controls/Header.tsx';
import { IconButton } from '../ui/controls/IconButton.tsx';
import { cameraIcon, gearIcon } from '../ui/icons/icons.ts';
import { CollectionMenu } from './CollectionMenu.tsx';
import type { GalleryCollectionTab } from './collections.ts';

/**
 * Also used by the gallery screen to announce how many photos remain after a deletion, so both
 * texts have the same form.
 */
export const countPhotos = (number: number) =>
  count('{count} photo', number, { other: '{count} photos' });

export function GalleryHeader({
  title = t('Gallery'),
  hasPhotos,
  photoCount,
  selectionMode,
  selectedCount,
  showSelectionAction,
  importing,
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
  /** How far an import is, while one runs. */
  importing?: string;
  /** Without any, the title is only a title. */
  collectionTabs?: readonly GalleryCollectionTab[];
  activeCollectionKey: GalleryCollection;
  /**
   * The title becomes a menu only when this handler and at least one tab are both given.
   */
  onSelectCollection?: (key: GalleryCollection) => void;
  onBackPress: () => void;
  onToggleSelectionMode: () => void;
}) {
  // The first match wins: import progress, then the number selected, then the collection with its
  // photo count, such as "Works · 3 photos". If no tab has the active key, the label is filtered
  // out and the count stands alone, without a separator.
  function describe() {
    if (importing) return importing;
    if (selectionMode) return count('{count} selected', selectedCount);
    const collection = collectionTabs.find(({ key }) => key === activeCollectionKey);
    return [collection?.label, countPhotos(photoCount)].filter(Boolean).join(' · ');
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
        hasPhotos ? (
          showSelectionAction && (
            <TextCapsule selected={selectionMode} onClick={onToggleSelectionMode}>
              {selectionMode ? t('Done') : t('Select')}
            </TextCapsule>
          )
        ) : (
          // Without a camera, a new library starts here, and a backup is restored in the settings.
          <IconButton
            icon={gearIcon}
            label={t('Open settings')}
            onClick={() => appNavigationRef.navigate('Settings')}
          />
        )
      }
    />
  );
}

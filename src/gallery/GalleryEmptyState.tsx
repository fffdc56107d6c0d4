/*
 * Chooses the picture, words and buttons for a grid that has nothing to show. An active filter
 * wins over everything else and offers only to clear it. Otherwise the collection supplies the
 * words, which a missing camera and then a running import may replace. The import button appears
 * only when the caller passes a handler for it.
 */
import { FramedMascot } from '../film/FramedMascot.tsx';
import { t } from '../localization/translate.ts';
import type { GalleryCollection } from '../state/storedPhoto.ts';
import { Button } from '../ui/controls/Button.tsx';
import { EmptyState } from '../ui/controls/EmptyState.tsx';
import { plusIcon } from '../ui/icons/icons.ts';
import { useHasCamera } from './useHasCamera.ts';

/** What the grid shows without photos: the collection has none, or none with the chosen film look. */
export function GalleryEmptyState({
  collection,
  isFiltered,
  importing,
  onPrimaryPress,
  onImportPress,
  onClearFilters,
}: {
  collection: GalleryCollection;
  isFiltered: boolean;
  /** How far an import is, while one runs. */
  importing: string | undefined;
  onPrimaryPress: () => void;
  onImportPress?: () => void;
  onClearFilters: () => void;
}) {
  const hasCamera = useHasCamera();
  if (isFiltered)
    return (
      <EmptyState
        picture={<FramedMascot pose="developing" />}
        eyebrow={t('Filtered View')}
        title={t('No Matches')}
        message={t('Try another film filter or switch back to all photos.')}
      >
        <Button onClick={onClearFilters}>{t('Clear Filters')}</Button>
      </EmptyState>
    );
  const { button, ...words } = wordsFor(collection);
  // Without a camera the main button is dropped, but only if importing can take its place. With
  // neither a camera nor an import handler, the main button stays, so there is always something to
  // press.
  const importsOnly = !hasCamera && onImportPress !== undefined;
  if (importsOnly)
    words.message = t('No camera was found on this device. Import a photo to begin.');
  // Comes after the camera check because progress must replace that message too. The title then
  // carries the progress, and the import button shows as busy.
  if (importing && onImportPress) {
    words.title = importing;
    words.message = '';
  }
  return (
    <EmptyState
      picture={<FramedMascot pose={collection === 'originals' ? 'perfectShot' : 'developing'} />}
      {...words}
    >
      {!importsOnly && <Button onClick={onPrimaryPress}>{button}</Button>}
      {onImportPress && (
        <Button quiet={!importsOnly} icon={plusIcon} busy={!!importing} onClick={onImportPress}>
          {t('Import')}
        </Button>
      )}
    </EmptyState>
  );
}

/**
 * Builds a new object on each call, which the caller relies on when it overwrites the title and
 * message. A shared constant would keep those changes for later renders.
 */
function wordsFor(collection: GalleryCollection) {
  switch (collection) {
    case 'originals':
      return {
        eyebrow: t('Your Archive'),
        title: t('No Photos Yet'),
        message: t('Take your first instant photo.'),
        button: t('Take First Photo'),
      };
    case 'works':
      return {
        eyebrow: t('Your Works'),
        title: t('No Works Yet'),
        message: t('Finish an edit to keep the complete card here.'),
        button: t('Edit an Original'),
      };
    case 'drafts':
      return {
        eyebrow: t('Your Drafts'),
        title: t('No Drafts Yet'),
        message: t('Save a draft from the editor to continue working on it later.'),
        button: t('View Originals'),
      };
  }
}

/*
 * Divides the library into the three gallery collections and builds the tabs with their counts
 * from the result.
 */
import { t } from '../localization/translate.ts';
import { isFinishedPhotoWork } from '../state/photoDisplay.ts';
import { type GalleryCollection, isKept, type PhotoList } from '../state/storedPhoto.ts';

export interface GalleryCollectionTab {
  key: GalleryCollection;
  label: string;
  count: number;
}

export function photosByCollection(
  sessionPhotos: PhotoList,
  draftPhotos: PhotoList,
): Record<GalleryCollection, PhotoList> {
  // `isKept` is applied to session photos and drafts alike. Originals and works then use one test
  // and its negation, so no shown photo can be in both or in neither.
  const shown = sessionPhotos.filter(isKept);
  return {
    originals: shown.filter((photo) => !isFinishedPhotoWork(photo)),
    works: shown.filter(isFinishedPhotoWork),
    drafts: draftPhotos.filter(isKept),
  };
}

export const collectionTabs = ({
  originals,
  works,
  drafts,
}: Record<GalleryCollection, PhotoList>): GalleryCollectionTab[] => [
  { key: 'originals', label: t('Originals'), count: originals.length },
  { key: 'works', label: t('Works'), count: works.length },
  { key: 'drafts', label: t('Drafts'), count: drafts.length },
];

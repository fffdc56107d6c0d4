import { t } from '../localization/translate.ts';
import { isFinishedPhotoWork } from '../state/photoDisplay.ts';
import type { GalleryCollection, PhotoList, StoredPhoto } from '../state/storedPhoto.ts';

export interface GalleryCollectionTab {
  key: GalleryCollection;
  label: string;
  count: number;
}

/** Working copies of a moment are neither shown nor counted. */
const isShown = ({ source }: StoredPhoto) => source !== 'temporary';

export function photosByCollection(
  sessionPhotos: PhotoList,
  draftPhotos: PhotoList,
): Record<GalleryCollection, PhotoList> {
  const shown = sessionPhotos.filter(isShown);
  return {
    originals: shown.filter((photo) => !isFinishedPhotoWork(photo)),
    works: shown.filter(isFinishedPhotoWork),
    drafts: draftPhotos.filter(isShown),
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

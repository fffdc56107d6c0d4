import { useMemo, useState } from 'react';
import type { PhotoList } from '../state/storedPhoto.ts';
import { useLatest } from '../ui/useLatest.ts';
import { type PickedIds, photosOf, rotated, stillIn, toggled, withRange } from './pickedIds.ts';

/**
 * Which photos are selected, in the order in which they were picked: every output follows it. What
 * leaves the grid leaves the selection. The operations stay the same functions.
 */
export function useGallerySelection(visiblePhotos: PhotoList, initialSelectedPhotoIds: PickedIds) {
  const [{ isOn, ids }, setSelection] = useState({
    isOn: initialSelectedPhotoIds.length > 0,
    ids: initialSelectedPhotoIds,
  });
  const selectedPhotoIds = stillIn(ids, visiblePhotos);
  if (selectedPhotoIds !== ids) setSelection({ isOn, ids: selectedPhotoIds });

  const latest = useLatest(visiblePhotos);

  const [operations] = useState(() => {
    const setIds = (next: PickedIds | ((old: PickedIds) => PickedIds)) =>
      setSelection((old) => ({
        ...old,
        ids: typeof next === 'function' ? next(old.ids) : next,
      }));
    return {
      clearSelection: () => setSelection({ isOn: false, ids: [] }),
      toggleSelectionMode: () =>
        setSelection((old) => (old.isOn ? { isOn: false, ids: [] } : { ...old, isOn: true })),
      togglePhotoSelection: (id: string) => setIds((picked) => toggled(picked, id)),
      /** Selects the range from the selected photo that was picked last, as Shift-click does on a desktop. */
      selectPhotosUpTo: (id: string) =>
        setIds((picked) => withRange(picked, latest.current, picked.at(-1) ?? id, id)),
      replaceSelectedPhotoOrder: (ordered: PickedIds) => setIds(ordered),
      rotateSelectedPhotoOrder: () => setIds(rotated),
    };
  });

  const selectedPhotoIdSet = useMemo(() => new Set(selectedPhotoIds), [selectedPhotoIds]);
  const selectedPhotos = useMemo(
    () => photosOf(selectedPhotoIds, visiblePhotos),
    [selectedPhotoIds, visiblePhotos],
  );
  return {
    selectionMode: isOn,
    selectedPhotoIds,
    selectedPhotos,
    selectedPhotoIdSet,
    ...operations,
  };
}

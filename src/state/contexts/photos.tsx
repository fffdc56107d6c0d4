import { createContext, type ReactNode, useMemo, useState, useSyncExternalStore } from 'react';
import { createPhotoLibrary, type PhotosContextValue } from '../photoLibrary.ts';
import { requireContext } from './requireContext.ts';

const PhotosContext = createContext<PhotosContextValue | undefined>(undefined);

export function PhotosProvider({ children }: { children: ReactNode }) {
  const [library] = useState(createPhotoLibrary);
  const state = useSyncExternalStore(library.subscribe, library.get);
  const value = useMemo(() => ({ ...state, ...library.operations }), [state, library]);
  return <PhotosContext value={value}>{children}</PhotosContext>;
}

export const usePhotosContext = () =>
  requireContext(PhotosContext, 'usePhotosContext must be used within a PhotosProvider');

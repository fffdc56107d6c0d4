/*
 * Offers the photo library's state and operations as one context value, renewed whenever the store
 * hands out a new state.
 */
import { createContext, type ReactNode, useMemo, useSyncExternalStore } from 'react';
import { type PhotosContextValue, photoLibrary } from '../photoLibrary.ts';
import { requireContext } from './requireContext.ts';

const PhotosContext = createContext<PhotosContextValue | undefined>(undefined);

export function PhotosProvider({ children }: { children: ReactNode }) {
  const state = useSyncExternalStore(photoLibrary.subscribe, photoLibrary.get);
  // Operations are spread last, so one would replace a state field of the same name.
  const value = useMemo(() => ({ ...state, ...photoLibrary.operations }), [state]);
  return <PhotosContext value={value}>{children}</PhotosContext>;
}

export const usePhotosContext = () =>
  requireContext(PhotosContext, 'usePhotosContext must be used within a PhotosProvider');

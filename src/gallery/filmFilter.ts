import type { FilmPreset } from '../state/filmPreset.ts';
import type { PhotoList } from '../state/storedPhoto.ts';

export const ALL_FILMS = 'all';

/** One entry for each film look among the photos, that of the newest photo first. */
export function filmsOf(photos: PhotoList): FilmPreset[] {
  const films = new Map<string, FilmPreset>();
  for (const { preset } of photos) films.set(preset.id, preset);
  return [...films.values()];
}

export const withFilm = (photos: PhotoList, filmId: string): PhotoList =>
  filmId === ALL_FILMS ? photos : photos.filter(({ preset }) => preset.id === filmId);

import type { PhotoList, StoredPhoto } from '../state/storedPhoto.ts';
import { photo } from '../state/testing.ts';
import { DEFAULT_WATERMARK_PREFERENCES } from '../state/watermarkPreferences.ts';
import { type Book, newBook } from './model/book.ts';
import { buildPhotoBookPages } from './model/pages.ts';
import { bookDesign } from './pages/bookDesign.ts';

/** Photos with the ids "1", "2" and so on. */
export const photosOf = (count: number, more?: Partial<StoredPhoto>) =>
  Array.from({ length: count }, (_, index) => photo(String(index + 1), more));

/** A new book with some changes, and what the composer derives from it. */
export function testBook(
  photos: PhotoList,
  changes: Partial<Book> = {},
  watermark = DEFAULT_WATERMARK_PREFERENCES,
) {
  const ids = photos.map(({ id }) => id);
  const book = { ...newBook(ids, 'girl'), ...changes };
  const design = bookDesign(book, photos, watermark);
  return { book, design, pages: buildPhotoBookPages(photos, book) };
}

/**
 * Whether the browser offers what the app cannot do without. At addresses without HTTPS none does, in
 * some private windows it refuses, and everywhere when the user has forbidden sites to store data.
 */
export async function canKeepPhotos() {
  try {
    await navigator.storage.getDirectory();
    return !!navigator.locks && !!localStorage;
  } catch {
    return false;
  }
}

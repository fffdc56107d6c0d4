/**
 * Whether the browser has the features that the app needs to store photos. They are missing without
 * HTTPS, in some private windows, and when the user blocks site data.
 */
export async function canKeepPhotos() {
  try {
    await navigator.storage.getDirectory();
    return !!navigator.locks && !!localStorage;
  } catch {
    return false;
  }
}

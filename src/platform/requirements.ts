/** Whether the browser offers what the app cannot do without. At addresses without HTTPS none does. */
export const canKeepPhotos = () =>
  !!navigator.locks && typeof navigator.storage?.getDirectory === 'function';

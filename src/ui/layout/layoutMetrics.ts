/**
 * Whether a window has room for tools beside the photo. Media queries in the style sheets ask the
 * same. `regularWidth`: the system itself calls the window wide.
 */
export const isExpandedWorkspace = (width: number, height: number, regularWidth = false) =>
  width > height && width >= (regularWidth ? 600 : 700) && height >= 450;

/** Whether the editor and the photo book composer put their panels beside the card. */
export const isWideEditorWorkspace = isExpandedWorkspace;

/** Width of the photo card in narrow windows; `aspect` is the photo's width : height. */
export function compactCardWidth(width: number, height: number, aspect = 0.75) {
  const base = Math.max(350, 0.42 * height);
  const byWidth = Math.max(280, Math.min(width - 40, Math.max(base, (base * aspect) / 0.75)));
  return Math.min(byWidth, Math.max(280, (height - 240) * aspect));
}

/** The gallery passes its window's height as `minimumWidth`, so only wide windows get more than 2. */
export function galleryColumns(width: number, regularWidth = false, minimumWidth = 0) {
  if (width <= minimumWidth || width < (regularWidth ? 600 : 700)) return 2;
  return Math.min(5, Math.max(3, Math.floor(width / 230)));
}

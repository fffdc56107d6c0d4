/** Changes the icon under which the app was installed. */
export interface AppIconModule {
  getCurrentIcon?: () => Promise<string>;
  /** Resolves with the icon that is now set. */
  setIcon?: (icon: string) => Promise<string>;
}

/** index.html also reads this key, for the splash screen. */
const KEY = 'icon';

/** For the browser's tab, and for the home screen of an iPhone to which the app is added later. */
function show(icon: string) {
  const child = icon === 'boy' ? 'boy' : 'girl';
  document.querySelector('link[rel=icon]')?.setAttribute('href', `/icons/logo-${child}.svg`);
  document
    .querySelector('link[rel=apple-touch-icon]')
    ?.setAttribute('href', `/icons/apple-${child}.png`);
}

/** An app that is installed already keeps its icon: browsers offer no way to change it. */
export const appIconModule: AppIconModule = {
  async getCurrentIcon() {
    const icon = localStorage.getItem(KEY) ?? 'default';
    show(icon);
    return icon;
  },
  async setIcon(icon) {
    localStorage.setItem(KEY, icon);
    show(icon);
    return icon;
  },
};

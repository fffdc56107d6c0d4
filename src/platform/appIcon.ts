/** Changes the icon under which the app was installed. */
export interface AppIconModule {
  getCurrentIcon?: () => Promise<string>;
  /** Answers the icon that is set now. */
  setIcon?: (icon: string) => Promise<string>;
}

/** A browser installs the app with one icon for good. */
export const appIconModule: AppIconModule | undefined = undefined;

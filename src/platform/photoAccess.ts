/** The system's permission to add pictures to its photo library. Tests bring their own. */
export interface PhotoPermissionModule {
  /** Returns the system's answer without a prompt. */
  check(): Promise<string>;
  /** Returns the system's answer, after a prompt if it shows one. */
  request(): Promise<string>;
  /** Opens the app's page in the system's settings. */
  openSettings(): void;
}

/** Absent in a browser, which needs no permission: its share sheet and its downloads do the saving. */
export const photoPermissionModule: PhotoPermissionModule | undefined = undefined;

const allows = (status: string) => status === 'granted' || status === 'limited';

/**
 * Returns a function that resolves to whether pictures may be saved to the photo library. It prompts
 * only while access is missing, and prompts again each time, because the settings may have changed.
 */
export function createPhotoAccess(system: PhotoPermissionModule | undefined) {
  let isAllowed = false;
  return async function ensurePhotoAccess(): Promise<boolean> {
    if (!system) return true;
    isAllowed ||= allows(await system.check().catch(() => 'not-determined'));
    isAllowed ||= allows(await system.request());
    return isAllowed;
  };
}

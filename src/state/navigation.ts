import type { CameraShortcutRequest } from '../platform/cameraShortcuts.ts';
import { createNavigator } from '../ui/navigation/navigator.ts';

/** Every route of the app with its parameters. */
export type AppRouteParams = {
  CameraShell: { shortcutRequest?: CameraShortcutRequest; returnToPrevious?: boolean };
  Gallery: {
    externalSelectionIds?: string[];
    /** The user has ended that selection, so a reload does not make it again. */
    hasEndedSelection?: boolean;
    openQuickCard?: boolean;
    openPhotoBookDraft?: boolean;
  };
  Drafts: Record<never, never>;
  Preview: { photoId: string; autoShare?: boolean };
  Edit: {
    photoId: string;
    origin?: 'gallery' | 'preview';
    isDraft?: boolean;
    intent?: 'full' | 'quick';
  };
  Print: { photoId: string; origin?: 'gallery' | 'preview'; queuePhotoIds?: string[] };
  Settings: Record<never, never>;
  Licenses: Record<never, never>;
  Legal: { document: 'terms' | 'privacy' };
};

/**
 * The app's stack of screens. Screens open each other through it instead of importing each other.
 */
export const appNavigationRef = createNavigator<AppRouteParams>({
  CameraShell: { path: '/' },
  Gallery: { path: '/gallery', below: 'CameraShell' },
  Drafts: { path: '/drafts', below: 'Gallery' },
  Preview: { path: '/preview/:photoId', below: 'Gallery' },
  Edit: { path: '/edit/:photoId', below: 'Gallery', isSingle: true },
  Print: { path: '/print/:photoId', below: 'Gallery' },
  Settings: { path: '/settings', below: 'CameraShell' },
  Licenses: { path: '/licenses', below: 'Settings' },
  Legal: { path: '/legal/:document', below: 'Settings' },
});

/** Shows the gallery. If the camera was opened on top of it, this goes back instead of opening another. */
export function showGallery() {
  const stack = appNavigationRef.getRootState();
  const current = stack.at(-1)?.name;
  if (current === 'Gallery') return;
  if (current === 'CameraShell' && stack.at(-2)?.name === 'Gallery') void appNavigationRef.pop();
  else appNavigationRef.push('Gallery');
}

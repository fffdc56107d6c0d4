import { createRoot } from 'react-dom/client';
import { getAppActivity } from '../platform/appActivity.ts';
import { closePreparedCamera, prepareCamera } from '../platform/camera/browserCameras.ts';
import { isGalleryRequested } from '../platform/cameraShortcuts.ts';
import { isMyAppDistribution } from '../platform/distribution.ts';
import { ownership } from '../platform/ownership.ts';
import { canKeepPhotos } from '../platform/requirements.ts';
import { startServiceWorker } from '../platform/serviceWorker.ts';
import { hideSplash, splashGone } from '../platform/splash.ts';
import { ownLibrary } from '../platform/tabLock.ts';
import { loadPreferences, loadStoredState } from '../state/loadStoredState.ts';
import { photoLibrary } from '../state/photoLibrary.ts';
import { reportFailedLoad } from '../state/storage/storageTrouble.ts';
import { hideFocusRingUntilKeyPress } from '../ui/focusRing.ts';
import { App } from './App.tsx';
import { OtherTabPage } from './OtherTabPage.tsx';
import { tidyLibrary } from './tidyLibrary.ts';
import { UnsupportedPage } from './UnsupportedPage.tsx';
import '../ui/tokens.css';
import '../ui/base.css';

/** Hides the splash screen after this time even if the camera never starts. */
const SPLASH_MS = 5000;

/** Background work waits this long, so that it does not slow down the first interactions. */
const SETTLE_MS = 2000;

const root = createRoot(document.getElementById('root') as HTMLElement);

async function start() {
  hideFocusRingUntilKeyPress();
  if (import.meta.env.DEV) (await import('../platform/camera/stagedCameras.ts')).stageFromAddress();
  if (!(await canKeepPhotos())) return root.render(<UnsupportedPage />);
  if (isMyAppDistribution) await (await import('./consent/askForConsent.tsx')).askForConsent(root);
  setTimeout(hideSplash, SPLASH_MS);
  startServiceWorker().catch((error) => console.warn('Failed to start the worker:', error));
  await ownLibrary(
    (takeOver) => root.render(<OtherTabPage onTakeOver={takeOver} />),
    photoLibrary.save,
  );
  const isAtCamera = ['', '#', '#/'].includes(location.hash) && !isGalleryRequested();
  if (isAtCamera && getAppActivity() === 'active') void prepareCamera().catch(() => {});
  await loadStoredState().catch((error) => {
    console.warn('Failed to hydrate app state:', error);
    reportFailedLoad();
    return loadPreferences();
  });
  // Another tab took over meanwhile, and the page that says so is shown.
  if (ownership.lost) return closePreparedCamera();
  const startedAt = Date.now();
  root.render(<App />);
  // Without the records nobody knows which files are needed.
  if (!photoLibrary.isLoaded()) return;
  // Neither must delay the first screen.
  await splashGone;
  await new Promise((resolve) => setTimeout(resolve, SETTLE_MS));
  if (ownership.lost) return;
  void tidyLibrary(startedAt);
  const { keepThumbnails } = await import('../card/thumbnails/keepThumbnails.ts');
  keepThumbnails();
}

void start();

/*
 * Chooses between the error page and the live camera, and arranges the latter. The window size and
 * the viewfinder mode go into `cameraLayout`, and the rectangles that come out place the controls.
 * The viewfinder's rectangle also goes back to the model through `setFraming`, because a single
 * photo is cut to it. In the expanded layout the zoom and dual controls move into other components
 * as children.
 */
import { type ComponentType, lazy, Suspense, useLayoutEffect, useMemo, useRef } from 'react';
import { getViewfinderAspectRatio } from '../../film/viewfinderAspect.ts';
import { t } from '../../localization/translate.ts';
import { device } from '../../platform/device.ts';
import type { StoredPhoto } from '../../state/storedPhoto.ts';
import { IconButton } from '../../ui/controls/IconButton.tsx';
import { Page } from '../../ui/controls/Page.tsx';
import { backIcon, gearIcon } from '../../ui/icons/icons.ts';
import { useAppWindowDimensions } from '../../ui/layout/AdaptiveSurface.tsx';
import { isLowWindow } from '../../ui/layout/layoutMetrics.ts';
import type { CameraModel } from '../cameraModel.ts';
import { dualStyle } from '../dualPanes.ts';
import type { BlurSurroundProps } from './BlurSurround.tsx';
import { CameraCaptureControls } from './CameraCaptureControls.tsx';
import { CameraDualControls } from './CameraDualControls.tsx';
import { CameraFilterTray } from './CameraFilterTray.tsx';
import { CameraMascot } from './CameraMascot.tsx';
import css from './CameraScreen.module.css';
import { CameraTools } from './CameraTools.tsx';
import { CameraTopToolbar } from './CameraTopToolbar.tsx';
import { CameraTrouble, type TroubleContent } from './CameraTrouble.tsx';
import { CameraZoomControls } from './CameraZoomControls.tsx';
import { Countdown } from './Countdown.tsx';
import { cameraLayout } from './cameraLayout.ts';
import { focusAfter } from './focusAfter.ts';
import { place } from './place.ts';
import { Viewfinder } from './Viewfinder.tsx';

// The blur is a decoration: if its code cannot be loaded, the plain background stays.
const BlurSurround = lazy<ComponentType<BlurSurroundProps>>(() =>
  import('./BlurSurround.tsx').then(
    (module) => ({ default: module.BlurSurround }),
    () => ({ default: () => null }),
  ),
);

export interface CameraScreenProps {
  camera: CameraModel;
  latestPhoto?: StoredPhoto;
  /** Only where there is a screen to go back to. */
  onReturn?: () => void;
  onOpenGallery: () => void;
  onOpenSettings: () => void;
}

export function CameraScreen(props: CameraScreenProps) {
  const { camera, onReturn, onOpenGallery, onOpenSettings } = props;
  const { content } = camera;
  // Remembers the last trouble across renders. A ref is enough, because it changes only while a
  // new `content` is being rendered.
  const trouble = useRef<TroubleContent>(undefined);
  // From `unavailable` to `waking` the old trouble stays; `live` then clears it, and another
  // failure replaces it. A first start in `waking` has no trouble to keep, so it shows the
  // viewfinder.
  if (content.kind === 'permission' || content.kind === 'unavailable') trouble.current = content;
  // The error page stays during a retry, because a retry usually fails at once.
  else if (content.kind !== 'waking' && content.kind !== 'away') trouble.current = undefined;

  if (!trouble.current) return <CameraInterface {...props} />;
  return (
    <CameraTrouble
      content={trouble.current}
      camera={camera}
      isTrying={content.kind === 'waking'}
      onOpenGallery={onOpenGallery}
    >
      {onReturn ? <IconButton icon={backIcon} label={t('Back')} onClick={onReturn} /> : <span />}
      <IconButton icon={gearIcon} label={t('Settings')} onClick={onOpenSettings} />
    </CameraTrouble>
  );
}

/** The viewfinder and its controls. The shutter is the first button, so that Tab reaches it first. */
function CameraInterface({
  camera,
  latestPhoto,
  onReturn,
  onOpenGallery,
  onOpenSettings,
}: CameraScreenProps) {
  const { viewfinderMode, showFilterTray, setFraming } = camera;
  const isDual = camera.isDualPreviewActive;
  // Worked out before the memo, so a change to the inset's style affects the layout only if it
  // changes this ratio.
  const dualAspect = isDual ? getViewfinderAspectRatio(dualStyle(camera)) : undefined;
  // Hides the global `window`: in this component the name means the size of the app's area.
  const window = useAppWindowDimensions();
  // The memo also keeps `viewfinder` the same object between renders. The effect below depends on
  // it and would otherwise report a new framing after every render.
  const layout = useMemo(
    () => cameraLayout(window, { mode: viewfinderMode, dualAspect }),
    [window, viewfinderMode, dualAspect],
  );
  const { kind, viewfinder } = layout;
  // Reported before the browser paints, so that a photo is cut to the frame that the user sees.
  useLayoutEffect(
    () => setFraming({ viewfinder, isLandscape: kind === 'landscape' }),
    [setFraming, viewfinder, kind],
  );

  const isExpanded = kind === 'expanded';
  // The expanded layout has no tray to close, and an open one would keep the shutter keys off.
  const { setShowFilterTray } = camera;
  // If the window grows while the tray is open, the tray is still closed when the window shrinks
  // again.
  useLayoutEffect(() => {
    if (isExpanded) setShowFilterTray(false);
  }, [isExpanded, setShowFilterTray]);
  // Undefined in both dual modes, so the blur appears only around a single running camera.
  const single = camera.content.kind === 'live' ? camera.content.camera : undefined;
  const hasBlur = device.os === 'ios' && !isExpanded && single?.device.position === 'back';
  const blurred = hasBlur ? single : undefined;
  // The zoom buttons float when they start above the viewfinder's lower edge. With a viewfinder
  // from 100 to 500, a `y` of 480 floats and 510 does not.
  const zoom = isExpanded ? (
    <CameraZoomControls camera={camera} />
  ) : (
    <CameraZoomControls
      camera={camera}
      isFloating={layout.zoom.y < viewfinder.y + viewfinder.height}
      style={place(layout.zoom)}
    />
  );
  // The tray and the dual controls vanish with the button that closed them. `focusAfter` therefore
  // gets the button that opened them, which is still there.
  const filterButton = useRef<HTMLButtonElement>(null);
  const dualButton = useRef<HTMLButtonElement>(null);
  // One element with two possible places: inside the toolbar in the expanded layout, otherwise
  // directly on the page. The conditions below exclude each other, so it is never shown twice.
  const dualControls = isDual && (
    <CameraDualControls
      camera={camera}
      onExit={(event) => focusAfter(camera.toggleDualPreview, dualButton, event)}
      style={layout.dualControls && place(layout.dualControls)}
    />
  );
  // The order of the elements is also the Tab order, while `place` decides where they appear.
  // Moving a control on the screen is a matter for `cameraLayout`, not for this order. The name of
  // the look appears only with an open tray, a place for it in the layout and a look other than
  // `plain`. In a low window the countdown is given the viewfinder as its area.
  return (
    <Page background="paper">
      <main className={css.camera} data-layout={kind} data-orientation={camera.deviceOrientation}>
        {/* The navigator announces this heading to screen readers. */}
        <h1 hidden>{t('Camera')}</h1>
        {blurred && (
          <Suspense>
            <BlurSurround video={blurred.video} viewfinder={viewfinder} window={window} />
          </Suspense>
        )}
        <Viewfinder camera={camera} frame={viewfinder} />
        <CameraCaptureControls
          camera={camera}
          latestPhoto={latestPhoto}
          onOpenGallery={onOpenGallery}
          style={place(layout.capture)}
        />
        {!isExpanded && zoom}
        <CameraTools
          camera={camera}
          hasFilter={!isExpanded}
          filterRef={filterButton}
          style={place(layout.tools)}
        >
          {isExpanded && zoom}
        </CameraTools>
        {(isExpanded || showFilterTray) && (
          <CameraFilterTray
            camera={camera}
            form={isExpanded ? 'named' : kind === 'landscape' ? 'column' : 'strip'}
            onClose={(event) => focusAfter(() => setShowFilterTray(false), filterButton, event)}
            style={place(layout.filters)}
          />
        )}
        {showFilterTray && layout.lookName && camera.selectedPreset.id !== 'plain' && (
          <p className={css.lookName} style={place(layout.lookName)}>
            <span>{camera.selectedPreset.displayName}</span>
          </p>
        )}
        {!isExpanded && dualControls}
        {onReturn ? (
          <div style={place(layout.back)}>
            <IconButton icon={backIcon} label={t('Back')} onClick={onReturn} />
          </div>
        ) : (
          <CameraMascot onPress={camera.showNextTip} style={place(layout.mascot)} />
        )}
        <CameraTopToolbar
          camera={camera}
          onOpenSettings={onOpenSettings}
          dualRef={dualButton}
          style={place(layout.toolbar)}
        >
          {isExpanded && dualControls}
        </CameraTopToolbar>
        <Countdown
          seconds={camera.countdownValue}
          area={isLowWindow(window.width, window.height) ? viewfinder : undefined}
        />
      </main>
    </Page>
  );
}

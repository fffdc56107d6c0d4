/*
 * Shows the page for a camera that lacks permission or is unavailable, and runs the retry. A press
 * on the main button calls the model; the result comes back as new `content` and `isTrying` props,
 * and an effect then decides whether to follow up with a dialog. The help sheet can be opened from
 * the page or from that dialog, and its own retry goes through the same `retry` function.
 */
import { lazy, type ReactNode, useEffect, useRef, useState } from 'react';
import { FramedMascot } from '../../film/FramedMascot.tsx';
import { t } from '../../localization/translate.ts';
import { device } from '../../platform/device.ts';
import { Button } from '../../ui/controls/Button.tsx';
import { EmptyState } from '../../ui/controls/EmptyState.tsx';
import { Page } from '../../ui/controls/Page.tsx';
import { useDialog } from '../../ui/modals/DialogProvider.tsx';
import { LazySheet } from '../../ui/modals/LazySheet.tsx';
import type { CameraContent, CameraModel } from '../cameraModel.ts';
import css from './CameraTrouble.module.css';
import { TROUBLES } from './troubles.ts';

/**
 * `lazy` expects a module with a default export, so the named export is wrapped as one. The import
 * starts when the sheet is first rendered.
 */
const CameraHelpSheet = lazy(async () => ({
  default: (await import('./CameraHelpSheet.tsx')).CameraHelpSheet,
}));

export type TroubleContent = Extract<CameraContent, { kind: 'permission' | 'unavailable' }>;

/** Replaces the camera when it cannot run. It says why, and offers a retry, help and the gallery. */
export function CameraTrouble({
  content,
  camera,
  isTrying,
  onOpenGallery,
  children,
}: {
  content: TroubleContent;
  camera: CameraModel;
  /** A retry is running. */
  isTrying: boolean;
  onOpenGallery: () => void;
  /** Shown in the upper corners of the page. */
  children: ReactNode;
}) {
  /** Undefined until the sheet is first opened, so that its code is loaded only then. */
  const [showHelp, setShowHelp] = useState<boolean>();
  const openHelp = () => setShowHelp(true);
  // Sets false and not undefined, so the sheet stays mounted with `visible` false after it has
  // been opened once.
  const closeHelp = () => setShowHelp(false);

  const { showDialog } = useDialog();
  // Marks an attempt whose outcome has not been handled yet. It is a ref because setting it need
  // not render anything; the change of `isTrying` brings the effect back.
  const hasAsked = useRef(false);
  useEffect(() => {
    // Without this check the dialog would open as soon as the page appears, before the person has
    // tried anything, or while the attempt is still running.
    if (!hasAsked.current || isTrying) return;
    // Cleared before the outcome is examined, so one attempt leads to at most one dialog, even if
    // `content` changes again later.
    hasAsked.current = false;
    if (content.kind === 'permission')
      showDialog(
        'Camera Access Needed',
        'Enable camera access in system settings to use Vesklume.',
        [
          { text: 'Cancel', style: 'cancel' },
          { text: 'Open Settings', onPress: () => setShowHelp(true) },
        ],
      );
  }, [isTrying, content, showDialog]);

  // TypeScript narrows `content` through this constant, which is why `content.canAsk` and
  // `content.trouble` can be read below without another check of `kind`.
  const isUnavailable = content.kind === 'unavailable';
  const retry = () => {
    hasAsked.current = true;
    void (isUnavailable ? camera.retryCamera() : camera.requestPermission());
  };
  const canRetry = isUnavailable || content.canAsk;
  const permit = device.os === 'ios' ? t('Continue') : t('Allow Camera Access');
  // Content of the kind 'permission' is treated as 'blocked', which selects both the text on the
  // page and the steps in the help sheet.
  const trouble = isUnavailable ? content.trouble : 'blocked';
  const { title, message } = TROUBLES[trouble];
  return (
    <Page>
      <main className={css.main}>
        <h1 hidden>{t('Camera')}</h1>
        <EmptyState
          picture={<FramedMascot pose="perfectShot" />}
          title={t(title)}
          message={t(message)}
        >
          {canRetry ? (
            <Button busy={isTrying} onClick={retry}>
              {isUnavailable ? t('Retry Camera') : permit}
            </Button>
          ) : (
            <Button onClick={openHelp}>{t('Open Settings')}</Button>
          )}
          <Button quiet onClick={onOpenGallery}>
            {t('Open Gallery')}
          </Button>
          {isUnavailable && (
            <button type="button" className={css.settings} onClick={openHelp}>
              {t('Open Settings')}
            </button>
          )}
        </EmptyState>
        <div className={css.corner}>{children}</div>
      </main>
      {showHelp !== undefined && (
        <LazySheet onClose={closeHelp}>
          <CameraHelpSheet
            visible={showHelp}
            trouble={trouble}
            title={isUnavailable ? t(title) : t('Allow the camera')}
            onRetry={retry}
            onClose={closeHelp}
          />
        </LazySheet>
      )}
    </Page>
  );
}

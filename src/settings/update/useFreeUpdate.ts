/*
 * Runs the update check for a component and turns its outcome into dialogs. A press calls `check`
 * directly, while `enabled` starts it once from a timer after mounting. Both paths meet in
 * `checkFreeUpdate`, where a manual check passes over the daily limit. When the answer arrives,
 * the hook decides from the current state of the app whether to show it.
 */
import { useEffect, useRef, useState } from 'react';
import { getResolvedAppLanguage } from '../../localization/languages.ts';
import { t, tp } from '../../localization/translate.ts';
import { getAppActivity } from '../../platform/appActivity.ts';
import { openWebPage } from '../../platform/openLink.ts';
import { type ShowDialog, useDialog } from '../../ui/modals/DialogProvider.tsx';
import { useLatest } from '../../ui/useLatest.ts';
import { checkFreeUpdate, type FreeUpdateManifest, getDownloadSite } from './freeUpdate.ts';

const AUTOMATIC_CHECK_DELAY_MS = 10_000;

/** Checks for an update and shows the result. With `enabled`, it also checks once by itself. */
export function useFreeUpdate(enabled = false) {
  const dialog = useLatest(useDialog());
  const [checking, setChecking] = useState(false);
  // A ref changes at once, while `checking` changes only with the next render, so a second call in
  // between is stopped as well.
  const isRunning = useRef(false);
  const isMounted = useRef(false);

  /** A manual check always gets an answer. An automatic one never interrupts, and reports only an update. */
  async function check(manual = true) {
    if (isRunning.current) return;
    isRunning.current = true;
    setChecking(true);
    // A failure is logged and leaves `result` undefined, which is how the code below recognises
    // it.
    const result = await checkFreeUpdate(manual).catch((error) =>
      console.warn('Failed to check for updates:', error),
    );
    isRunning.current = false;
    setChecking(false);

    // Read after the wait, because a dialog may have opened or the app may have left the
    // foreground since the check began.
    const { queueDialog, isDialogVisible } = dialog.current;
    const wouldInterrupt = isDialogVisible || getAppActivity() !== 'active';
    if (!isMounted.current || (!manual && wouldInterrupt)) return;
    if (result?.status === 'available') offerUpdate(result.update, queueDialog);
    else if (manual && !result)
      queueDialog(
        'Unable to check for updates',
        'Please check your internet connection and try again.',
      );
    else if (manual && result?.status === 'current')
      queueDialog('Up to date', 'You are using the latest free version.');
  }

  const latestCheck = useLatest(check);
  // The timer calls through `latestCheck`, so `check` need not be a dependency that would restart
  // the delay on each render. Cleanup stops a waiting timer and marks the component as gone, so a
  // check still running then shows nothing.
  useEffect(() => {
    isMounted.current = true;
    const timer = enabled
      ? setTimeout(() => latestCheck.current(false), AUTOMATIC_CHECK_DELAY_MS)
      : undefined;
    return () => {
      isMounted.current = false;
      clearTimeout(timer);
    };
  }, [enabled]);

  return { checking, check };
}

/**
 * Queues the offer with version, build and notes, such as "1.1.0 (13)". A manifest has notes in
 * English and Chinese only, so Japanese gets the English ones under a heading that says so.
 */
function offerUpdate(update: FreeUpdateManifest, queueDialog: ShowDialog) {
  const language = getResolvedAppLanguage();
  const notes =
    language === 'ja'
      ? `${t('Release notes (English)')}\n${update.notes.en}`
      : update.notes[language];
  const message = tp('{version} ({build})\n\n{notes}', {
    version: update.versionName,
    build: update.versionCode,
    notes,
  });

  function download() {
    // If the address cannot be opened, the dialog names just the host, which is short enough to
    // type.
    if (openWebPage(update.downloadUrl)) return;
    queueDialog(
      'Unable to open download',
      tp('Please visit {host} to download the latest free version.', {
        host: new URL(getDownloadSite()).host,
      }),
    );
  }

  queueDialog('Update available', message, [
    { text: 'Later', style: 'cancel' },
    { text: 'Download', onPress: download },
  ]);
}

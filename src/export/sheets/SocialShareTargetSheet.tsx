/*
 * While the sheet is visible, it looks for the apps that can take an image directly and shows a
 * button for each, next to a system button that is there from the start. The list of apps has
 * three states: undefined during the search, empty when there are none, and otherwise the apps
 * found. Taps go to the caller as a target key, and the caller starts the sharing and closes the
 * sheet.
 */
import { type ReactNode, useEffect, useState } from 'react';
import { t } from '../../localization/translate.ts';
import { browserOutputDevice, directShareOf } from '../../platform/output/outputDevice.ts';
import { PressButton } from '../../ui/controls/PressButton.tsx';
import { Spinner } from '../../ui/controls/Spinner.tsx';
import { Icon } from '../../ui/icons/Icon.tsx';
import { moreIcon, shareIcon } from '../../ui/icons/workspaceIcons.ts';
import { AnimatedBottomSheetModal } from '../../ui/modals/AnimatedBottomSheetModal.tsx';
import { SheetContent, SheetHeader } from '../../ui/modals/SheetHeader.tsx';
import { ExportRow } from './ExportRow.tsx';
import { SocialTargetLogo } from './SocialTargetLogo.tsx';
import css from './sheets.module.css';
import {
  installedSocialTargets,
  type SocialShareTarget,
  type SocialShareTargetKey,
} from './socialTargets.ts';

interface SocialShareTargetSheetProps {
  visible: boolean;
  /** Disables every choice. */
  isSharing?: boolean;
  onClose: () => void;
  /** The sheet stays open: the caller closes it. */
  onSelectTarget: (key: SocialShareTargetKey) => void;
  /** "Keep Original Quality" was chosen. */
  onExportOriginal: () => void;
}

/** Asks where an image is shared to. It shares nothing itself. */
export function SocialShareTargetSheet({
  visible,
  isSharing = false,
  onClose,
  onSelectTarget,
  onExportOriginal,
}: SocialShareTargetSheetProps) {
  const installed = useInstalledTargets(visible);
  // Undefined is not an empty list, so the system button reads "More" during the search and
  // "System Share" only once no app is known to be there.
  const isSystemOnly = installed?.length === 0;
  // A plain function rather than a component, so it reads `visible` and `isSharing` directly. The
  // `key` is needed for the buttons made in the `map` below.
  const targetButton = (key: SocialShareTargetKey, label: string, picture: ReactNode) => (
    <PressButton
      key={key}
      className={css.target}
      disabled={isSharing}
      // A sheet that is sliding away takes no second tap.
      onClick={() => visible && onSelectTarget(key)}
    >
      <span className={css.tile}>{picture}</span>
      <span className={css.targetLabel}>{label}</span>
    </PressButton>
  );

  return (
    <AnimatedBottomSheetModal visible={visible} onClose={onClose} placement="side">
      <SheetHeader
        title={t('Share Image')}
        detail={t('Social JPG optimized for publishing')}
        onDone={onClose}
      />
      <SheetContent>
        <div className={css.targets}>
          {installed?.map((target) =>
            targetButton(target.key, target.label, <SocialTargetLogo target={target} />),
          )}
          {targetButton(
            'system',
            isSystemOnly ? t('System Share') : t('More'),
            isSharing ? <Spinner /> : <Icon icon={isSystemOnly ? shareIcon : moreIcon} />,
          )}
        </div>
        {!installed && (
          <p className={css.checking} role="status">
            <Spinner size={14} />
            {t('Checking installed apps...')}
          </p>
        )}
        <ExportRow
          badge="PNG"
          label={t('Keep Original Quality')}
          note={t('Export JPG or PNG without social app processing')}
          disabled={isSharing}
          onClick={() => visible && onExportOriginal()}
        />
        <p className={css.hint}>
          {t('Social apps may resize or recompress images after Vesklume hands them off.')}
        </p>
      </SheetContent>
    </AnimatedBottomSheetModal>
  );
}

/** Looks for the apps each time the sheet opens. Returns undefined while it is looking. */
function useInstalledTargets(visible: boolean) {
  // Starts as an empty list, not undefined. Where direct sharing is missing, the effect returns
  // early and this value stays, so the sheet offers "System Share" without ever showing the
  // checking message.
  const [installed, setInstalled] = useState<SocialShareTarget[] | undefined>([]);
  useEffect(() => {
    if (!visible || !directShareOf(browserOutputDevice())) return;
    // Belongs to one run of the effect. The cleanup clears it when the sheet closes or unmounts,
    // so a late answer can't replace the result of a newer search.
    let isCurrent = true;
    // Drops the list of the last opening, because apps may have been installed or removed since
    // then.
    setInstalled(undefined);
    installedSocialTargets().then((targets) => isCurrent && setInstalled(targets));
    return () => {
      isCurrent = false;
    };
  }, [visible]);
  return installed;
}

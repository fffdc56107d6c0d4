/*
 * Lists the ways to reach support and the facts about the installed app. The mail and filing rows
 * open something outside the app, and if that fails a dialog gives the address as text, so the
 * user can still get there. The update row appears in the free distribution only, and the filing
 * row only when there is a filing number.
 */
import { t, tp } from '../../localization/translate.ts';
import { appFiling } from '../../platform/addresses.ts';
import { installedVersionName, isFreeDistribution } from '../../platform/distribution.ts';
import { openMail, openWebPage } from '../../platform/openLink.ts';
import { InfoRow, ListRow } from '../../ui/controls/ListRow.tsx';
import { Section } from '../../ui/controls/Section.tsx';
import { externalIcon, nextIcon } from '../../ui/icons/icons.ts';
import { useDialog } from '../../ui/modals/DialogProvider.tsx';
import { getSupportEmail } from '../supportEmail.ts';
import { useFreeUpdate } from '../update/useFreeUpdate.ts';

export function SupportSection() {
  const { queueDialog } = useDialog();
  // `check` takes an optional flag that defaults to a manual check, so the row calls it without
  // arguments. `checking` changes the row's title and marks it busy meanwhile.
  const { checking, check } = useFreeUpdate();
  const email = getSupportEmail();
  const { number, url } = appFiling;

  // `openMail` answers asynchronously, so its result must be awaited: an unawaited promise is
  // truthy, and the dialog would never appear.
  async function handleOpenMail() {
    if (!(await openMail(email, t('Vesklume Support'))))
      queueDialog('Mail Unavailable', tp('Please contact us at {email}.', { email }));
  }

  function handleOpenAppFiling() {
    if (!openWebPage(url))
      queueDialog(
        'Filing System Unavailable',
        tp('You can verify {number} at {url}.', { number, url }),
      );
  }

  return (
    <Section eyebrow={t('Support')} title={t('Contact & About')}>
      <ListRow
        title={t('Contact Email')}
        detail={email}
        mark={externalIcon}
        onClick={handleOpenMail}
      />
      <InfoRow
        title={t('About')}
        detail={t(
          'Vesklume is a stylized instant-camera workflow for capture, develop, edit, and print.',
        )}
      />
      <InfoRow title={t('Version')} detail={installedVersionName} />
      {isFreeDistribution && (
        <ListRow
          title={checking ? t('Checking for updates…') : t('Check for updates')}
          detail={t('Download updates from the official website.')}
          mark={nextIcon}
          busy={checking}
          onClick={() => check()}
        />
      )}
      {number && (
        <ListRow
          title={t('APP Filing')}
          detail={number}
          mark={externalIcon}
          onClick={handleOpenAppFiling}
        />
      )}
    </Section>
  );
}

import { t } from '../localization/translate.ts';
import { useRouteParams } from '../state/useRouteParams.ts';
import css from './LegalShellScreen.module.css';
import { legalDocuments } from './legalDocuments.ts';
import { SettingsPage } from './SettingsPage.tsx';

export function LegalShellScreen() {
  // The address may hold anything.
  const { document } = useRouteParams<'Legal'>();
  const { title, updated, sections } = legalDocuments[document === 'privacy' ? 'privacy' : 'terms'];
  return (
    <SettingsPage title={t(title)} detail={t(updated)}>
      {sections.map(({ heading, body }) => (
        <section key={heading} className={css.section}>
          <h2>{t(heading)}</h2>
          <p>{t(body)}</p>
        </section>
      ))}
    </SettingsPage>
  );
}

/*
 * Lists the credits of the shipped fonts and of the bundled packages, each with a license text
 * that can be opened. Both kinds go through the same Credit, which differs only in how it obtains
 * the text: a font's license is fetched when asked for, a package's text is already in the loaded
 * list.
 */
import { useState } from 'react';
import { t } from '../../localization/translate.ts';
import { Section } from '../../ui/controls/Section.tsx';
import { SettingsPage } from '../SettingsPage.tsx';
import { FONT_LICENSE_CREDITS } from './fontLicenses.ts';
import css from './LicensesShellScreen.module.css';
import { usePackageLicenses } from './usePackageLicenses.ts';

export function LicensesShellScreen() {
  // Empty until the list has loaded, and also if loading fails; the Open Source section is then
  // left out.
  const packages = usePackageLicenses();
  return (
    <SettingsPage title={t('Licenses')} detail={t('Fonts & open source credits')}>
      <Section
        eyebrow={t('Legal')}
        title={t('Fonts & Licenses')}
        detail={t(
          'Vesklume includes open-source handwriting and date-stamp fonts from Google Fonts under the SIL Open Font License.',
        )}
      >
        {FONT_LICENSE_CREDITS.map(({ label, fileName, usage, source, license, licenseUrl }) => (
          <Credit
            key={fileName}
            name={t(label)}
            lines={[
              [t('Usage:'), t(usage)],
              [t('Filename:'), fileName],
              [t('Source:'), t(source)],
              [t('License:'), t(license)],
            ]}
            loadText={async () => (await fetch(licenseUrl)).text()}
          />
        ))}
      </Section>
      {packages.length > 0 && (
        <Section eyebrow={t('Legal')} title={t('Open Source')}>
          {packages.map(({ name, version, identifier, text }) => (
            <Credit
              key={name}
              name={name}
              lines={[
                [t('Version:'), version],
                [t('License:'), identifier],
              ]}
              loadText={async () => text}
            />
          ))}
        </Section>
      )}
    </SettingsPage>
  );
}

/** Licenses have hard line breaks after 80 characters, which is too wide for a phone. */
const joinLines = (text: string) =>
  text
    // Joins the lines of a paragraph. A heading, which is in capitals, keeps its own line.
    .replace(/(?<=[^\s-])(?<!^[A-Z &]{3,30})\n(?=[\w("])/gm, ' ')
    // Shortens the dashed lines between sections.
    .replace(/^(-{20})-+$/gm, '$1');

/**
 * Shows the labelled lines at once and the license text on demand. The labels serve as keys, so
 * they must differ within one credit.
 */
function Credit({
  name,
  lines,
  loadText,
}: {
  name: string;
  lines: [string, string][];
  /** The whole license, asked for when it is opened. */
  loadText: () => Promise<string>;
}) {
  // Keeps the text as loaded; joinLines reshapes it on rendering. There, "foo\nbar" becomes "foo
  // bar", a blank line still parts paragraphs, and a row of 60 dashes shrinks to 20.
  const [text, setText] = useState('');
  return (
    <article className={css.credit}>
      <h3>{name}</h3>
      <dl>
        {lines.map(([label, value]) => (
          <div key={label}>
            <dt>{label}</dt>
            <dd>{value}</dd>
          </div>
        ))}
      </dl>
      <details
        onToggle={({ currentTarget }) => {
          // The event also fires on closing, and a text once loaded is kept. After a failed load
          // the text is still empty, so opening it again retries.
          if (!currentTarget.open || text) return;
          loadText().then(setText, (error) => console.warn('Failed to load license:', error));
        }}
      >
        <summary>{t('License text')}</summary>
        <p lang="en">{joinLines(text)}</p>
      </details>
    </article>
  );
}

import { t } from '../localization/translate.ts';
import css from './LegalShellScreen.module.css';
import { legalDocuments } from './legalDocuments.ts';

/** The sections of a legal document. The consent dialog shows them too, before the app has started. */
export const LegalText = ({ document }: { document: keyof typeof legalDocuments }) =>
  legalDocuments[document].sections.map(({ heading, body }) => (
    <section key={heading} className={css.section}>
      <h2>{t(heading)}</h2>
      <p>{t(body)}</p>
    </section>
  ));

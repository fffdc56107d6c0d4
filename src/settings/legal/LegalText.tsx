import css from './LegalText.module.css';
import { getLegalDocument } from './legalDocuments.ts';
import type { LegalDocumentName } from './legalDocumentText.ts';

/** The sections of a legal document. The consent dialog shows them too, before the app has started. */
export const LegalText = ({ document }: { document: LegalDocumentName }) =>
  getLegalDocument(document).sections.map(({ heading, body }) => (
    <section key={heading} className={css.section}>
      <h2>{heading}</h2>
      <p>{body}</p>
    </section>
  ));

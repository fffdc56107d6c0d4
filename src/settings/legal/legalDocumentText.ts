/**
 * The shape shared by the fixed and the translated legal documents.
 */
export type LegalDocumentName = 'privacy' | 'terms';

export interface LegalDocumentText {
  title: string;
  updated: string;
  sections: { heading: string; body: string }[];
}

/*
 * Asks the consent question and keeps the app from starting until it is answered with yes.
 * Agreeing calls `onConsentGranted`, which resolves the promise that `askForConsent` awaits.
 * Declining calls nothing outside, so that promise stays pending and a closing notice takes the
 * place of the question. Either document can be read first, without answering.
 */
import { useState } from 'react';
import { Page } from '../../ui/controls/Page.tsx';
import { DialogOverlay } from '../../ui/modals/DialogOverlay.tsx';
import { NoticePage } from '../NoticePage.tsx';
import css from './consent.module.css';
import { CONSENT } from './consentTexts.ts';
import { type LegalDocument, LegalPageModal } from './LegalPageModal.tsx';

/** Asks for agreement to the terms and the privacy policy, in place of the whole app. */
export function PrivacyConsentModal({ onConsentGranted }: { onConsentGranted: () => void }) {
  const [isAsking, setIsAsking] = useState(true);
  // Never set back to false. It is checked after all the hooks, so the early return does not
  // change their order.
  const [hasDeclined, setHasDeclined] = useState(false);
  // Undefined while no document is open. Clicking the terms link sets it to 'terms', and
  // `onClosed` clears it again.
  const [openDocument, setOpenDocument] = useState<LegalDocument>();

  // A tab cannot close itself.
  if (hasDeclined)
    return <NoticePage title={CONSENT.closedTitle} message={CONSENT.closedMessage} />;

  const link = (document: LegalDocument) => (
    <button type="button" className={css.link} onClick={() => setOpenDocument(document)}>
      {CONSENT[document].link}
    </button>
  );
  // The document is a sibling of the question, so opening and closing it leaves the question
  // mounted.
  return (
    <Page>
      {isAsking && (
        <DialogOverlay
          title={CONSENT.title}
          options={{ cancelable: false }}
          buttons={[
            { text: CONSENT.decline, style: 'cancel', onPress: () => setHasDeclined(true) },
            { text: CONSENT.agree, onPress: onConsentGranted },
          ]}
          onHide={() => setIsAsking(false)}
        >
          <div className={css.notice}>
            <p>
              {CONSENT.welcome}
              {link('terms')}
              {CONSENT.and}
              {link('privacy')}
              {CONSENT.fullStop}
            </p>
            <ol>
              {CONSENT.points.map((point) => (
                <li key={point}>{point}</li>
              ))}
            </ol>
          </div>
        </DialogOverlay>
      )}
      {openDocument && (
        <LegalPageModal document={openDocument} onClosed={() => setOpenDocument(undefined)} />
      )}
    </Page>
  );
}

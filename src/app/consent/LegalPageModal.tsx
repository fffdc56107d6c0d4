/*
 * Shows one of the two legal documents in a modal, as a web page in an iframe if it has an address
 * and otherwise as the app's own text. Closing takes two steps: `close` only sets `open` to false,
 * and the parent removes the component when `onClosed` is called. The chosen document is the key
 * to both its address and its title.
 */
import { useState } from 'react';
import { PRIVACY_POLICY_URL, TERMS_OF_USE_URL } from '../../platform/distribution.ts';
import { LegalText } from '../../settings/index.ts';
import { Header } from '../../ui/controls/Header.tsx';
import { IconButton } from '../../ui/controls/IconButton.tsx';
import { Page, PageScroll } from '../../ui/controls/Page.tsx';
import { Spinner } from '../../ui/controls/Spinner.tsx';
import { backIcon } from '../../ui/icons/icons.ts';
import { Modal } from '../../ui/modals/Modal.tsx';
import css from './consent.module.css';
import { CONSENT } from './consentTexts.ts';

/**
 * The keys must also exist in `CONSENT`, where the same key gives the title and the link text.
 */
const URLS = { terms: TERMS_OF_USE_URL, privacy: PRIVACY_POLICY_URL };

export type LegalDocument = keyof typeof URLS;

/** Shows a legal web page over the consent dialog, or the app's own text where no address is set. */
export function LegalPageModal({
  document,
  onClosed,
}: {
  document: LegalDocument;
  onClosed: () => void;
}) {
  // Starts open because the parent mounts this component anew for each opening.
  const [open, setOpen] = useState(true);
  // Matters only for the iframe, whose load event removes the spinner; the app's own text never
  // reads it.
  const [isLoading, setIsLoading] = useState(true);
  const close = () => setOpen(false);
  const { title } = CONSENT[document];
  const url = URLS[document];
  return (
    <Modal open={open} aria-label={title} onClose={close} onClosed={onClosed}>
      <div className={css.page}>
        <Page>
          <Header
            title={title}
            start={<IconButton icon={backIcon} label={CONSENT.back} onClick={close} />}
          />
          {url ? (
            <div className={css.web}>
              <iframe
                title={title}
                src={url}
                sandbox="allow-scripts"
                onLoad={() => setIsLoading(false)}
              />
              {isLoading && <Spinner />}
            </div>
          ) : (
            <PageScroll tabIndex={0}>
              <div className={css.text}>
                <LegalText document={document} />
              </div>
            </PageScroll>
          )}
        </Page>
      </div>
    </Modal>
  );
}
